using Rosette.Bench;

if (args is [EmptyWindow.Argument, string file])
{
    using EmptyWindow window = new(file);
    window.Run();
    return 0;
}

Line[] lines = [.. Line.All.Where(line => args.Length == 0 || args.Contains(line.Mark.Name))];
foreach (Line line in lines)
    Console.WriteLine(line.Measure());
return lines.Length > 0 ? 0 : 1;

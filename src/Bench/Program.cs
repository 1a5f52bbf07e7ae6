using Rosette.Bench;
using Rosette.Desktop;

NativeHeap.UseHugePages();

// Some rows start this program again, as the process that they measure.
switch (args)
{
    case [EmptyWindow.Argument, string file]:
        using (EmptyWindow window = new(file))
            window.Run();
        return 0;

    case [TourWindow.GameArgument, .. string[] stops]:
        TourWindow.RunGame(stops);
        return 0;

    case [RacePicture.Argument, string file]:
        RacePicture.Take(file);
        return 0;

    case [TourWindow.RacesArgument]:
        TourWindow.RunRaces();
        return 0;

    case [WaitWindow.Argument, string folder]:
        WaitWindow.Run(folder);
        return 0;

    case [TourWindow.StableArgument]:
        TourWindow.RunStable();
        return 0;

    case [TourWindow.EmptyArgument]:
        TourWindow.RunEmpty();
        return 0;
}

Line[] lines = [.. Line.All.Where(line => args.Length == 0 || args.Contains(line.Mark.Name))];
foreach (Line line in lines)
    Console.WriteLine(line.Measure());
return lines.Length > 0 ? 0 : 1;

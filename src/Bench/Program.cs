using Rosette.Bench;
using Rosette.Desktop;

NativeHeap.UseHugePages();

// Some rows start this program again, as the process that they measure, and the window's test has it take a picture.
Action? measured = args switch
{
    [EmptyWindow.Argument, string file] => () => EmptyWindow.Open(file),
    [RacePicture.Argument, string file] => () => RacePicture.Take(file),
    [EveningWindow.Argument] => EveningWindow.Run,
    [WaitWindow.Argument, string folder] => () => WaitWindow.Run(folder),
    [TourWindow.GameArgument, .. string[] stops] => () => TourWindow.RunGame(stops),
    [TourWindow.RacesArgument] => TourWindow.RunRaces,
    [TourWindow.StableArgument] => TourWindow.RunStable,
    [TourWindow.EmptyArgument] => TourWindow.RunEmpty,
    _ => null,
};
if (measured != null)
{
    measured();
    return 0;
}

Line[] lines = [.. Line.All.Where(line => args.Length == 0 || args.Contains(line.Mark.Name))];
foreach (Line line in lines)
    Console.WriteLine(line.Measure());
if (lines.Length > 0)
    return 0;

Console.Error.WriteLine($"There are: {string.Join(' ', Line.All.Select(line => line.Mark.Name))}");
return 1;

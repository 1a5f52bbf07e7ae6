using System.Diagnostics;
using Rosette.Client.Puzzle;

namespace Rosette.Gallery;

/// <summary>Runs either search on a board, each on a thread of its own, and shows and logs what it found and how long it took.</summary>
internal sealed class RouteSearcher : Column
{
    private readonly Board board;
    private readonly Label counted = new("", Styles.Value);
    private readonly Label searched = new("", Styles.Value);
    private readonly CancellationTokenSource closed = new();

    public RouteSearcher(PuzzleLogic view)
    {
        board = view.Board;
        Add(
            view,
            new Button("Count all routes", "button-cream") { Size = new(200, 34), Tapped = TestDepthFirst },
            counted,
            new Button("Find the best", "button-cream") { Size = new(200, 34), Tapped = TestBreadthFirst },
            searched);
    }

    public int SearchDepth { get; init; } = 16;

    public int BeamSize { get; init; } = 20;

    protected override void Start()
    {
        TestDepthFirst();
        TestBreadthFirst();
    }

    protected override void Destroyed() => closed.Cancel();

    private void TestDepthFirst()
    {
        ThreadDepthFirst worker = new(board.Field);
        Run(Measure(counted, () => $"routes: {worker.CountRoutes(SearchDepth, closed.Token):N0}"));
    }

    private void TestBreadthFirst()
    {
        ThreadBreadthFirst worker = new(board.Field);
        Run(Measure(searched, () => $"combos: {worker.Search(SearchDepth, BeamSize, closed.Token)?.ComboCount ?? 0}"));
    }

    private async Routine Measure(Label result, Func<string> work)
    {
        Trace.WriteLine($"[SearchRoute start] {App.Current.Clock.Time:F3}");
        result.Text = "searching";
        var watch = Stopwatch.StartNew();
        string found = await Routine.From(Task.Run(work, closed.Token));

        result.Text = $"{found} in {watch.Elapsed.TotalSeconds:F3} s";
        Trace.WriteLine(found);
        Trace.WriteLine($"[SearchRoute ProcessingTime] {watch.Elapsed.TotalSeconds:F3}");
    }
}

namespace Rosette.Bench;

/// <summary>Others who act once in each interval while something is measured, one after the other.</summary>
/// <param name="act">What one of them does. They are counted from 1.</param>
internal sealed class Crowd(int size, TimeSpan interval, Func<int, Task> act)
{
    public Func<double> Around(Func<double> measure) => () =>
    {
        using var stop = new CancellationTokenSource();
        Task others = Task.WhenAll(Enumerable.Range(1, size).Select(member => KeepActing(member, stop.Token)));
        double figure = measure();
        stop.Cancel();
        others.Wait();
        return figure;
    };

    private async Task KeepActing(int member, CancellationToken stop)
    {
        await Task.Delay(interval * member / size, CancellationToken.None);
        using var timer = new PeriodicTimer(interval);
        do
            await act(member);
        while (await timer.WaitForNextTickAsync(CancellationToken.None) && !stop.IsCancellationRequested);
    }
}

namespace Rosette.Bench;

/// <summary>The worst that a window has cost during one stop of a tour.</summary>
internal sealed record StopResult(string Name, double Megabytes, double SlowestFrame);

/// <summary>What a tour prints, as JSON, for the rows that have started it.</summary>
internal sealed record TourResult(double PeakMegabytes, StopResult[] Stops)
{
    public double SlowestFrame => Stops.Max(static stop => stop.SlowestFrame);

    public StopResult this[string name] => Stops.Single(stop => stop.Name == name);
}

namespace Rosette.Server;

/// <summary>What starting a race costs. Points come back one by one until the maximum is reached.</summary>
public sealed class EntryPoints
{
    public int Points { get; set; }

    /// <summary>When the player had that many.</summary>
    public DateTimeOffset Since { get; set; }

    public int At(DateTimeOffset now, int most, int secondsPerPoint) =>
        Math.Max(Points, (int)Math.Min(most, Points + (now - Since).TotalSeconds / secondsPerPoint));

    public void Spend(int points, DateTimeOffset now, int most, int secondsPerPoint)
    {
        int left = At(now, most, secondsPerPoint);

        // The time that has passed towards the next point counts, unless there was none to come.
        Since = left < most ? Since.AddSeconds((left - Points) * secondsPerPoint) : now;
        Points = left - points;
    }

    /// <summary>Seconds until all points are back.</summary>
    public int SecondsToFull(DateTimeOffset now, int most, int secondsPerPoint) =>
        (int)Math.Max(0, Math.Ceiling((most - Points) * (double)secondsPerPoint - (now - Since).TotalSeconds));
}

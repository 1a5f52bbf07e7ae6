namespace Rosette.Shared;

/// <summary>How the picture of a course's ground is laid out: the track gets most of its rows, the land beside it few.</summary>
public static class CourseGround
{
    /// <summary>Metres from the middle of the track to its edge.</summary>
    public const float HalfWidth = 10;

    /// <summary>From inside to outside: where a zone begins in metres, and in the picture.</summary>
    private static readonly (float Outward, float Row)[] Zones =
        [(-300, 0.01f), (-60, 0.03f), (-26, 0.10f), (-HalfWidth, 0.24f), (HalfWidth, 0.90f), (17, 0.96f), (60, 0.975f), (300, 0.99f)];

    /// <summary>The row, from 0 to 1, that lies so many metres outward from the middle of the track.</summary>
    public static float Row(float outward)
    {
        int i = Array.FindIndex(Zones, zone => zone.Outward > outward);
        var (inner, outer) = (Zones[i - 1], Zones[i]);
        return inner.Row + (outer.Row - inner.Row) * (outward - inner.Outward) / (outer.Outward - inner.Outward);
    }
}

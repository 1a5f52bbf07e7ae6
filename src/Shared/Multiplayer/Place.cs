using System.Globalization;

namespace Rosette.Shared;

/// <summary>Where a player is, in degrees.</summary>
public sealed record Place(float Latitude, float Longitude)
{
    private const double NearKilometres = 10;
    private const double KilometresInDegree = 111.2;

    /// <summary>Reads "latitude,longitude". Null if the text is not two numbers.</summary>
    public static Place? Read(string latlon) =>
        latlon.Split(',') is [string north, string east] && Number(north) is { } latitude && Number(east) is { } longitude
            ? new(latitude, longitude)
            : null;

    /// <summary>Players who haven't said where they are send 0,0 or a place off the globe, and are near nobody.</summary>
    public static bool AreNear(Place? one, Place? other)
    {
        if (one == null || other == null || one == new Place(0, 0) || other == new Place(0, 0) || !one.IsOnGlobe() || !other.IsOnGlobe())
            return false;

        // Over so short a way the ground is flat.
        double east = Math.IEEERemainder(one.Longitude - other.Longitude, 360) * Math.Cos(double.DegreesToRadians(one.Latitude));
        return double.Hypot(east, one.Latitude - other.Latitude) * KilometresInDegree <= NearKilometres;
    }

    public bool IsOnGlobe() => Math.Abs(Latitude) <= 90 && Math.Abs(Longitude) <= 180;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Latitude:G7},{Longitude:G7}");

    private static float? Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}

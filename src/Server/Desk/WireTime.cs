using System.Globalization;

namespace Rosette.Server;

public static class WireTime
{
    /// <summary>A moment as the game reads it.</summary>
    public static string ToWireText(this DateTimeOffset time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}

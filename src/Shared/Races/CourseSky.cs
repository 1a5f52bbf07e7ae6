using System.Numerics;

namespace Rosette.Shared;

/// <summary>How the picture of a course's sky is laid out, in shares of its width and height from the upper left.</summary>
public static class CourseSky
{
    /// <summary>Where the ground begins.</summary>
    public const float Horizon = 0.92f;

    /// <summary>Where the sun or the moon stands.</summary>
    public static readonly Vector2 Light = new(0.325f, 0.25f);
}

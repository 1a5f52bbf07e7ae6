namespace Rosette.Client.Racing;

/// <summary>What all parts of the course agree on.</summary>
public static class RaceConfig
{
    /// <summary>Seconds from raising the whip to the flames.</summary>
    public const float AttackDelay = 0.36f;

    /// <summary>Flames that no combo has lit burn as after this many.</summary>
    public const int LongCombo = 5;

    /// <summary>The colours of silks. The first eight are also those of the caps, by gate.</summary>
    public static IReadOnlyList<Color> JockeyColor { get; } =
    [
        new(194, 196, 205), new(32, 32, 32), new(184, 28, 24), new(42, 90, 223), new(222, 207, 0),
        new(0, 128, 79), new(250, 149, 81), new(254, 99, 169), new(41, 98, 248), new(117, 27, 176),
        new(159, 132, 187), new(134, 47, 54), new(142, 72, 33), new(123, 126, 124), new(0, 80, 49),
        new(189, 154, 135), new(35, 46, 96), new(126, 25, 35), new(71, 163, 125), new(92, 182, 95),
    ];

    /// <summary>Whether a part of the course is shown mirrored.</summary>
    public static bool IsReverseDir(RaceTurnDir turn, RaceCourseType course) =>
        (turn == RaceTurnDir.Left) == (course is RaceCourseType.LinearSide or RaceCourseType.LinearStand);

    public static bool IsNighter(int trackId) => trackId is 12 or 14;

    /// <summary>The number of an element's pictures; what is no element burns like fire.</summary>
    public static int PictureOf(HorseElement element) => (int)PuzzleConfig.GetPieceColor(element) - (int)PieceColor.Red;

    /// <summary>The colour of an element's light.</summary>
    public static Color LightOf(HorseElement element) => Puzzle.PieceLook.GetColor(PuzzleConfig.GetPieceColor(element));
}

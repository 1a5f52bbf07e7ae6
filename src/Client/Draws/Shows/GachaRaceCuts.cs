using Rosette.Client.Racing;

namespace Rosette.Client.Draws;

/// <summary>The camera's moves around the player's horse in the race of a draw, in their order.</summary>
internal static class GachaRaceCuts
{
    public static readonly CourseCut Sky =
        new(new(30, -0.2f, new(4, 5.6f), new(12)), new(42, 0, new(3, 2.4f), new(9)), 2.4f, Ease.QuadInOut);

    public static readonly CourseCut Bend =
        new(new(-58, 0.2f, new(2.4f, 1.5f), new(8)), new(-42, 0.1f, new(0.9f, 1.7f), new(5)), 1.6f);

    public static readonly CourseCut Face =
        new(new(28, 0, new(0.7f, 1.8f), new(3.6f), Lens: 0.2f), new(52, -0.04f, new(0.9f, 1.8f), new(2.5f), Lens: 0.2f), 1.6f);

    public static readonly CourseCut Pass =
        new(new(-24, 0.2f, new(1, 1.5f), new(6)), new(30, 0.16f, new(-0.1f, 1.5f), new(5)), 2.6f, Ease.QuadInOut);

    public static readonly CourseCut Duel =
        new(new(74, 0.04f, new(0.6f, 1.5f), new(4.6f)), new(56, 0.04f, new(0.6f, 1.5f), new(3.8f)), 1.5f);

    public static readonly CourseCut Approach =
        new(new(-72, 0.1f, new(1.5f, 1.7f), new(5)), new(-60, 0.06f, new(1.2f, 2), new(8)), 1.1f, Ease.QuadIn);

    public static readonly CourseCut Photo =
        new(new(50, 0.04f, new(0.4f, 2), new(7)), new(44, 0, new(0.9f, 1.5f), new(4)), 1.6f);
}

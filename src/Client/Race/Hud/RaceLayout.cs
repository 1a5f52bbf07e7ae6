namespace Rosette.Client.Racing;

/// <summary>
/// Where the display stands before a high and a low course. Each sign has its place here, and everything but the horses takes less room
/// before a low course. Heights at the top count from the upper edge of the screen, all others from the lower edge of the course.
/// </summary>
/// <param name="CountersY">The row of counters at the top.</param>
/// <param name="Pause">The pause button. The last rival's plate hangs right under it, with the turns until he strikes.</param>
/// <param name="RivalsY">The row of the rivals' plates, at the top.</param>
/// <param name="TurnBannerY">"Your turn", at the top.</param>
/// <param name="ChatY">The chat's button, at the top: right below the rivals' icons.</param>
/// <param name="RivalIconGap">Between a rival's plate and the icons under it. Below 0 they lie on the plate's arrow.</param>
/// <param name="IconZoom">Of the icons above the team and beside a lone rival, and of the clock.</param>
/// <param name="IconsPerLine">So many icons of the team stand side by side, on the ledge.</param>
/// <param name="Ledge">The foot of what stands at the edge of the course. Below 0 it leans on the team, clear of the horses.</param>
/// <param name="RouteSide">The height of the button for a suggested drag, on the ledge.</param>
/// <param name="BonusX">The bonus that waits, on the ledge, between the clock and the icons of the team.</param>
/// <param name="Clock">The seconds of a turn, in the lower left corner, where no horse runs.</param>
/// <param name="LeaderSignY">Who credits a leader's skill, clear of the tag and of flying numbers.</param>
/// <param name="StampGap">Between the lanes in which stamps fly. At 0 they fly one behind the other.</param>
/// <param name="IsTagBelow">The tag runs below the player's horse: above it, it would lie on the rivals' faces and icons.</param>
/// <param name="TagZoom">Of that tag.</param>
/// <param name="PointsJump">How much the points on the team's cards jump, from 0 to 1. They may cover a horse's legs.</param>
/// <param name="HasRoomForWords">A lesson's words may stand above the board without hiding the team or the horses.</param>
internal sealed record RaceLayout(
    float CountersY,
    Vector2 Pause,
    float PauseZoom,
    float RivalsY,
    float TurnBannerY,
    float ChatY,
    float RivalIconGap,
    float IconZoom,
    int IconsPerLine,
    float Ledge,
    float RouteSide,
    float BonusX,
    Vector2 Clock,
    float LeaderSignY,
    float StampGap,
    bool IsTagBelow,
    float TagZoom,
    float PointsJump,
    bool HasRoomForWords)
{
    private static readonly RaceLayout High = new(
        CountersY: -17,
        Pause: new(303, -15.5f),
        PauseZoom: 0.9f,
        RivalsY: -44,
        TurnBannerY: -134,
        ChatY: -95,
        RivalIconGap: 6,
        IconZoom: 1,
        IconsPerLine: 6,
        Ledge: 4,
        RouteSide: 32,
        BonusX: 108,
        Clock: new(36, 18),
        LeaderSignY: 15,
        StampGap: 8,
        IsTagBelow: false,
        TagZoom: 1,
        PointsJump: 1,
        HasRoomForWords: true);

    private static readonly RaceLayout Low = new(
        CountersY: -13,
        Pause: new(303, -12),
        PauseZoom: 0.8f,
        RivalsY: -39,
        TurnBannerY: -86,
        ChatY: -82,
        RivalIconGap: -2,
        IconZoom: 0.8f,
        IconsPerLine: 7,
        Ledge: -4,
        RouteSide: 27,
        BonusX: 40,
        Clock: new(28.8f, 28),
        LeaderSignY: -45,
        StampGap: 0,
        IsTagBelow: true,
        TagZoom: 0.75f,
        PointsJump: 0.3f,
        HasRoomForWords: false);

    public static RaceLayout Current => LayoutAdjuster.screenType == LayoutAdjuster.ScreenType.Screen_4_3 ? Low : High;
}

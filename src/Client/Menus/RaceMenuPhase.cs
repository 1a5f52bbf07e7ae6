/*
 * Names the race menu's pages, with Top first because a TabMenu takes the default value, 0, as its
 * top page.
 */
namespace Rosette.Client.Menus;

/// <summary>The pages of the race menu.</summary>
public enum RaceMenuPhase
{
    Top,
    MultiSelect,
    HostSelect,
    NormalTop,
    NormalRace,
    SpecialTop,
    SpecialRace,
    Helper,
    HelperReselect,
    Confirm,
    TeamSelectInConfirm,
    RankingEventTop,
    RankingEventRace,
    MultiConfirm,
    MultiLobbySelect,
    MultiComment,
    MultiLobby,
    MultiInviteSNS,
}

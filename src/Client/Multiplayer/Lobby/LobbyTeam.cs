using Rosette.Client.Horses;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>What a player brings to a lobby: the first three horses of a team, without its gaps.</summary>
public static class LobbyTeam
{
    public static NwDataUserHorse?[] Horses =>
        UserDataManager.CollectFrontSortTeam(UserDataManager.GetUseTeamHorses(), Deck.LobbyMemberMax);

    /// <summary>The place in the active team that a card stands for. An empty card stands for the first free one.</summary>
    public static int PlaceOf(NwDataUserHorse? horse) =>
        Array.FindIndex(UserDataManager.GetUseTeamHorses(), member => member?.HorseId == horse?.HorseId);

    /// <summary>Whether the player may ride this stage with the active team. If not, they have been told why.</summary>
    public static async Routine<bool> MayRun(NwDataStageData stage) =>
        await HasLeader() && await new CheckCondition(stage.Condition.InLobby(), Horses).CheckAndCreateError()
        && await TeamSave.IsSettled();

    public static async Routine<bool> HasLeader()
    {
        if (Horses[0] == null)
            await CommonWindow.Ask("NoLeader");
        return Horses[0] != null;
    }

    /// <summary>Shows a card's horse, and tells whether the player wants another in its place. An empty card needs no question.</summary>
    public static async Routine<bool> WantsToChange(NwDataUserHorse? horse) =>
        horse == null || await HorseSelectWindow.Ask(horse, ButtonSetType.ConfirmOn);
}

namespace Rosette.Client.RaceEntry;

/// <summary>The stage to which home leads: the one just lost, or else the next one of the season.</summary>
public sealed record NextStage(int Id, bool IsAgain)
{
    /// <summary>Null before the first win, and while the season has none that the player may enter.</summary>
    public static NextStage? Known => Current.Lost is { } lost ? new(lost, IsAgain: true)
        : NwCmdBasicInfo.Known is { NextStageId: > 0 and int next } ? new(next, IsAgain: false)
        : null;

    private static State Current => App.Current.Service<State>();

    /// <summary>Notes how the race in the record has ended.</summary>
    public static void Follow(bool isWin)
    {
        bool knowsRaces = NetworkManager.GetCmd<NwCmdRaceList>().HasData && NetworkManager.GetCmd<NwCmdRaceFriendList>().HasData;
        ListedRace? lost = isWin || RaceData.IsMultiplay || !knowsRaces ? null : ListedRace.With(RaceData.StageId);

        // The list is from before the race, which may have cost the last ticket.
        Current.Lost = lost is null or { IsTicketRace: true, Data.OwnTicketNum: 1 } ? null : RaceData.StageId;

        // The server names the next one with its news, which may not get through.
        if (isWin)
            NwCmdBasicInfo.Known?.NextStageId = 0;
    }

    /// <summary>Another day may have other races.</summary>
    public static void Forget() => Current.Lost = null;

    private sealed class State
    {
        public int? Lost { get; set; }
    }
}

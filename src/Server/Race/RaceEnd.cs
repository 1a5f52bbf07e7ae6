namespace Rosette.Server;

/// <summary>How a race ends: paid for, given up, or bought back from defeat.</summary>
public static class RaceEnd
{
    internal const int Victory = 1;

    // More than anybody has ever done.
    internal const int MostCombos = 99;
    private const int MostTurns = 999;
    private const int SkillsInTurn = 6;

    internal static readonly Refusal ShortForContinue = new("ShortHorseShoe");

    /// <summary>Pays what the race could give. A client that never received the result gets it again.</summary>
    [Api("race_result")]
    public static Answer<NwDataRaceResult> Finish(RaceResultRequest request, Account player, World world)
    {
        if (player.LastRace is { } paid && paid.RaceExecId == request.RaceExecId)
            return paid.Result;

        bool isWon = request.Order == Victory;
        if (player.Race is not { HasStarted: true, IsInLobby: false } race || race.Plan.RaceExecId != request.RaceExecId)
            return Refusal.NotFound;
        if (isWon && race.IsGivenUp)
            return Refusal.NotFound;
        if (request.Check != Checks.RaceResult(player.Id, request.ComboNum, request.AveComboNum, request.ClearTurnNum))
            return Refusal.NotFound;

        // A new season may have dropped the race meanwhile.
        if (world.Season.Races.Find(race.Plan.RaceId, race.Plan.StageId) is not (SeasonRace season, SeasonStage stage))
            return Refusal.NotFound;

        request = Clamp(request);
        CountMoves(request, player.Deeds, world.Now);
        NwDataRaceResult result = Settle(race, season, stage, isWon, request.GetExp, player, world);
        if (isWon && season.Ranking != RankingKind.None && !request.IsInterrupted)
            result.RankingResult = new RankingRace(season, stage, request, player, world).Count();

        if (race.Plan.RaceExecId == player.CoopRaceExecId)
            player.CoopRaceExecId++;
        return result;
    }

    /// <summary>Gives the race up. It also succeeds without a race.</summary>
    [Api("race_retire")]
    public static Answer<NwDataRaceRetire> Retire(Account player, World world)
    {
        player.Race?.IsGivenUp = true;
        if (player.Race is { IsInLobby: true } race)
            LobbyEnd.NoteRetirement(player.Id, race.Plan.RaceExecId, world);
        return new NwDataRaceRetire("OK");
    }

    /// <summary>Sells a continue for a gold horse shoe, in stages that allow one.</summary>
    [Api("race_retry")]
    public static Answer<NwDataRaceRetry> Continue(RaceRetryRequest request, Account player, World world)
    {
        if (player.Race is not { HasStarted: true, IsGivenUp: false } race || race.Plan.RaceExecId != request.RaceExecId)
            return Refusal.NotFound;
        if (world.Season.Races.Find(race.Plan.RaceId, race.Plan.StageId) is not (_, SeasonStage stage) || !stage.Terms.AllowsContinue())
            return Refusal.NotFound;

        int price = world.Quote(world.Season.Economy.ContinueGoldHorseShoes);
        if (player.GoldHorseShoes < price)
            return ShortForContinue;

        player.GoldHorseShoes -= price;
        race.HasContinued = true;
        return new NwDataRaceRetry(player.GoldHorseShoes);
    }

    /// <summary>Pays the account's race and closes it. The result is kept for a client that asks again.</summary>
    internal static NwDataRaceResult Settle(
        RaceInProgress race, SeasonRace season, SeasonStage stage, bool isWon, int claimedExp, Account player, World world)
    {
        if (isWon)
            player.Deeds.CountWin(season, stage, race.HasContinued, world.Now);

        NwDataRaceResult result = new RacePayment(race.Plan, stage, player, world).Pay(isWon, claimedExp);
        player.Race = null;
        player.LastRace = new(race.Plan.RaceExecId, result);
        return result;
    }

    /// <summary>Only the client has seen the race, so its figures are clamped to what is possible.</summary>
    internal static RaceResultRequest Clamp(RaceResultRequest told)
    {
        int turns = Math.Clamp(told.ClearTurnNum, 1, MostTurns);
        return told with
        {
            ClearTurnNum = turns,
            ComboNum = Math.Clamp(told.ComboNum, 0, MostCombos),
            ActiveSkillCount = Math.Clamp(told.ActiveSkillCount, 0, turns * SkillsInTurn),
            AllClearCount = Math.Clamp(told.AllClearCount, 0, turns),
        };
    }

    internal static void CountMoves(RaceResultRequest request, Deeds deeds, DateTimeOffset now)
    {
        deeds.Count(Deed.BestCombo, now, request.ComboNum);
        deeds.Count(Deed.Combo, now, (long)Math.Round(request.AverageCombo * request.ClearTurnNum));
        deeds.Count(Deed.SkillUsed, now, request.ActiveSkillCount);
        deeds.Count(Deed.AllClear, now, request.AllClearCount);
    }
}

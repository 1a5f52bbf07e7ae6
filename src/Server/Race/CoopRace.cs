namespace Rosette.Server;

/// <summary>
/// Races that many players run for one goal, each alone. They are like all others, but their list names the number under
/// which the next one will be made.
/// </summary>
public static class CoopRace
{
    [Api("coopplay_race_exec")]
    public static Answer<NwDataRaceAction> Make(CoopRaceActionRequest request, Account player, World world)
    {
        if (request.CoopplayRaceExecId != player.CoopRaceExecId)
            return Refusal.NotFound;

        Answer<NwDataRaceAction> answer = RaceStart.Make(
            new(
                request.RaceId,
                request.StageId,
                request.HelperId,
                request.UseTeamId,
                HelperTeamId: 1,
                IsFixedRace: false,
                request.HorseMasterVersion,
                request.LeiMasterVersion,
                request.SkillMasterVersion,
                request.LskillMasterVersion),
            player,
            world);
        if (answer.Reply is NwDataRaceAction plan)
            plan.RaceExecId = plan.CoopplayRaceExecId = request.CoopplayRaceExecId;
        return answer;
    }

    [Api("coopplay_race_run")]
    public static Answer<NwDataRaceRun> Run(CoopRaceRunRequest request, Account player, World world) =>
        RaceStart.Run(new(request.CoopplayRaceExecId, HelperTeamId: 1, IsResume: false, IsFixedRace: false), player, world);

    /// <summary>Says less about how the race was run than other results.</summary>
    [Api("coopplay_race_result")]
    public static Answer<NwDataRaceResult> Finish(CoopRaceResultRequest request, Account player, World world) => RaceEnd.Finish(
        new(
            request.Order,
            request.GetExp,
            request.CoopplayRaceExecId,
            request.ComboNum,
            ClearTurnNum: 0,
            AveComboNum: "",
            ActiveSkillCount: 0,
            AllClearCount: 0,
            LeaderHorseId: 0,
            Checks.RaceResult(player.Id, request.ComboNum, averageCombo: "", clearTurnNum: 0),
            IsInterrupted: false,
            IsFixedRace: false),
        player,
        world);
}

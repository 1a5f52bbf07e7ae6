namespace Rosette.Client;

/// <summary>Has the server make a race that several players run for one goal, each alone.</summary>
public sealed class NwCmdCoopRaceAction() : NwCmd<NwDataRaceAction, NwCmdRaceAction.ErrorType>("coopplay_race_exec")
{
    public Routine<NetworkError> ExecCmd(int raceId, int raceExecId, int stageId, int helperId, int useTeamId)
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.OfTables;
        return ExecOrReplayCanned(new CoopRaceActionRequest(
            raceId,
            raceExecId,
            stageId,
            helperId,
            useTeamId,
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.SkillMasterVersion,
            info?.LskillMasterVersion));
    }

    /// <summary>The answer is kept as it came. The rivals keep the order in which the server lists them.</summary>
    protected override void ReadReply(string body)
    {
        base.ReadReply(body);
        SaveData.RaceActionCmd = body;
    }
}

public sealed class NwCmdCoopRaceRun() : NwCmd<NwDataRaceRun, NwCmdRaceRun.ErrorType>("coopplay_race_run")
{
    public Payment ExecCmd(int raceExecId) => new(() => ExecOrReplayCanned(new CoopRaceRunRequest(raceExecId)));
}

public sealed class NwCmdCoopRaceResult() : NwCmd<NwDataRaceResult, NwCmdRaceResult.ErrorType>("coopplay_race_result")
{
    public Routine<NetworkError> ExecCmd(int order, int getExp, int raceExecId, int comboNum) =>
        ExecOrReplayCanned(new CoopRaceResultRequest(order, getExp, raceExecId, comboNum));
}

using Rosette.Client.Result;

namespace Rosette.Tests;

/// <summary>What a player does all day.</summary>
public sealed partial class ConsolePlayer
{
    private const int Stamina = 100;

    public NwDataRaceAction Plan => game.Do(() => NetworkManager.GetCmd<NwCmdRaceAction>().GetData());

    /// <summary>Stages that are open to the player's rank and ask nothing of the horses, new ones first.</summary>
    public List<(int RaceId, NwDataStageData Stage)> FindStages() =>
    [
        .. from race in FindRaces()
           where race.RaceTicketId == 0
           from stage in race.StageList
           where stage.ConditionCategory is NwDataStageData.Category.None or NwDataStageData.Category.UserRankMoreEquals
           where stage.Condition.IsRunnableByUserRank(game.Do(UserDataManager.GetRank))
           orderby stage.Status
           select (race.Id, stage),
    ];

    /// <summary>Has the race made, with this helper or the first one. Nothing is paid yet. False without enough entry points.</summary>
    public bool Enter(int raceId, NwDataStageData stage, NwDataUserData? helper = null)
    {
        helper ??= FindHelpers(raceId)[0];
        NetworkError outcome = game.Ask(() => NetworkManager.GetCmd<NwCmdRaceAction>()
            .ExecCmd(raceId, stage.Id, helper.UserId, UserDataManager.GetUseTeamId(), helper.TeamId, stage.IsFixedRace));
        if (outcome != NetworkError.NoError)
        {
            Assert.Equal(NwCmdRaceAction.ErrorType.ShortEntryPoint, game.Do(() => NetworkManager.GetCmd<NwCmdRaceAction>().GetError()));
            return false;
        }

        Store(SavePoint.Entered, race =>
        {
            race.RaceExecId = NetworkManager.GetCmd<NwCmdRaceAction>().GetData().RaceExecId;
            (race.RaceId, race.StageId) = (raceId, stage.Id);
            race.MyOrder = -1;
            race.IsInit = true;
            race.CurStep = race.GetExp = race.TurnCount = race.SumCombo = 0;
        });
        return true;
    }

    /// <summary>The gates open, which costs the entry.</summary>
    public void Run()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(RaceData.RaceExecId, 1, isResume: false, RaceData.IsFixedRace));
        game.Do(() =>
        {
            NwDataRaceRun run = NetworkManager.GetCmd<NwCmdRaceRun>().GetData();
            UserDataManager.UpdateFriendPoint(run.FriendPoint);
            UserDataManager.UpdateEntryPoint(run.EntryPoint);
            UserDataManager.UpdateRecoveryTime(run.RecoveryTime);
        });
    }

    /// <summary>Beats the rivals of a step without riding it.</summary>
    public void RunStep()
    {
        NwDataRaceStep[] steps = Plan.Steps;
        Store(SavePoint.AtRest, race =>
        {
            race.GetExp += steps[race.CurStep].Parameters.Sum(rival => rival.ExpValue);
            race.IsInit = false;
            race.ComboNum = 4;
            race.CurStep++;
            race.TurnCount += 3;
            race.SumCombo += 10;
        });
    }

    /// <summary>The team can't go on.</summary>
    public void Fall() => Store(SavePoint.AtRest, race => (race.MyStamina, race.IsInit) = (0, false));

    /// <summary>Pays for another try. The team stands up only with <see cref="StandUp"/>. False without a gold horse shoe.</summary>
    public bool PayForContinue()
    {
        if (game.Ask(() => NetworkManager.GetCmd<NwCmdRaceRetry>().ExecCmd(RaceData.RaceExecId)) != NetworkError.NoError)
            return false;

        game.Do(() => UserDataManager.UpdateGoldHorseShoe(NetworkManager.GetCmd<NwCmdRaceRetry>().GetData().GoldHorseShoe));
        return true;
    }

    public void StandUp() => Store(SavePoint.Continued, race => race.MyStamina = Stamina);

    public void GiveUp()
    {
        Routine leaving = game.Do(() => NetworkManager.GetCmd<NwCmdRaceRetire>().ExecCmdWithAutoRetry());
        game.WaitFor(() => leaving.IsCompleted);
        game.Do(RaceData.Reset);
        Store(SavePoint.GivenUp, race => race.RaceExecId = -1);
    }

    /// <summary>Comes to the goal. The server hasn't heard of it.</summary>
    public void Finish()
    {
        game.Do(RaceData.Reset);
        Store(SavePoint.GoalReached, race => race.MyOrder = 0);
    }

    /// <summary>Tells the server of the victory.</summary>
    public NwDataRaceResult Report()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceResult>().ExecCmd());
        return game.Do(() => NetworkManager.GetCmd<NwCmdRaceResult>().GetData());
    }

    /// <summary>Takes home what a race has brought, one rank after the other.</summary>
    public void Take(NwDataRaceResult result)
    {
        game.Do(() =>
        {
            var earnings = new RaceEarnings(result);
            earnings.Rewind();
            earnings.CreditMoney();
            earnings.Reach(earnings.After);
            earnings.CreditLimits();
            earnings.CreditShoes();
            earnings.CreditDrops();
            foreach (NwDataRankingPresent prize in result.RankingResult?.Present ?? [])
                RaceEarnings.Credit(prize);
        });
        Store(SavePoint.ResultReceived, race => (race.RaceExecId, race.MyOrder) = (-1, -1));
    }

    public void ChangeTeam(int teamId, long[] horseIds)
    {
        game.Do(() =>
        {
            UserDataManager.SetTeamMember(teamId, horseIds);
            UserDataManager.ChangeUseTeam(teamId);
        });
        game.Send(() => NetworkManager.GetCmd<NwCmdTeamEdit>().ExecCmd(teamId, UserDataManager.GetTeamDatas()));
    }

    /// <summary>False while the points are full or without a gold horse shoe.</summary>
    public bool BuyEntryPoints() =>
        game.Ask(() => NetworkManager.GetCmd<NwCmdEntryPointRecovery>().ExecCmd()) == NetworkError.NoError;

    private NwDataRaceData[] FindRaces()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: false));
        NwDataRaceList list = game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().GetData());
        return [.. list.NormalRaceList, .. list.EventRaceList, .. list.SpecialRaceList];
    }

    private NwDataUserData[] FindHelpers(int raceId)
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdHelperList>().ExecCmd(raceId));
        return game.Do(() => NetworkManager.GetCmd<NwCmdHelperList>().GetData().HelperList.ToArray());
    }

    private void Store(SavePoint moment, Action<RaceSaveData> change) => game.Do(() =>
    {
        change(RaceData.LoadGameStatus());
        RaceData.Save(moment);
    });
}

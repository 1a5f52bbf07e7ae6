using Rosette.Client.RaceEntry;

namespace Rosette.Tests;

/// <summary>Races by the real rules, made of nothing but what the game has heard from the server.</summary>
public sealed partial class ConsolePlayer
{
    public void Ride(Ride ride)
    {
        // The horses were trained and chosen at the server.
        LoadAccount();
        NwDataRaceData listed = FindRaces().Single(race => race.Id == ride.Race.Id);
        NwDataStageData stage = listed.StageList.Single(stage => stage.Id == ride.Stage.Id);
        NwDataUserData helper = ride.ChooseHelper(FindHelpers(listed.Id));
        StageEntry entry = game.Do(() => StageEntry.Choose(listed, stage, RaceType.Normal));
        game.Do(() => StageEntry.TakeHelper(helper));
        Assert.True(Enter(listed.Id, stage, helper));
        Run();

        NwDataRaceAction plan = Plan;
        RaceSetup setup = game.Do(() => RaceSetup.FromRecord(RaceData.LoadGameStatus(), plan, entry.Horses, MasterDataManager.Instance));
        Race race = ride.Play(setup, PayForContinue);
        Store(SavePoint.GoalReached, record =>
        {
            race.Save(record);
            record.MyOrder = ride.IsWon ? 0 : 1;
        });
        game.Do(RaceData.Reset);
        Take(Report());
        CompareWithServer();
    }
}

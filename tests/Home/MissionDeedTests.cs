/*
 * Checks that the progress of missions is moved by the commands a client really sends, not just by
 * edits of the account. The test measures the progress per goal, lets one player race, train,
 * evolve, reincarnate and make a friend through server requests, and measures again. Edit prepares
 * what a command needs, such as horses, Leis or harness, and the helpers add their horses through
 * Add.
 */
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class MissionDeedTests : OnePlayerTests
{
    [Fact]
    public void Every_kind_of_goal_comes_nearer_by_its_real_command()
    {
        // Money is set before the first measurement, so that it pays for the later commands
        // without being part of the difference.
        Edit((account, _) => account.Money = 10_000_000);
        Dictionary<MissionGoal, int> before = Progress();

        Edit((account, _) => account.Tutorials.Races = true);
        player.Start = "later";
        player.LogIn();
        WinFirstRace();
        EnhanceWithCopyAndHarness();
        Evolve();
        Reincarnate();
        MakeFriend();

        Dictionary<MissionGoal, int> after = Progress();
        // A goal that no step above touches fails here, so a new MissionGoal needs a command in
        // this test as well.
        Assert.DoesNotContain(Enum.GetValues<MissionGoal>(), goal => after[goal] <= before[goal]);
    }

    /// <summary>
    /// Progress is summed over the missions that share a goal. One of them standing still, perhaps
    /// because it is already full, does no harm as long as another moves.
    /// </summary>
    private Dictionary<MissionGoal, int> Progress() => Edit((account, world) => world.Season.Missions
        .GroupBy(mission => mission.Goal)
        .ToDictionary(
            goal => goal.Key,
            goal => goal.Sum(mission => mission.Progress(account, account.Deeds.Today(world.Now), world.Season))));

    /// <summary>
    /// A stage takes four requests in a fixed order: choose a helper from the list, start, run,
    /// report. The start returns the id that the run and the result have to name.
    /// </summary>
    private void WinFirstRace()
    {
        SeasonRace race = Samples.Season.Races.Races.First(one => one.Name == "Sunhallow Fete");
        foreach (SeasonStage stage in race.Stages)
        {
            int helper = player.Get<NwDataHelperList>("race_helper_list", new HelperListRequest(race.Id)).HelperList[0].UserId;
            int id = player.Get<NwDataRaceAction>("race_exec", new RaceActionRequest(race.Id, stage.Id, helper, 1, 1, false)).RaceExecId;
            player.Get<NwDataRaceRun>("race_run", new RaceRunRequest(id, 1, false, false));

            // The check is computed from the same 5, "2.5" and 12 that the result sends below.
            // Change them in both places or in neither.
            string check = Checks.RaceResult(player.UserId, 5, "2.5", 12);
            player.Get<NwDataRaceResult>("race_result", new RaceResultRequest(1, 0, id, 5, 12, "2.5", 1, 1, 0, check, false, false));
        }
    }

    /// <summary>
    /// The second copy of the card is the material, and the piece of harness goes along in the same
    /// request, so one command serves both goals.
    /// </summary>
    private void EnhanceWithCopyAndHarness()
    {
        MasterHorseData card = Samples.Horse(HorseRank.SS).Master;
        int piece = Tables.Harnesses.First(one => one.Name == "Running Bandage").Id;
        Edit((account, _) => account.Harnesses[piece] = 1);

        player.Get<NwDataHorseEnhance>("farm_horse_powerup", new HorseEnhanceRequest(Add(card), [Add(card)], [1], 100_100, [piece]));
    }

    /// <summary>
    /// The horse is added at its highest level and the Leis of the route are put into the account
    /// first; the request then names those very Leis by id and the exact price.
    /// </summary>
    private void Evolve()
    {
        MasterHorseData card = Tables.Horses.First(one => one.Name == "Kindle");
        HorseRoute route = card.Evolutions[0];
        long[] leis = Edit((account, _) => route.MaterialIds.Select(id => account.Add(Tables.GetLeiData(id)).Id).ToArray());

        player.Get<NwDataHorseEvolution>(
            "farm_horse_evolution", new HorseEvolutionRequest(Add(card, card.MaxLevel), leis, route.Money, HorseEvolution.Normal));
    }

    private void Reincarnate()
    {
        MasterHorseData card = Tables.Horses.First(one => one.Reincarnations.Any(route => route.Exists));
        HorseRoute route = card.Reincarnations.First(one => one.Exists);
        long[] others = [.. route.MaterialIds.Select(id => Add(Tables.GetHorseData(id)))];

        player.Get<NwDataHorseReincarnation>("farm_horse_reincarnation", new HorseReincarnationRequest(Add(card), others, route.Money));
    }

    /// <summary>
    /// Friendship needs both sides: one player applies and the other accepts, so a second player is
    /// registered for the length of this method.
    /// </summary>
    private void MakeFriend()
    {
        using TestPlayer rowan = server.Player().Register("Rowan");
        player.Get<NoReply>("friend_apply", new FriendApplyRequest(rowan.UserId));
        rowan.Get<NoReply>("friend_request", new FriendRegistRequest(player.UserId, true));
    }

    /// <summary>
    /// Returns the id of the new horse in the account, by which requests name it, and not the id of
    /// its card.
    /// </summary>
    private long Add(MasterHorseData card, int level = 1) => Edit((account, world) =>
    {
        NwDataUserHorse horse = account.Add(card, world);
        horse.Level = level;
        return horse.HorseId;
    });
}

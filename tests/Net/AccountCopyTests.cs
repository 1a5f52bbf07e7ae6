/*
 * Takes sixty random steps against a real server and then compares the game's copy of the account
 * with a freshly loaded one. Race, ShuffleTeam and Recover send the commands and carry the figures
 * of the replies into UserDataManager, the two Note methods doing so for a race. Describe puts the
 * copy into text, once before NwCmdMyData reloads the account and once after, so that a figure the
 * steps failed to keep shows up as a difference.
 */
namespace Rosette.Tests;

/// <summary>The game never asks for the whole account again while it runs: what replies say must be enough.</summary>
public sealed class AccountCopyTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestGame game;
    /// <summary>
    /// A fixed seed, so that a failure comes back with the same steps.
    /// </summary>
    private readonly Random random = new(5);

    public AccountCopyTests()
    {
        game = TestGame.Start(server.Address);
        // Both ends read one clock. Turning it moves the game along with the server, and times of
        // recovery stay comparable.
        game.App.WallClock = server.Clock;
        // Describe and the race's prizes look things up in the master tables, so these are loaded
        // before the account is.
        foreach (AssetMasterType type in Enum.GetValues<AssetMasterType>())
            game.Do(() => MasterDataManager.Instance.Load(type, File.ReadAllText(GameContent.Path($"archives/{type.GetFileName()}.csv"))));

        game.Register("Hazel");
        game.Send(() => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
        // The tutorial is ended on both ends: the command tells the server, and the phase is set
        // in the game by hand.
        game.Do(() => TutorialManager.CurPhase = TutorialPhase.End);
        game.Send(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        // The full load from which the copy starts. From here to the end of the sixty steps,
        // replies have to do.
        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
    }

    public void Dispose()
    {
        // The game goes first, as it is the one that talks to the server.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void The_copy_in_the_game_stays_what_the_server_knows()
    {
        for (int i = 0; i < 60; i++)
        {
            // Adds 0 to 59 minutes, which lets entry points come back between the steps.
            server.Clock.Turn(TimeSpan.FromMinutes(random.Next(60)));
            // 2 and 3 both mean a race, so about half of the steps are races.
            Action change = random.Next(4) switch
            {
                0 => ShuffleTeam,
                1 => Recover,
                _ => Race,
            };
            change();
        }

        // Has to be taken before the reload, or the reloaded account would be compared with
        // itself.
        string copy = game.Do(Describe);
        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());

        Assert.Equal(game.Do(Describe), copy);
    }

    private void Race()
    {
        int points = game.Do(UserDataManager.GetUsableEntryPoint);
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: false));
        (int race, int stage) = game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().GetData().NormalRaceList
            .SelectMany(race => race.StageList, (race, stage) => (race.Id, stage))
            .Where(entry => entry.stage.UseEntryPoint <= points)
            .Select(entry => (entry.Id, entry.stage.Id))
            .FirstOrDefault());
        // FirstOrDefault gives (0, 0) if the points suffice for no stage. The step then passes
        // without a race.
        if (race == 0)
            return;

        game.Send(() => NetworkManager.GetCmd<NwCmdRaceAction>().ExecCmd(race, stage, random.Next(1, 50), UserDataManager.GetUseTeamId(), 1, false));
        // The number from this reply ties the run and the result to the race, so the three
        // commands can't change places.
        int id = game.Do(() => NetworkManager.GetCmd<NwCmdRaceAction>().GetData().RaceExecId);
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(id, 1, false, false));
        game.Do(() => Note(NetworkManager.GetCmd<NwCmdRaceRun>().GetData()));
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceResult>().ExecCmd(1, 0, id, 4, 10, 2.25, false, false, 0, 0));
        game.Do(() => Note(NetworkManager.GetCmd<NwCmdRaceResult>().GetData()));
    }

    private void ShuffleTeam()
    {
        game.Do(() =>
        {
            // The upper bound is exclusive, so this picks a team from 1 to 5.
            int team = random.Next(1, 6);
            // Takes the first five horses of the list. Shuffling changes their places in the team,
            // not who is in it.
            long[] horses = [.. UserDataManager.GetHorseListWithoutPowerup().Select(horse => horse.HorseId).Take(5)];
            random.Shuffle(horses);
            UserDataManager.SetTeamMember(team, horses);
            UserDataManager.ChangeUseTeam(team);
        });
        // The copy has been changed before the server hears of it, and the command sends the teams
        // as the copy now holds them.
        game.Send(() => NetworkManager.GetCmd<NwCmdTeamEdit>().ExecCmd(UserDataManager.GetUseTeamId(), UserDataManager.GetTeamDatas()));
    }

    private void Recover()
    {
        // A refusal is a normal outcome here. The copy is then left as it was.
        if (game.Ask(() => NetworkManager.GetCmd<NwCmdEntryPointRecovery>().ExecCmd()) != NetworkError.NoError)
            return;

        game.Do(() =>
        {
            UserDataManager.UpdateGoldHorseShoe(NetworkManager.GetCmd<NwCmdEntryPointRecovery>().GetData().GoldHorseShoe);
            // Only the horseshoes are taken from the reply; the game refills the points by itself.
            UserDataManager.RecoveryOverEntryPoint();
        });
    }

    private static void Note(NwDataRaceRun run)
    {
        UserDataManager.UpdateEntryPoint(run.EntryPoint);
        UserDataManager.UpdateRecoveryTime(run.RecoveryTime);
        UserDataManager.UpdateFriendPoint(run.FriendPoint);
    }

    /// <summary>
    /// Balances and limits are replaced by the reply's totals, while horses, Leis and harnesses are
    /// added to those already there. Noting the same result twice would therefore double the
    /// prizes.
    /// </summary>
    private static void Note(NwDataRaceResult result)
    {
        UserDataManager.UpdateMoney(result.Money);
        UserDataManager.UpdateRank(result.Rank);
        UserDataManager.UpdateExp(result.Exp);
        UserDataManager.UpdateNextExp(result.NextExp);
        UserDataManager.UpdateMaxCost(result.MaxCost);
        UserDataManager.UpdateMaxFriendNum(result.MaxFriendNum);
        UserDataManager.UpdateMaxEntryPoint(result.MaxEntryPoint);
        UserDataManager.UpdateEntryPoint(result.EntryPoint);
        UserDataManager.UpdateRecoveryTime(result.RecoveryTime);
        UserDataManager.UpdateGoldHorseShoe(result.GoldHorseShoe);
        foreach (NwDataUserHorse horse in result.GetHorses)
            UserDataManager.AddHorse(horse);
        foreach (NwDataUserLei lei in result.GetLeis)
            UserDataManager.AddLei(lei);
        foreach (NwDataHarnessInCapsule harness in result.GetHarnesses)
            UserDataManager.AddHarness(harness.HarnessId);
    }

    /// <summary>
    /// Harnesses are sorted by their id, so the order of their stacks doesn't matter. Horses, Leis
    /// and teams are listed as they come, so for them a changed order counts as a difference.
    /// </summary>
    private static string Describe() => string.Join('\n',
    [
        $"{UserDataManager.GetRank()} {UserDataManager.GetExp()} {UserDataManager.GetNextExp()} {UserDataManager.GetMaxCost()}",
        $"{UserDataManager.GetMoney()} {UserDataManager.GetGoldHorseShoe()} {UserDataManager.GetFriendPoint()}",
        $"{UserDataManager.GetEntryPoint()} of {UserDataManager.GetMaxEntryPoint()}, full in {UserDataManager.GetRecoveryTime()}",
        .. UserDataManager.GetHorseList().Select(horse => $"{horse.HorseId} {horse.Master.Name} {horse.HorseCount}"),
        .. UserDataManager.GetLeiList().Select(lei => $"{lei.Id} {lei.Master.Name}"),
        .. UserDataManager.GetHarnesses().OrderBy(stack => stack.HarnessId).Select(stack => $"{stack.HarnessId} x {stack.HarnessCount}"),
        .. UserDataManager.GetTeamDatas().Select(team => $"team {team.Id}: {string.Join(' ', team.Horses)}"),
    ]);
}

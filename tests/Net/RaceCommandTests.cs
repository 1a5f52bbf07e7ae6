/*
 * Checks the race commands from three sides: their replies during the tutorial, the order of
 * runners read from a reply, and the matching of error names. The tutorial test runs its commands
 * inside game.Do, after setting the static TutorialManager.CurPhase that steers them. The ordering
 * test passes a hand-made race through Wire.Write and the command's own reader, while the name
 * test needs no game.
 */
namespace Rosette.Tests;

public sealed class RaceCommandTests
{
    [Fact]
    public void Tutorial_races_are_answered_by_the_game_itself()
    {
        using TestGame game = TestGame.Start();
        foreach (TutorialPhase phase in new[] { TutorialPhase.Phase1, TutorialPhase.Phase2 })
        {
            game.Do(() =>
            {
                TutorialManager.CurPhase = phase;
                // IsCompleted is read straight after the call, with no waiting in between, so the
                // result must already be there when ExecCmd returns.
                Assert.True(NetworkManager.GetCmd<NwCmdRaceAction>().ExecCmd(-1, 1, 1, 1, 1, false).IsCompleted);
                Payment entry = NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(0, 1, isResume: false, isFixedRace: false);
                Assert.True(entry.Make(AssertManager.AskToTryAgain).IsCompleted);
                Assert.True(NetworkManager.GetCmd<NwCmdRaceResult>().ExecCmd(1, 100, 0, 3, 5, 2.5, false, false, 0, 0).IsCompleted);
                Assert.True(NetworkManager.GetCmd<NwCmdRaceFriendList>().ExecCmd(false).IsCompleted);
                // The rank in the stored result follows the phase: it must equal the phase's enum
                // number.
                Assert.Equal((int)phase, NetworkManager.GetCmd<NwCmdRaceResult>().GetData().Rank);
                Assert.Equal(0, App.Current.InputLock.Count);
            });
        }

        game.Do(() =>
        {
            NwDataRaceAction race = NetworkManager.GetCmd<NwCmdRaceAction>().GetData();
            // RemakeData has to leave data with equal contents, so the values are compared and not
            // the references.
            NetworkManager.GetCmd<NwCmdRaceAction>().RemakeData();
            Assert.Equivalent(race, NetworkManager.GetCmd<NwCmdRaceAction>().GetData());

            // From Phase3 on this path the same call with the same arguments comes back stopped,
            // where Phase1 and Phase2 complete it.
            TutorialManager.CurPhase = TutorialPhase.Phase3;
            Assert.True(NetworkManager.GetCmd<NwCmdRaceAction>().ExecCmd(-1, 1, 1, 1, 1, false).Stopped);
        });
    }

    [Fact]
    public void Those_who_come_from_behind_are_listed_first()
    {
        using TestGame game = TestGame.Start();
        var race = new NwDataRaceAction
        {
            Horses =
            [
                Horse(5, HorseFootType.Nige), Horse(9, HorseFootType.Oikomi), Horse(7, HorseFootType.Senko), Horse(8, HorseFootType.Senko),
            ],
            Steps = [new() { Parameters = [.. new[] { 5, 9, 7, 8, 1 }.Select(id => new NwDataRaceParamater { HorseId = id })] }],
        };

        NwDataRaceAction read = game.Do(() => NwCmdRaceAction.MakeNwDataRaceAction(Wire.Write(race)));

        // Sent as 5, 9, 7, 8, 1. The Oikomi horse 9 leads and the Nige horse 5 ends the list.
        // Horse 1 has no entry in Horses and lands between Oikomi and Senko. The two Senko horses
        // 7 and 8 come out in reverse of the order sent.
        Assert.Equal([9, 1, 8, 7, 5], read.Steps[0].Parameters.Select(rival => rival.HorseId));

        static NwDataRaceHorse Horse(int id, HorseFootType style) => new() { HorseId = id, FootType = style };
    }

    [Fact]
    public void The_servers_words_are_understood_letter_for_letter()
    {
        Assert.Equal(NwCmdRaceAction.ErrorType.InvalidLeader, ErrorNameAttribute.Find<NwCmdRaceAction.ErrorType>("invalidLeaderFemale"));
        Assert.Equal(NwCmdRaceAction.ErrorType.NotOpend, ErrorNameAttribute.Find<NwCmdRaceAction.ErrorType>("notOpend"));
        Assert.Equal(NwCmdRaceRetry.ErrorType.ShortHorseShoe, ErrorNameAttribute.Find<NwCmdRaceRetry.ErrorType>("ShortHorseShoe"));
        // Case counts: only the capital S of the name above is found, and an unknown name gives
        // null instead of an exception.
        Assert.Null(ErrorNameAttribute.Find<NwCmdRaceRetry.ErrorType>("shortHorseShoe"));
        Assert.Null(ErrorNameAttribute.Find<NwCmdRaceRetry.ErrorType>("none"));
    }
}

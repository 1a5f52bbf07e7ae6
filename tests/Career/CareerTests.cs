namespace Rosette.Tests;

public sealed class CareerTests : IDisposable
{
    private readonly ConsolePlayer player = new();
    private readonly Random random = new(11);

    public void Dispose() => player.Dispose();

    [Fact]
    public void Two_hundred_races_are_paid_once_although_the_game_keeps_dying()
    {
        int won = 0;
        for (int i = 0; i < 200; i++)
        {
            player.Clock.Turn(TimeSpan.FromHours(1));
            List<(int RaceId, NwDataStageData Stage)> stages = player.FindStages();
            (int raceId, NwDataStageData stage) = stages[i % 3 == 0 ? random.Next(stages.Count) : 0];

            Assert.True(player.Enter(raceId, stage));
            MayDie();
            int points = player.Ask(UserDataManager.GetEntryPoint);
            player.Run();
            int left = player.Ask(UserDataManager.GetEntryPoint);
            Assert.InRange(points - left, 0, stage.UseEntryPoint);

            // No turn has been stored yet, so the horses go back to the gates.
            if (MayDie())
                player.Run();
            Assert.Equal(left, player.Ask(UserDataManager.GetEntryPoint));

            if (!RunToGoal())
            {
                player.GiveUp();
                continue;
            }

            won++;
            player.Finish();
            if (MayDie())
            {
                // The answer was lost. Meanwhile the prizes have come home with the whole account; only their show is missing.
                string lost = Wire.Write(player.Report());
                player.Die();
                Assert.Equal(lost, Wire.Write(player.Report()));
            }
            else
            {
                player.Take(player.Report());
            }
        }

        player.CompareWithServer();
        Assert.InRange(won, 150, 199);
        Assert.InRange(player.Ask(UserDataManager.GetRank), 20, PlayerRank.Last);
    }

    private bool RunToGoal()
    {
        for (int steps = player.Plan.Steps.Length; steps > 0; steps--)
        {
            player.RunStep();
            MayDie();
            if (random.Next(8) > 0)
                continue;

            player.Fall();
            int shoes = player.Ask(UserDataManager.GetGoldHorseShoe);
            if (!player.PayForContinue())
                return false;

            // The team hasn't stood up when the game dies, and mustn't pay for that again.
            if (MayDie())
                Assert.True(player.PayForContinue());
            Assert.Equal(shoes - 1, player.Ask(UserDataManager.GetGoldHorseShoe));
            player.StandUp();
        }

        return true;
    }

    private bool MayDie()
    {
        if (random.Next(20) > 0)
            return false;
        player.Die();
        return true;
    }
}

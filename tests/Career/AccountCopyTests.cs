namespace Rosette.Tests;

public sealed class AccountCopyTests : IDisposable
{
    private readonly ConsolePlayer player = new();
    private readonly Random random = new(11);

    public void Dispose() => player.Dispose();

    [Fact]
    public void After_a_thousand_changes_the_game_still_knows_what_the_server_knows()
    {
        // A race is three: it is made, paid for, and ended.
        Action[] deeds = [Race, Race, ChangeTeam, () => player.BuyEntryPoints()];
        for (int i = 0; i < 500; i++)
        {
            player.Clock.Turn(TimeSpan.FromMinutes(random.Next(20)));
            deeds[random.Next(deeds.Length)]();
            if (i % 50 == 0)
                player.CompareWithServer();
        }

        player.CompareWithServer();

        void Race()
        {
            List<(int RaceId, NwDataStageData Stage)> stages = player.FindStages();
            (int raceId, NwDataStageData stage) = stages[random.Next(stages.Count)];
            if (!player.Enter(raceId, stage))
                return;

            player.Run();
            player.RunStep();
            if (random.Next(5) == 0)
            {
                player.GiveUp();
                return;
            }

            player.Finish();
            player.Take(player.Report());
        }

        void ChangeTeam()
        {
            long[] horses =
            [
                .. player.Ask(() =>
                    UserDataManager.GetHorseListWithoutPowerup().Where(horse => horse.Master.Cost < 5).Select(horse => horse.HorseId)),
            ];
            random.Shuffle(horses);
            player.ChangeTeam(random.Next(1, 6), [.. horses.Take(4), NwDataTeamDetail.EmptyPlace]);
        }
    }
}

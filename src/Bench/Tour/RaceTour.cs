/*
 * Supplies the player and the stops of the race tour, which run in order in one game. Each stop
 * wins one race, and the first of every five clears the player's stage records on the server
 * beforehand, so the same stages come round again.
 */
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>A player wins the first stages of the season again and again, so that late races can be compared with early ones.</summary>
internal static class RaceTour
{
    /// <summary>
    /// The growth row compares the medians of races 6 to 10 and 26 to 30, so both cover one full
    /// round of stages.
    /// </summary>
    public const int Races = 30, Stages = 5;

    private const int EntryPoints = 500;

    public static SamplePlayer Player { get; } = Samples.Newcomer.With(static (player, _) =>
    {
        player.EntryPoints.Points = EntryPoints;
        player.HorseBox = player.LeiBox = 10 * Races;
        foreach (NwDataUserHorse horse in player.Horses)
            horse.Level = horse.Master.MaxLevel;
    });

    public static (string Name, Func<Routine> Visit)[] Stops { get; } =
        [.. Enumerable.Range(0, Races).Select(static done => ($"race {done + 1}", new Func<Routine>(() => Race(done))))];

    private static async Routine Race(int done)
    {
        await Visitor.Reach<MainMenuLogic>();
        // True for done 0, 5, 10 and so on, before races 1, 6 and 11.
        if (done % Stages == 0)
            await ForgetVictories(SaveData.UserId);
        await Riding.WinNext(1);
    }

    private static async Routine ForgetVictories(int id)
    {
        await Routine.From(Task.Run(() => SampleServer.Shared.Edit(world =>
        {
            world.Edit(id)!.Stages.Clear();
            return id;
        })));
        await Visitor.GoTo(MenuType.HomeList);
    }
}

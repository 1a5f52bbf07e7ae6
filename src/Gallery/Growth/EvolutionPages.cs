/*
 * Shows the growth lists, effects and breakthrough screens for a veteran with two horses made
 * ready to grow. Pages that act on a list go through Opens, which waits for the list and then
 * takes the given steps one by one, much as a player would. The others let Breeder open a screen
 * directly, and Replay repeats the effects. Horses are looked up by name, so the names used here
 * have to exist in the master data.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class EvolutionPages
{
    private const string Branching = "Phoenix Oath";
    private const string Reborn = "Cayenne Count";
    /// <summary>
    /// The frame at which list pages are photographed. It has to leave time for the list to arrive
    /// and for the steps with their pauses, so a page with more steps may need a later one.
    /// </summary>
    private const int Arrived = 120;

    /// <summary>
    /// The two horses are prepared differently: one gets 24 for both speed and stamina plus, the
    /// other the highest exceed count.
    /// </summary>
    private static readonly SamplePlayer Breeder = Samples.Veteran
        .ReadyToGrow(Branching, static horse => horse.SpeedPlus = horse.StaminaPlus = 24)
        .ReadyToGrow(Reborn, static horse => horse.ExceedCount = NwDataUserHorse.MaxExceedCount);

    [Gallery("Growth/Evolution/All horses", Frames = [Arrived])]
    public static Node Overall() => Breeder.Opens<EvolutionMain>();

    [Gallery("Growth/Evolution/Evolutions", Frames = [Arrived])]
    public static Node Basic() => Opens<EvolutionMain>(Change);

    /// <summary>
    /// The steps build on each other: the first change leads from all horses to the evolutions, the
    /// second on to the reincarnations.
    /// </summary>
    [Gallery("Growth/Evolution/Reincarnations", Frames = [Arrived])]
    public static Node Reincarnations() => Opens<EvolutionMain>(Change, Change);

    [Gallery("Growth/Evolution/Routes", Frames = [Arrived])]
    public static Node Routes() => Opens<EvolutionMain>(static hub => hub.ShowRoutes(SampleRoutes.Horse(Reborn)));

    [Gallery("Growth/Evolution/Branches", Frames = [Arrived])]
    public static Node Branches() => Opens<EvolutionMain>(static hub => hub.ShowBranches(SampleRoutes.Horse(Branching)));

    [Gallery("Growth/Evolution/Confirm", Frames = [Arrived])]
    public static Node Confirm() => Opens<EvolutionMain>(static hub => hub.Confirm(Ultimate()));

    /// <summary>
    /// Breeder makes only Branching and Reborn ready, so this page asks for a horse that was not
    /// prepared.
    /// </summary>
    [Gallery("Growth/Evolution/Confirm with horses missing", Frames = [Arrived])]
    public static Node Missing() => Opens<EvolutionMain>(static hub =>
        hub.Confirm(GrowthRoute.Reincarnation(SampleRoutes.Horse("Rocket Parade"), 1)));

    /// <summary>
    /// Runs the routine that answers a tap on a horse, and so reaches the question that Routes and
    /// Branches pass by when they call their views directly.
    /// </summary>
    [Gallery("Growth/Evolution/Asked before the routes", Frames = [Arrived])]
    public static Node Asked() => Opens<EvolutionMain>(static hub => hub.Run(hub.TouchCallback(SampleRoutes.Horse(Branching))));

    [Gallery("Growth/Evolution/Lei box")]
    public static Node Leis() => Breeder.Opens<ReincarnationItemBox>();

    [Gallery("Growth/Evolution/Several materials")]
    public static Node SeveralMaterials() => Breeder.Opens(static () =>
    {
        // Three picks for five places, so that filled and free places are seen together. The
        // horse's id tells the picks apart.
        var picks = new Selection<NwDataUserHorse>(places: 5, static horse => horse.HorseId);
        foreach (NwDataUserHorse horse in UserDataManager.GetHorseListWithoutPowerup().Where(static horse => !horse.IsOrganized).Take(3))
            picks.Toggle(horse);
        var screen = new ReincarnationMultiSelect();
        screen.SetData(UserDataManager.CreateHorseDataFromCardId(CardOf("Rocket Parade")), picks);
        return screen;
    });

    [Gallery("Growth/Effect/Evolution", Frames = [120, 265, 345, 480])]
    public static Node Evolution() => Breeder.Opens(static () => new Replay(static () => new EvolutionEffect(Ultimate())));

    [Gallery("Growth/Effect/Reincarnation", Frames = [100, 155, 328, 342, 530])]
    public static Node Reincarnation() => Breeder.Opens(static () =>
        new Replay(static () => new ReincarnationEffect(GrowthRoute.Reincarnation(SampleRoutes.Horse(Reborn), 2))));

    [Gallery("Growth/Breakthrough/Packages", Frames = [Arrived])]
    public static Node Packages() =>
        Opens<BreakthroughSelectBonus>(static list => list.Run(BreakthroughSelectWindow.Ask(SampleRoutes.Horse(Reborn))));

    /// <summary>
    /// The request runs before the screen is made, so that the rewards are there to be listed.
    /// </summary>
    [Gallery("Growth/Breakthrough/Point rewards")]
    public static Node Rewards() => Breeder.Opens(
        static () => new BreakthroughPointBonusListMain(),
        before: static async () => await Requests.Insist(NetworkManager.GetCmd<NwCmdBreakthroughPointBonusList>().ExecCmd));

    private static GrowthRoute Ultimate() => GrowthRoute.Ultimate(SampleRoutes.Horse(Branching), 2);

    private static int CardOf(string name) => MasterDataManager.Instance.Horses.First(card => card.Name == name).HorseCardId;

    private static void Change(EvolutionMain hub) => hub.TouchChange();

    /// <summary>Opens a screen, and takes each step when the one before has come to rest.</summary>
    private static Scene Opens<T>(params Action<T>[] steps) where T : MenuBase, new() => Breeder.Opens(() =>
    {
        var screen = new T();
        screen.Run(GoOn());
        return screen;

        async Routine GoOn()
        {
            // The steps start only when a horse list is the current menu. T must therefore be such
            // a list or bring one up, or the wait goes on without end.
            await Routine.Until(static () => MenuBase.IsFinished && MenuBase.CurMenuBase is HorseListManageBase);
            foreach (Action<T> step in steps)
            {
                step(screen);
                // This tween changes nothing and only lets time pass, so that the next step
                // doesn't act on a screen still in motion.
                await screen.Tween(0.7f, static _ => { }).Done;
            }
        }
    });
}

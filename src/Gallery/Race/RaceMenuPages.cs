using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>The menus of a race, in races that the sample server knows: a continue is really paid.</summary>
public static class RaceMenuPages
{
    [Gallery("Race/Menus/Pause", Frames = [70, 100, 130])]
    public static Node Pause() => Paused();

    [Gallery("Race/Menus/Settings", Frames = [170])]
    public static Node Settings() => Paused("Settings");

    [Gallery("Race/Menus/Prizes", Frames = [170])]
    public static Node Prizes() => Paused("Prizes so far");

    [Gallery("Race/Menus/Give up", Frames = [170])]
    public static Node GiveUp() => Paused("Give up");

    [Gallery("Race/Menus/Continue", Frames = [420, 480, 540, 600, 660, 760])]
    public static Node Continue() => Lost(Samples.Veteran, SpecialTermsIdType.Normal, "Continue");

    [Gallery("Race/Menus/No horse shoe", Frames = [660])]
    public static Node NoHorseShoe() => Lost(Samples.Veteran.With((player, _) => player.GoldHorseShoes = 0), SpecialTermsIdType.Normal);

    [Gallery("Race/Menus/No continue", Frames = [660])]
    public static Node NoContinue() => Lost(Samples.Veteran, SpecialTermsIdType.NoContinue);

    [Gallery("Race/Menus/Leaving an unanswered continue", Frames = [60])]
    public static Node Unanswered() => Samples.Veteran.Opens(() =>
    {
        GameLogic screen = RaceScenes.FourRivals().InBattle();
        screen.Add(new Curtain(Colors.Veil) { Z = RaceDepths.Menus });
        screen.Run(new PuzzleGiveup(isRetry: true, isOrdered: true).Show());
        return screen;
    });

    [Gallery("Race/Menus/Short screen", Frames = [420, 660], IsShort = true)]
    public static Node ShortScreen() => Lost(Samples.Veteran, SpecialTermsIdType.Normal);

    private static Scene Paused(params string[] taps) =>
        Samples.Veteran.Opens(() => Tapping(InBattle(SpecialTermsIdType.Normal), ["button-pause", .. taps]), Enter);

    private static Scene Lost(SamplePlayer player, SpecialTermsIdType terms, params string[] taps) =>
        player.Opens(() => Tapping(InBattle(terms).Ridden(turns: 1, way: [new(0, 0), new(1, 0)]), taps), Enter);

    private static async Routine Enter()
    {
        await RaceScenes.EnterHopelessRace();
        await NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(isResume: false).Make(AssertManager.AskToTryAgain);
    }

    private static GameLogic InBattle(SpecialTermsIdType terms)
    {
        RaceData.SpecialTermsId = terms;
        SaveData.HasHeardOfRoutes = true;
        Race race = ((GameLogic)RaceLoader.Open()).Race;
        race.Play(new Move.StartGame());
        return new(race);
    }

    /// <summary>Taps the buttons with these captions or pictures, each when it has been there for a moment.</summary>
    private static GameLogic Tapping(GameLogic screen, string[] taps)
    {
        screen.Run(Tap());
        return screen;

        async Routine Tap()
        {
            foreach (string name in taps)
            {
                Button? Find() => App.Current.Root.Find<Button>(one => one.Enabled && (one.Caption?.Text ?? one.Look) == name);
                await Routine.Until(() => Find() != null);
                await new Wait(0.8f);
                Find()?.Tap();
            }
        }
    }
}

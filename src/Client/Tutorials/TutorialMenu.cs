using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Startup;

namespace Rosette.Client.Tutorials;

/// <summary>Where the stable's old mare talks to a new player: before each guided race, and after the last.</summary>
[TopMenu(MenuType.Tutorial)]
public sealed class TutorialMenu : MenuBase, IHoldsInvitations
{
    private const float MusicFadeTime = 1.8f;
    private const float RaceFadeTime = 1.5f;

    private readonly TutorialHost host = new();

    public TutorialMenu() => Add(host, new LayoutAdjuster(() => host.StandAboveWords(Area)));

    public override void In()
    {
        TutorialManager.StartTutorial();
        MultiLobbyStatus.MultiType = MultiType.Single;
        BackGroundManager.Change(BackGroundType.Home);
        base.In();
        MainMenuLogic.Instance!.LockFooterHeader();
        TitleBoardManager.Instance.SetTitleText(nameof(TutorialMenu));
        MainMenuLogic.Instance.SetInfoText($"Tutorial{TutorialManager.CurPhase}");
        Run(PlayPhase());
    }

    private static async Routine PlayPhase()
    {
        await Until(static () => IsFinished);
        switch (TutorialManager.CurPhase)
        {
            case TutorialPhase.Phase1 or TutorialPhase.Phase2 when TutorialManager.InTutorialFromHelp():
                await GoRace();
                break;
            case TutorialPhase.Phase1:
                await (await WantsTutorial() ? PlayPhase1() : TutorialSkip());
                break;
            case TutorialPhase.Phase2:
                await Say(messages: 2);
                MainMenuLogic.TouchRace();
                break;
            case TutorialPhase.Phase3:
                await Say(messages: 3);
                await EndTutorial();
                break;
        }
    }

    private static async Routine<bool> WantsTutorial() =>
        await TutorialWindow.Say(TextManager.GetText("TutorialSkip", TextType.TutorialMenu), "TutorialSkip") == 0;

    private static async Routine Say(int messages)
    {
        for (int i = 0; i < messages; i++)
            await TutorialManager.ShowMenuMessage();
    }

    private static async Routine PlayPhase1()
    {
        await Say(messages: 2);
        await GoRace();
    }

    private static async Routine GoRace()
    {
        await EnterRace();
        SoundManager.StopBgm(MusicFadeTime);
        await App.Current.FadeTo(RaceLoader.Open, RaceFadeTime);
    }

    /// <summary>Enters the race of this phase without the race menu. All replies are canned.</summary>
    public static async Routine EnterRace()
    {
        var races = NetworkManager.GetCmd<NwCmdRaceFriendList>();
        await races.ExecCmd(isMulti: false);
        NwDataRaceData race = races.GetData().NormalRaceList[0];
        StageEntry entry = StageEntry.Choose(race, race.StageList[0], RaceType.Normal);
        if (TutorialManager.CurPhase == TutorialPhase.Phase2)
        {
            var helpers = NetworkManager.GetCmd<NwCmdHelperList>();
            await helpers.ExecCmd(race.Id);
            StageEntry.TakeHelper(helpers.GetData().HelperList[0]);
        }

        await entry.Enter();
        RaceData.IsSetRaceData = false;
    }

    /// <summary>The load chain tells the server, and downloads what a player beyond the tutorial needs.</summary>
    private static async Routine TutorialSkip()
    {
        TutorialManager.CurPhase = TutorialPhase.End;
        await GameController.LoadDatas();
        await App.Current.FadeTo(static () => new MainMenuLogic { From = Color.Black }, MainMenuLogic.FadeTime);
    }

    /// <summary>The phase ends only when the server knows, which then gives the account what the races have shown.</summary>
    private static async Routine EndTutorial()
    {
        // The server hears of an invitation while the player is still a newcomer.
        await InviteEvent.SendAhead();
        LoadingManager.Play(isBlackBoard: true);
        await Requests.Insist(static () => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
        TutorialManager.CurPhase = TutorialPhase.End;
        await GameController.LoadTexture();
        await GameController.Login();
        LoadingManager.Pause();

        // The home is reached also without its news: there is nothing left to do here.
        await MainMenuLogic.ReloadForHome();
        MainMenuLogic.Instance!.UnlockFooterHeader();
        MainMenuLogic.TouchHome(isConnect: false);
    }
}

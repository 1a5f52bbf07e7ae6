using Rosette.Client.Menus;

namespace Rosette.Client.Startup;

/// <summary>The registration scene: name, starter team and confirmation, as three pages that slide sideways.</summary>
public sealed class RegisterMain : Scene
{
    private const float PageWidth = 400;

    private readonly Label titleText;
    private readonly InfoBar infoText;
    private readonly Button backBtn;
    private readonly Node pages;
    private readonly InputNameWindow nameWindow;
    private readonly RegisterConfirm confirm;
    private readonly StarterSet[] sets = StarterSet.All();
    private StarterSet chosen;

    public RegisterMain()
    {
        chosen = sets[0];
        float bottom = -App.Current.Height;
        Add(
            new Sprite("ground-course") { Anchor = Anchor.TopLeft },
            new TallPage
            {
                (pages = new Node
                {
                    (nameWindow = new InputNameWindow { Decided = StartSelectHorse }),
                    new TitleHorse(1) { At = new(160, -451) },
                    new RegisterSelectHorse(sets, StartConfirmHorse) { X = PageWidth },
                    (confirm = new RegisterConfirm(() => Run(TouchConfirm()), StartSelectHorse) { X = 2 * PageWidth }),
                }),
            },
            new Sprite("header") { Anchor = Anchor.TopLeft },
            titleText = new Label(Styles.Large.OnCloth()) { At = new(160, -24) },
            backBtn = new Button { At = new(24, -25), Look = "button-back" },
            new Sprite("white") { Anchor = Anchor.BottomLeft, Y = bottom, Size = new(320, 20), Color = Colors.NightDeep },
            infoText = new InfoBar { Y = bottom + 10 });
        StartDecideName();
    }

    protected override void Start()
    {
        FadeControl.FadeStart(FadeType.In, Color.Black, 0.2f);
        SoundManager.PlayBgm(BgmType.Menu);
    }

    private void StartDecideName() => ShowPage(0, "inputName", back: null);

    private void StartSelectHorse() => ShowPage(1, "selectHorse", StartDecideName);

    private void StartConfirmHorse(int index)
    {
        chosen = sets[index];
        confirm.SetDatas(chosen);
        ShowPage(2, "selectHorse", StartSelectHorse);
    }

    private void ShowPage(int page, string texts, Action? back)
    {
        App.Current.Keyboard.Focus = null;
        titleText.Text = TextManager.GetText($"register/{texts}/title");
        infoText.Text = TextManager.GetText($"register/{texts}/infoBar");
        backBtn.Active = back != null;
        backBtn.Tapped = back;
        Run(Slide(new(-page * PageWidth, 0)));
    }

    private async Routine Slide(Vector2 to)
    {
        using IDisposable inputLock = App.Current.InputLock.Hold("page");
        await pages.MoveTo(to, 0.4f).Done;
        if (to == default)
            nameWindow.TakeFocus();
    }

    private async Routine TouchConfirm()
    {
        var regist = NetworkManager.GetCmd<NwCmdRegistUser>();
        if (await Requests.Insist(() => regist.ExecCmd(nameWindow.Text, chosen.HorseCardIds)) != NetworkError.NoError)
        {
            StartDecideName();
            return;
        }

        NwConfig.SetHost(SaveData.UserId);
        await GameController.Login();

        // The first race is next, and it is run alone.
        RaceData.RaceId = -1;
        RaceData.StageId = 1;
        RaceData.IsMultiplay = false;
        TutorialManager.StartTutorial(TutorialPhase.Phase1);
        SoundManager.PlayJingle(SeType.JingleGetItem);
        await App.Current.FadeTo(static () => new MainMenuLogic(), 0.4f, Color.White);
    }
}

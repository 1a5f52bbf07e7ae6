using Rosette.Client.Menus;
using Rosette.Client.Transfer;

namespace Rosette.Client.Startup;

/// <summary>
/// The title scene. One tap loads the game and leads to an interrupted race or to the menus. A player without an account on this
/// machine registers or transfers one here.
/// </summary>
public sealed class TitleLogic : Scene
{
    private readonly TitleOpening opening;
    private readonly Button startPanel;
    private readonly Sprite tapToStart;
    private readonly Node accountPanel;
    private readonly TitleEdge edge;
    private bool isInHurry;
    private bool isLeaving;

    public TitleLogic()
    {
        float bottom = -App.Current.Height;
        Add(
            opening = new TitleOpening(),
            startPanel = new Button
            {
                Anchor = Anchor.TopLeft,
                Size = new(App.Width, -bottom),
                Silent = true,
                Tapped = Hurry,
            },
            tapToStart = new Sprite("title-tap") { At = new(160, bottom + 44), Active = false },
            accountPanel = new Node
            {
                new Button("title/newStable") { At = new(160, bottom + 82), Size = new(210, 44), Tapped = () => Run(TouchStart()) },
                new Button("title/bringStable", "button-cream")
                {
                    At = new(160, bottom + 37),
                    Size = new(160, 30),
                    Tapped = () => Run(TouchAccount()),
                },
            },
            edge = new TitleEdge { Active = false });
        accountPanel.Active = false;
    }

    protected override void Start()
    {
        TutorialManager.InitTutorialFromHelpInformation();
        GlobalConfig.StartDateTime = TimeManager.Now.ToString("yyyyMMddHHmmss");
        SoundManager.PlayBgm(BgmType.Opening, isLoop: false, fadeTime: 0);
        FadeControl.FadeStart(FadeType.In, Color.Black, 0.2f);
        WarmUp.Begin();
        Run(Open());
        Run(IdentifyServer());
    }

    protected override void Update()
    {
        tapToStart.Zoom = 1 + 0.035f * MathF.Sin((float)App.Current.Clock.Time * 4);
        if (!SchemeEvent.Instance.IsExistSchemeCode || isLeaving || CommonWindow.IsActive)
            return;

        // An invitation starts the game without a tap.
        if (SaveData.HasAccount && SchemeEvent.IsRegisterDoneAndExistUserData)
        {
            if (tapToStart.Active)
                Run(TapToStart());
            else
                Hurry();
        }
    }

    private async Routine Open()
    {
        await opening.Show();
        CheckAccount();
        if (isInHurry && startPanel.Active)
            await TapToStart();

        // The opening has its own music; the title theme follows it.
        await Until(static () => !SoundManager.IsPlayingBgm());
        await Seconds(1);
        SoundManager.PlayBgm(BgmType.Title);
    }

    /// <summary>Until the server has named its database, the title shows the account of the one that was used last.</summary>
    private async Routine IdentifyServer()
    {
        bool hadAccount = SaveData.HasAccount;
        await NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd(CallKind.Silent);
        edge.ShowPlayerCode();
        SchemeEvent.Instance.AssignmentFromSchemeToLocalcode();
        if (edge.Active && !isLeaving && SaveData.HasAccount != hadAccount)
            CheckAccount();
    }

    // A tap during the opening skips it and starts the game.
    private void Hurry()
    {
        isInHurry = true;
        opening.Skip();
    }

    /// <summary>Shows "tap to start", or the buttons for a new or transferred account.</summary>
    private void CheckAccount()
    {
        edge.ShowPlayerCode();
        startPanel.Active = tapToStart.Active = SaveData.HasAccount;
        accountPanel.Active = !SaveData.HasAccount;
        edge.Active = true;
        foreach (Node part in new Node[] { tapToStart, accountPanel, edge })
        {
            part.Alpha = 0;
            part.FadeTo(1, 0.25f, Ease.QuadOut);
        }

        startPanel.SetCallbackWithSound(() => Run(TapToStart()), SeType.ButtonTap);
    }

    private async Routine TouchStart()
    {
        // New credentials replace the rejected ones for good: ask first.
        if (SaveData.UserId == -1 || await CommonWindow.Ask("NewStable") == 0)
            await TapToStart();
    }

    private async Routine TapToStart()
    {
        isLeaving = true;
        startPanel.Active = false;
        foreach (Node part in new Node[] { tapToStart, accountPanel, edge })
        {
            part.StopTweens();
            part.FadeTo(0, 0.15f, Ease.QuadOut).Ended = () => part.Active = false;
        }

        MainMenuLogic.IsExecLogin = true;
        await GameController.LoadDatas();
        SchemeEvent.Instance.AtLogin = SchemeEvent.Instance.Pending;
        await InterruptedRace.Offer();
        await App.Current.FadeTo(static () => new MainMenuLogic { From = Color.Black }, 0.4f);
    }

    private async Routine TouchAccount()
    {
        await PublicPage.WaitForServer();
        if (!await AccountTransferAction.Transfer(this))
            return;

        await CommonWindow.Ask("AccountTransferSuccess");
        await App.Current.ReturnTitle();
    }
}

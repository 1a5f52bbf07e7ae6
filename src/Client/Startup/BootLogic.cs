namespace Rosette.Client.Startup;

/// <summary>The first scene of a new installation: the terms and the privacy policy. The player must accept both, once.</summary>
public sealed class BootLogic : Scene
{
    private const float FadeTime = 0.2f;

    private readonly Node window = new() { At = new(160, -App.Current.Height / 2 - 4) };
    private readonly Sprite rosette;
    private readonly Button okBtn;
    private readonly Button noBtn;

    public BootLogic()
    {
        float bottom = -App.Current.Height;
        Add(
            new Sprite("title-ground") { At = new(App.Width / 2, -App.Current.Height / 2) },
            rosette = new Sprite("title-rosette") { At = new(160, -78) },
            window,
            okBtn = new Button("boot/agree", "button-turf") { At = new(160, bottom + 95), Size = new(220, 48) },
            noBtn = new Button("boot/disagree", "button-cream") { At = new(160, bottom + 46), Size = new(130, 34) });
        (okBtn.Active, noBtn.Active) = (false, false);
    }

    /// <summary>The game's first scene: this one if there is anything to ask, otherwise the title.</summary>
    public static Scene First() =>
        !SaveData.IsAccountReadable || TutorialManager.CheckTutorialPhase(TutorialPhase.Boot) || TutorialManager.NeedsShowingPrivacyPolicy()
            ? new BootLogic()
            : App.Current.Title();

    protected override void Start()
    {
        FadeControl.FadeStart(FadeType.In, Color.Black, FadeTime);
        Run(Ask());
    }

    protected override void Update() => rosette.Angle = 4 * MathF.Sin((float)App.Current.Clock.Time * 1.7f);

    private async Routine Ask()
    {
        if (!SaveData.IsAccountReadable && !await LostSettings.FindStable())
        {
            string detail = TextManager.Format("AccountUnreadable/detail", TextType.CommonWindow, App.Current.Storage.Folder);
            if (await CommonWindow.Ask("AccountUnreadable", detail) != 0)
            {
                App.Current.Quit();
                return;
            }

            App.Current.Preferences.BeginAnew();
            SaveData.UserId = -1;
        }

        SoundManager.PlayBgm(BgmType.Title);
        while (true)
        {
            bool isNew = TutorialManager.CheckTutorialPhase(TutorialPhase.Boot);
            if (isNew)
                await AskForTerms();
            if (!TutorialManager.NeedsShowingPrivacyPolicy() || await TutorialManager.OpenPrivacyPolicyConfirmWindow())
                break;

            // Declining the privacy policy also withdraws the acceptance of the terms.
            if (isNew)
                TutorialManager.CurPhase = TutorialPhase.Boot;
            await CommonWindow.Ask("PrivacyPolicyNo");
        }

        SoundManager.StopBgm(FadeTime);
        await App.Current.FadeTo(App.Current.Title, FadeTime);
    }

    private async Routine AskForTerms()
    {
        bool agreed = false;
        okBtn.Tapped = () => agreed = true;
        noBtn.Tapped = ShowRefusal;
        (okBtn.Active, noBtn.Active) = (true, true);
        ShowTerms();
        await Until(() => agreed);

        (okBtn.Active, noBtn.Active) = (false, false);
        await window.FadeTo(0, 0.12f, Ease.QuadOut).Done;
        window.Clear();
        TutorialManager.CurPhase = TutorialPhase.Register;
    }

    private void ShowTerms()
    {
        (okBtn.Enabled, noBtn.Enabled) = (true, true);
        Show("PolicyConfirm", () => Run(PublicPage.Open(static () => GlobalConfig.PolicyUrl)));
    }

    private void ShowRefusal()
    {
        (okBtn.Enabled, noBtn.Enabled) = (false, false);
        Show("PolicyNo", ShowTerms);
    }

    private void Show(string format, Action tapped)
    {
        window.Clear();
        window.Add(new WindowPanel(format) { Chosen = _ => tapped() });
        window.Alpha = 1;
        window.Zoom = 0.92f;
        window.ScaleTo(1, 0.25f, Ease.BackOut);
    }
}

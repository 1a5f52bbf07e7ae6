/*
 * Shows the player's team and figures, and leads to the next race or to the linking of the
 * account. The constructor reads the figures once; Start puts the horses on the stage and, if a
 * race result is still owed, sends it. StartRace also turns to ShowResult when a result is owed.
 * ShowResult reports the race and then opens a new door, which reads the changed figures.
 */
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Startup;
using Rosette.Client.Transfer;

namespace Rosette.Client.Home;

/// <summary>Where the player arrives: the team with its figures, and the way to the next race.</summary>
public sealed class StableDoor : Scene
{
    private readonly TeamStage stage;

    public StableDoor() => Add(
        new Sprite("ground-course") { Anchor = Anchor.TopLeft },
        new TallPage
        {
            (stage = new TeamStage { At = new(160, -246) }),
            new Button("door/link", "button-cream") { At = new(76, -508), Size = new(116, 42), Tapped = () => Run(Link()) },
            new Button("door/race", "button-turf") { At = new(222, -508), Size = new(160, 50), Tapped = () => Run(StartRace()) },
        },
        new Sprite("header") { Anchor = Anchor.TopLeft },
        new Sprite("rank-plate/0") { At = new(28, -27) },
        new Label($"{UserDataManager.GetRank()}", Styles.Name.OnCloth()) { At = new(28, -25) },
        new Label(UserDataManager.GetNickname(), Styles.Name.OnCloth()) { At = new(56, -24), Anchor = Anchor.Left },
        new Sprite("shoe-gold") { At = new(182, -24), Size = new(20, 20) },
        Amount(UserDataManager.GetGoldHorseShoe(), 196),
        new Sprite("coin") { At = new(244, -24), Size = new(20, 20) },
        Amount(UserDataManager.GetMoney(), 258));

    /// <summary>The colour out of which it appears.</summary>
    public Color From { get; init; } = Color.Black;

    protected override void Start()
    {
        // OfType drops null entries, so empty places in the team do not reach the stage.
        stage.Show([.. UserDataManager.GetUseTeamHorses().OfType<NwDataUserHorse>()]);
        FadeControl.FadeStart(FadeType.In, From, 0.4f);
        SoundManager.PlayBgm(BgmType.Menu);
        if (RaceReport.IsOwed)
            Run(ShowResult());
    }

    /// <summary>
    /// N0 groups the digits and leaves out decimals: 12345 becomes 12,345 where the culture groups
    /// by commas.
    /// </summary>
    private static Label Amount(long amount, float x) =>
        new($"{amount:N0}", Styles.Value.OnCloth()) { At = new(x, -24), Anchor = Anchor.Left, MaxWidth = 56 };

    private static async Routine StartRace()
    {
        // A new race would take the place of one whose result has not got through.
        if (RaceReport.IsOwed)
        {
            // The tap is spent on the result; whether or not that gets through, the race needs
            // another tap.
            await ShowResult();
            return;
        }

        // In the tutorial's phases the server only rehearses a race: it would neither pay nor be resumed.
        if (TutorialManager.CurPhase != TutorialPhase.End)
        {
            // Set before the login, so that the login already runs with the tutorial ended. Later
            // races skip this step.
            TutorialManager.CurPhase = TutorialPhase.End;
            await GameController.Login();
        }

        // The music and the scene are left alone until the entry has succeeded, so after a refusal
        // the door is as it was.
        if (!await StageEntry.EnterNext())
            return;

        SoundManager.StopBgm(0.4f);
        await App.Current.FadeTo(RaceLoader.Open, 0.4f);
    }

    private static async Routine ShowResult()
    {
        // Places count from 0, so 0 has won. The word serves both as the window's name and as the
        // start of the text key, as in "RaceWon/detail".
        string format = RaceData.MyOrder == 0 ? "RaceWon" : "RaceLost";
        // Without a result no window opens and the present scene stays.
        if (await RaceReport.Send() is not { } result)
            return;

        await CommonWindow.Ask(format, TextManager.Format($"{format}/detail", TextType.CommonWindow, result.GetMoney, result.GetExp));
        await App.Current.FadeTo(static () => new StableDoor(), 0.2f);
    }

    private async Routine Link()
    {
        if (await AccountTransferAction.Link(this))
            await CommonWindow.Ask("AccountLinkSuccess");
    }
}

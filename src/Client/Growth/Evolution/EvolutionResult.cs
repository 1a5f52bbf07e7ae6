using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Growth;

/// <summary>What an evolution or a reincarnation has brought: the horse, and perhaps a title.</summary>
public sealed record GrowthOutcome(NwDataUserHorse Horse, int PlateNo, string Title);

/// <summary>
/// The end of an evolution or a reincarnation: the detail of the new horse, a title that it has earned, and the offer to enhance
/// it at once. The horse itself stands behind these windows.
/// </summary>
public sealed class EvolutionResult : MenuBase, IHoldsInvitations
{
    private const int Enhance = 0;
    private const float PodiumRoom = 16;
    private static readonly Vector2 QuestionSize = new(298, 150);

    private readonly Node stage = new() { X = 160 };
    private readonly HorseEffect aura = new();
    private readonly HorseFigureSprite figure = new();
    private GrowthOutcome outcome = null!;
    private bool followsShow;
    private Routine? telling;

    public EvolutionResult()
    {
        AnimType = MenuAnimType.ScrollListHigh;
        stage.Add(new Rays(diameter: 400), HorseFigureSprite.Podium(), aura, figure);
        Add(stage);
    }

    protected override TitleBar Bar => new(TitleBoardType.Normal);

    /// <param name="followsShow">The screen comes in behind the white into which the show has faded.</param>
    public void SetData(GrowthOutcome outcome, bool followsShow) => (this.outcome, this.followsShow) = (outcome, followsShow);

    public override void In()
    {
        float room = Area.Height - QuestionSize.Y;
        stage.Y = Area.Top - room / 2 + PodiumRoom / 2;
        stage.Zoom = MathF.Min(1.2f, (room - PodiumRoom) / figure.Height);
        aura.ChangeEffect(outcome.Horse.Master);
        figure.SetData(outcome.Horse.Master);
        MainMenuLogic.Instance!.LockFooterHeader();
        base.In();
        telling = Run(Tell());
    }

    public override void Out()
    {
        telling?.Stop();
        MainMenuLogic.Instance!.UnlockFooterHeader();
        base.Out();
    }

    private async Routine Tell()
    {
        bool isLesson = TutorialManager.IsExecutingTutorialType();
        NwDataUserHorse horse = UserDataManager.GetHorse(outcome.Horse.HorseId) ?? outcome.Horse;
        await (followsShow ? MenuHorseDetail.ShowOutOfWhite(horse) : MenuHorseDetail.Show(horse));
        if (isLesson || !await TitleWindow.Show(outcome.PlateNo, outcome.Title))
            return;

        string question = TextManager.Format("EvolutionToEnhance/detail", TextType.CommonWindow, horse.Master.Name, horse.Level);
        var at = new Vector2(Area.Middle.X, Area.Bottom + QuestionSize.Y / 2);
        int answer = await CommonWindow.Ask("EvolutionToEnhance", question, QuestionSize, at);

        telling = null;
        if (answer == Enhance)
            GrowthJump.To(FarmPhase.Enhance, horse);
        else
            Above<EvolutionMain>()!.ShowList();
    }
}

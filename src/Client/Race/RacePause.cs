namespace Rosette.Client.Racing;

/// <summary>The pause button and what it leads to. It is live while the race rests for the player, and never in the tutorial.</summary>
internal sealed class RacePause : Button
{
    // The picture is smaller than a finger needs.
    private static readonly Vector2 TouchSize = new(40, 36);

    private readonly Race race;
    private readonly RaceHud hud;
    private readonly IRaceCourse course;
    private readonly PlayerInput input;

    public RacePause(Race race, RaceHud hud, IRaceCourse course, PlayerInput input)
    {
        this.race = race;
        this.hud = hud;
        this.course = course;
        this.input = input;

        At = RaceLayout.Current.Pause;
        Zoom = RaceLayout.Current.PauseZoom;
        Z = RaceDepths.Deck;
        Size = new(26, 28);
        Look = "button-pause";
        Active = TutorialManager.CurPhase == TutorialPhase.End;
        Tapped = () => input.Offer(PauseGame);
    }

    public override bool Covers(Vector2 point) => Anchor.Place(TouchSize).Contains(FromStage(point));

    protected override void Update()
    {
        Enabled = input.TakesMenus;
        Alpha = hud.CountersAlpha;
    }

    private async Routine<Move?> PauseGame()
    {
        var menu = new PuzzleMenu(race, hud);
        hud.Add(menu);
        if (await menu.Show())
        {
            input.Commit();
            await RaceExit.GiveUp(course, isLost: false);
        }

        return null;
    }
}

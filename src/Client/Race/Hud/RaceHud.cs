using Rosette.Client.Menus;
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// All of the race screen but the course. Counters and the rivals' gauges hang from the top edge; team, stamina and board
/// stand on the bottom edge, so that the height of the screen decides only how much of the course is seen.
/// </summary>
public sealed class RaceHud : Node
{
    private const float Middle = App.Width / 2;
    private const float BoardHeight = Rules.Board.Height * Piece.Side;
    private const float BandHeight = 91;
    private const float TallestWords = 160;

    private readonly RaceLayout layout = RaceLayout.Current;
    private readonly Sprite hurt;
    private ElementDiagram? diagram;
    private bool isElementReverse;

    public RaceHud(IRaceCourse course, RaceSnapshot first, RaceGroundID ground)
    {
        float boardTop = BoardHeight - App.Current.Height;
        float boardMiddle = boardTop - BoardHeight / 2;
        CourseBottom = boardTop + BandHeight;
        Add(
            hurt = new Sprite("hurt") { Anchor = Anchor.TopLeft, Z = RaceDepths.Gauges, Size = new(2 * Middle, -CourseBottom), Alpha = 0 },
            Enemies = new EnemyGauges(course) { Z = RaceDepths.Gauges },
            Treasures = new GameTreasures { Y = layout.CountersY, Z = RaceDepths.Deck },
            Limit = new LimitCounter { Y = layout.CountersY, Z = RaceDepths.Deck },
            new Sprite("team-band") { Y = CourseBottom, Z = RaceDepths.Deck + 1, Anchor = Anchor.TopLeft, Touchable = true },
            Board = new PuzzleLogic(ground) { At = new(6, boardTop), Z = RaceDepths.Deck, PieceType = SaveData.BlockId },
            Team = new TeamPanels(first.Horses) { At = new(Middle, CourseBottom - 32), Z = RaceDepths.Deck },
            Stamina = new PlayerStaminaGage { Y = CourseBottom - 79, Z = RaceDepths.Veil - 1 },
            Veil = new GreyPanelEffect { At = new(Middle, boardMiddle), Z = RaceDepths.Veil, Size = new(2 * Middle, BoardHeight) },
            Bonus = new AllClearWaiting { At = new(layout.BonusX, LedgeY + 12), Z = RaceDepths.Deck },
            TeamIcons = new PuzzleSkillBoard(layout.IconsPerLine, lines: 2, direction: new(-1, 1))
            {
                Y = LedgeY + layout.IconZoom * PuzzleSkillIcon.Side / 2,
                Z = RaceDepths.Deck,
                Zoom = layout.IconZoom,
            },
            Ticker = new BroadCast { At = new(Middle, boardMiddle + 30), Z = RaceDepths.Bands },
            SkillBand = new BroadCastSkill { At = new(Middle, boardTop - 46), Z = RaceDepths.Bands },
            Effects = new PuzzleEffect { Z = RaceDepths.Effects });

        Board.Init(first.Blocks);
        Board.Add(Route = new RouteView(Board) { Z = -5 });
        Treasures.SetData(first.Treasures.Money, first.Treasures.Capsules.Sum());
        RepaintDiagram();
    }

    /// <summary>The lower edge of the course.</summary>
    public float CourseBottom { get; }

    /// <summary>The foot of what stands at that edge.</summary>
    public float LedgeY => CourseBottom + layout.Ledge;

    /// <summary>The middle of the board on the screen.</summary>
    public Vector2 BoardMiddle => Veil.StageAt;

    public EnemyGauges Enemies { get; }
    public GameTreasures Treasures { get; }
    public LimitCounter Limit { get; }
    public TeamPanels Team { get; }
    public PlayerStaminaGage Stamina { get; }
    public PuzzleLogic Board { get; }
    public RouteView Route { get; }
    public PuzzleSkillBoard TeamIcons { get; }
    public GreyPanelEffect Veil { get; }
    public AllClearWaiting Bonus { get; }
    public BroadCast Ticker { get; }
    public BroadCastSkill SkillBand { get; }
    public PuzzleEffect Effects { get; }

    /// <summary>The race has a limit of turns, which the snapshots count down.</summary>
    public bool CountsTurns { get; init; }

    /// <summary>Counters and buttons make way for the gate and for the winning run. In the gate a limit stays.</summary>
    public float CountersAlpha { get; set; } = 1;

    public void FadeCounters(float alpha, float seconds)
    {
        float from = CountersAlpha;
        Tween(seconds, share => CountersAlpha = float.Lerp(from, alpha, share), Ease.CubicIn);
    }

    /// <summary>Moves team, stamina and rivals from what they show to the snapshot. Prizes count when their flights end.</summary>
    public void Show(RaceSnapshot now)
    {
        Team.Show(now.Horses);
        TeamIcons.Show(now.Phase == GamePhase.Goal ? [] : now.TeamIcons);
        Stamina.Show(now.Stamina);
        Enemies.Show(now.Enemies, now.Target);
        isElementReverse = now.IsElementReverse;
        diagram?.IsReverse = isElementReverse;
        if (now.Phase is GamePhase.Goal or GamePhase.Lose)
            Bonus.Hide();
        else
            Bonus.Show(now.IsBonusWaiting);
        if (CountsTurns)
            Limit.SetTurns(Math.Max(0, now.RestTurns));
    }

    /// <summary>Shows the element diagram if the player wants it.</summary>
    public void RepaintDiagram()
    {
        HideDiagram();
        if (SaveData.ElementFlag)
            Add(diagram = new ElementDiagram(SaveData.BlockId) { Z = RaceDepths.Gauges, IsReverse = isElementReverse });
    }

    public void HideDiagram()
    {
        diagram?.Destroy();
        diagram = null;
    }

    /// <summary>The old mare shows the player something new on this screen. The next touch ends it.</summary>
    /// <param name="angle">Of the arrow, as in <see cref="TutorialPointer.ShowArrow"/>.</param>
    /// <inheritdoc cref="TutorialWindow.Mention" path="/returns"/>
    public async Routine<bool> Introduce(Node thing, string words, float angle = 0)
    {
        // Where there is no room for the words above it, they lie on the board.
        float arrowRoom = angle == 0 ? TutorialPointer.ArrowRoom : 0;
        float edge = TutorialPointer.PlaceOf(thing).Top + arrowRoom + 6;
        bool hasRoom = layout.HasRoomForWords && edge + TallestWords <= 0;
        float floor = hasRoom ? App.Current.Height + edge : 0;
        var pointer = new TutorialPointer();
        Add(pointer);

        // An arrow beside these would lie on the jockeys.
        if (thing is EnemyGauge or PuzzleSkillIcon)
            pointer.ShowCircle(thing);
        else
            pointer.ShowArrow(thing, angle);
        bool isSeen = await TutorialWindow.Mention(words, floor);
        pointer.Destroy();
        return isSeen;
    }

    /// <summary>A sign tells for a moment that the leader's skill has acted.</summary>
    public void CreditLeader()
    {
        Effects.Find<LeaderSkillSign>()?.Destroy();
        Effects.Add(new LeaderSkillSign { At = new(Middle, CourseBottom + layout.LeaderSignY) });
    }

    /// <summary>The edges of the course flush for a moment: red when the team is hit.</summary>
    public void Flush(Color color)
    {
        hurt.Color = color;
        hurt.Alpha = 0.9f;
        hurt.StopTweens();
        hurt.FadeTo(0, 0.5f, Ease.QuadIn);
    }

    protected override void LateUpdate()
    {
        Treasures.Alpha = CountersAlpha;
        diagram?.Alpha = CountersAlpha;

        // The diagram stands among the counters, where it hides no horse. Beside a limit all of them draw together.
        bool isFull = Limit.Active && diagram != null;
        Treasures.IsNarrow = Limit.IsNarrow = isFull;
        Limit.X = Treasures.End;
        diagram?.Zoom = isFull ? 0.78f : 1;
        diagram?.Height = Limit.Height / diagram.Zoom;
        diagram?.At = new(isFull ? Limit.X + Limit.Width + GameTreasures.Gap : Limit.X, Limit.Y);
    }
}

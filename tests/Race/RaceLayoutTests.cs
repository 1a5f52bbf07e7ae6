using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class RaceLayoutTests : IDisposable
{
    /// <summary>Boxes may overlap so far: pictures have soft edges and round corners.</summary>
    private const float Margin = 2;

    private const int Boss = 0;

    private readonly TestGame game = TestGame.Start(Samples.Newcomer);

    public static MatrixTheoryData<LayoutAdjuster.ScreenType, RaceTurnDir, int> Fields =>
        new(
            [LayoutAdjuster.ScreenType.Screen_16_9, LayoutAdjuster.ScreenType.Screen_4_3],
            Enum.GetValues<RaceTurnDir>(),
            [Boss, 1, 2, 3, 4]);

    public void Dispose() => game.Dispose();

    /// <summary>All that the display can hold is there at once. A new sign that lies on another needs a better place.</summary>
    [Theory]
    [MemberData(nameof(Fields))]
    public void No_sign_lies_on_another(LayoutAdjuster.ScreenType shape, RaceTurnDir turn, int rivals)
    {
        game.Do(() => LayoutAdjuster.screenType = shape);
        GameLogic screen = game.Open(() => Against(rivals, turn));
        game.WaitFor(() => screen.IsWaitingForPlayer);
        RaceHud hud = screen.Find<RaceHud>()!;
        game.Do(() => Crowd(screen, hud));

        // The banner of the turn comes first, and the clock after it.
        game.Seconds(4);
        game.Do(hud.CreditLeader);

        // A sign that is hidden here would never be compared: a new one has to join the crowd.
        Node[] hidden = game.Do(() => hud.Children.Where(part => !PassesOverAll(part) && !SignsIn(part).Any()).ToArray());
        Assert.Empty(hidden.Select(part => part.GetType()));
        for (int moment = 0; moment < 12; moment++)
        {
            game.Seconds(0.1f);
            Sign[] signs = game.Do(() => SignsIn(screen).Where(sign => sign.Box.Middle.Y > hud.CourseBottom).ToArray());
            Assert.Empty(
                from pair in signs.Index()
                from other in signs.Skip(pair.Index + 1)
                where pair.Item.Meets(other)
                select $"{pair.Item} and {other}");
        }
    }

    private static GameLogic Against(int rivals, RaceTurnDir turn)
    {
        RaceSetup setup = RaceScenes.FourRivals() with { Terms = SpecialTermsIdType.LimitedTurnAndNoContinue, TermsValue = 20 };
        NwDataRaceAction race = setup.Reply;
        race.TurnDir = turn;
        if (rivals == Boss)
            race.Steps = race.Steps[^1..];
        else
            race.Steps[0].Parameters = race.Steps[0].Parameters[..rivals];

        GameLogic screen = setup.InBattle();
        SaveData.ElementFlag = RaceData.IsNaviRace = SaveData.HasHeardOfRoutes = true;
        return screen;
    }

    private static void Crowd(GameLogic screen, RaceHud hud)
    {
        PuzzleSkillIconCondition[] icons =
            [.. Enum.GetValues<SkillCategory>().Take(12).Select(skill => new PuzzleSkillIconCondition(skill))];
        RaceSnapshot now = RaceSnapshot.Of(screen.Race);
        hud.Show(now with
        {
            TeamIcons = icons,
            IsBonusWaiting = true,
            Enemies = [.. now.Enemies.Select(rival => rival with { AttackCount = 1, Icons = icons })],
        });
        hud.Enemies.ChangeTarget(0);

        var display = new TurnDisplay(hud);
        screen.Add(display, new MultiChat(hud, ["Marigold", "Bramble"], self: 0, (_, _) => { }));
        display.ShowOwnTurn(() => 10);
    }

    /// <summary>Flushes, shades, bands and confetti.</summary>
    private static bool PassesOverAll(Node part) => part is Sprite { Size.X: App.Width } or BroadCast or BroadCastSkill or PaperRain;

    private static IEnumerable<Sign> SignsIn(Node node) => node switch
    {
        { Active: false } or { Suspended: true } or { Alpha: 0 } => [],
        RaceLogic course => course.Find<HorseCursor>()!.Children.Select(tag => new Sign(tag, tag.Size)),
        EnemyGauge gauge => [new(gauge, new(gauge.Width, GaugePlaces.Height)), .. SignsIn(gauge.SkillBoard), .. SignsIn(gauge.Danger)],
        PuzzleSkillIcon => [new(node, new(PuzzleSkillIcon.Side))],
        Label label => [new(node, label.TextExtent)],
        Sprite or Button => [new(node, node.Size)],
        _ => node.Children.SelectMany(SignsIn),
    };

    private sealed record Sign(Node Node, Vector2 Size)
    {
        public Box Box { get; } = Node.Anchor.Place(Size).Through(Node.ToStage);

        private bool IsTag => Node.Parent is HorseCursor;

        public bool Meets(Sign other)
        {
            Box both = Box.And(other.Box);
            return both.Width > Margin && both.Height > Margin && !MayCover(other) && !other.MayCover(this);
        }

        /// <summary>
        /// What runs with a rival, or is gone in a moment, may lie on all but the player's tag. Only the team's icons lie on that, where a
        /// low course has no other room for them.
        /// </summary>
        private bool MayCover(Sign other) => Node switch
        {
            TargetMarker or LeaderSkillSign or { Parent: DangerSign } => !other.IsTag,
            PuzzleSkillIcon when Node.Above<EnemyGauge>() == null => other.IsTag,
            _ => false,
        };

        public override string ToString() => $"{Node.Parent!.GetType().Name}/{Node.GetType().Name} {Box.Left:F0} {Box.Bottom:F0}";
    }
}

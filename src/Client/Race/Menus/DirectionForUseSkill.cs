/*
 * Plays a two-second cut-in over the race when a horse uses a skill. The constructor builds the
 * whole scene in the colour of the horse's element, leaves it transparent and starts loading the
 * figure. Play then adds the skill's name and words, shows the scene, blocks touches and waits for
 * the clip, which moves the parts by their fields. SpeedBand moves its own streaks each frame,
 * apart from the clip. Play adds its texts without removing earlier ones and leaves the node in
 * place, so an instance serves for one run and its removal is left to the caller.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// The cut-in before a horse's skill: the horse bursts onto a band in the colour of its element, with the skill's name and words.
/// It is made unseen when the horse's window opens, so that the figure has loaded by the time it plays.
/// </summary>
public sealed class DirectionForUseSkill : Node
{
    private const float BandWidth = 380;
    private const float BandHeight = 150;
    private const float TextWidth = 296;

    /// <summary>
    /// Each pair is a time and the value reached then, so the tracks must be retimed together. The
    /// horse shoots in from -300 to -8 by 0.3, just as the sparks burst and the echo starts to
    /// swell and fade. It drifts on to 10, draws back to -4 at 1.68 and leaves at 330, while the
    /// name crosses the other way, from 340 to -360.
    /// </summary>
    private static readonly Clip<DirectionForUseSkill> UseSkillDirection = new(2)
    {
        { (cut, alpha) => cut.curtain.Alpha = alpha, Ease.Linear, (0, 1), (1.75, 1), (2, 0) },
        { (cut, height) => cut.band.Scale = new(1, height), Ease.CubicOut, (0, 0), (0.2, 1), (1.78, 1), (1.98, 0) },
        { (cut, x) => cut.horse.X = x, Ease.QuadOut, (0.05, -300), (0.3, -8), (1.6, 10), (1.68, -4), (1.95, 330) },
        { (cut, light) => cut.horse.Tint = Color.White.WithAlpha(light), Ease.QuadOut, (0.05, 1), (0.28, 1), (0.6, 0) },
        { (cut, zoom) => cut.echo.Zoom = zoom, Ease.QuadOut, (0.28, 1), (0.9, 1.6) },
        { (cut, alpha) => cut.echo.Alpha = alpha, Ease.Linear, (0.27, 0), (0.3, 0.8), (0.9, 0) },
        { (cut, zoom) => cut.aura.Zoom = zoom, Ease.BackOut, (0.2, 0), (0.5, 1), (1.7, 1.1), (1.9, 0) },
        { (cut, angle) => cut.aura.Angle = angle, Ease.Linear, (0, 0), (2, -60) },
        { (cut, x) => cut.name.X = x, Ease.CubicOut, (0.2, 340), (0.45, 4), (1.72, -4), (2, -360) },
        { (cut, height) => cut.words.Scale = new(1, height), Ease.CubicOut, (0.25, 0), (0.45, 1), (1.8, 1), (1.95, 0) },
        { 0.3, cut => cut.sparks.Emit(36) },
    };

    private readonly NwDataUserHorse data;
    /// <summary>
    /// Untouchable until Play, because the scene exists unseen while the horse's window is open and
    /// must not catch the taps meant for it.
    /// </summary>
    private readonly Curtain curtain = new(Colors.Veil) { Touchable = false };
    private readonly AssetSprite horse = new() { Y = 24, Size = new(216) };
    private readonly Sprite echo = new() { Size = new(216), Glows = true, Alpha = 0 };
    private readonly Sprite aura = new("rank-light-S") { Y = 14, Size = new(300), Glows = true };
    private readonly Node name = new() { Y = -76, Angle = 5 };
    private readonly Sprite words = new("band") { Y = -128, Size = new(328, 46) };
    private readonly Particles sparks =
        new("spark") { Speed = new(120, 300), Drag = 2, Life = new(0.6f, 1.1f), StartSize = new(9, 18), Glows = true };
    private readonly Node band;

    public DirectionForUseSkill(NwDataUserHorse data)
    {
        this.data = data;
        Color light = PieceLook.GetColor(PuzzleConfig.GetPieceColor(data.Master.Element));
        aura.Color = echo.Color = light;
        Z = RaceDepths.Menus;
        Alpha = 0;
        // As a child of the horse, the echo follows it across the band, and the clip needs to
        // drive only its zoom and alpha.
        horse.Add(echo);
        band = new SpeedBand(light, new(BandWidth, BandHeight));
        Add(curtain, new Node
        {
            At = new(App.Width / 2, 50 - App.Current.Height / 2),
            Nodes = [new Node { Angle = 5, Nodes = [band] }, aura, sparks, horse, words, name],
        });

        // Set before ShowHorse asks for the picture, so the callback is in place whenever that
        // arrives. The echo can't have its picture earlier, as it shares the one loaded for the
        // horse.
        horse.Arrived = () =>
        {
            echo.Picture = horse.Picture;
            Preload(horse.Picture!.Texture);
        };
        horse.ShowHorse(AssetType.HorseDetail, data.Master.HorseCardId);
    }

    /// <param name="skillIndex">0 for the horse's first skill, 1 for its second.</param>
    public async Routine Play(int skillIndex)
    {
        // The horse must have a skill at this index; an empty slot would fail at the skill's name
        // below.
        MasterSkillData skill = data.Master.Skills[skillIndex]!;
        var title = new FestiveWord(skill.Name, 32);
        // Shrinks a long name to fit but never enlarges a short one: a width of 370 gives 296 /
        // 370 = 0.8, and a width of 200 stays at 1.
        title.Zoom = MathF.Min(1, TextWidth / LayoutGroup.Bounds(title).Width);
        name.Add(title);
        words.Add(new Label(skill.Description, Styles.Value.OnCloth()) { WrapWidth = TextWidth, MaxLines = 2, Align = Align.Center });

        Alpha = 1;
        curtain.Touchable = true;
        SoundManager.PlaySe(SeType.RaceSpecialConvergence);
        await this.Play(UseSkillDirection).Done;
    }

    /// <summary>A gold-edged band through which streaks of light rush to the left.</summary>
    private sealed class SpeedBand : Sprite
    {
        private readonly Sprite[] streaks = new Sprite[26];

        public SpeedBand(Color light, Vector2 size) : base("white")
        {
            Size = size;
            Color = Color.Lerp(light, Colors.NightDeep, 0.45f);
            Add(new Sprite("glow") { Size = new(2 * size.X, 1.1f * size.Y), Color = light, Glows = true });

            Random random = App.Current.Random;
            for (int i = 0; i < streaks.Length; i++)
            {
                // Across, a streak starts anywhere from -size.X to size.X, twice the band's width.
                // Down, each has its own slot, so chance leaves no bare stripes: with a height of
                // 150, the 26 slots lie about 5.5 apart, from -68.3 to 68.3.
                Add(streaks[i] = new Sprite("streak")
                {
                    At = new(random.NextSingle() * 2 * size.X - size.X, ((i + 0.5f) / streaks.Length - 0.5f) * (size.Y - 8)),
                    Size = new(random.Next(70, 200), random.Next(2, 6)),
                    Alpha = 0.3f + 0.5f * random.NextSingle(),
                    Glows = true,
                });
            }

            // The ink strip is twice as high as the gold one on the same line, which leaves a dark
            // rim of 2 on both sides of the gold.
            foreach (float edge in (float[])[size.Y / 2, -size.Y / 2])
            {
                Add(
                    new Sprite("white") { Y = edge, Size = new(size.X, 8), Color = Colors.Ink },
                    new Sprite("white") { Y = edge, Size = new(size.X, 4), Color = Colors.Gold });
            }
        }

        // The longer a streak is, the faster it flies.
        protected override void Update()
        {
            foreach (Sprite streak in streaks)
            {
                // The clock's delta makes the speed independent of the frame rate: a streak 100
                // wide covers 700 a second.
                streak.X -= 7 * streak.Width * App.Current.Clock.Delta;
                // Moving it by the full span, not to a fixed start, keeps the overshoot: -390 with
                // a width of 380 becomes 370. Both ends of the span lie well outside the band.
                if (streak.X < -Width)
                    streak.X += 2 * Width;
            }
        }
    }
}

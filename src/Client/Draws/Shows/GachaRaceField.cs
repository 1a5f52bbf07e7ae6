using Rosette.Client.Racing;
using static Rosette.Client.Racing.CourseBrush;

namespace Rosette.Client.Draws;

/// <summary>
/// The eight horses in the race of a draw, and what they leave behind: dust, leaves and light. The player's horse keeps its place in
/// the lane next to the camera, so it passes the others as they fall back.
/// </summary>
internal sealed class GachaRaceField : Node
{
    private const float NearestLane = -2.4f;

    /// <summary>The legs fly faster than in a real race.</summary>
    private const float AnimationSpeed = 1.2f;

    /// <summary>Metres that the line reaches before and behind the player's horse.</summary>
    private const int LineReach = 6;

    /// <summary>The end of the stride, where a horse has its forelegs in the air.</summary>
    private const float PosePhase = 0.99f;

    /// <summary>The elements in the order of a rainbow.</summary>
    public static readonly HorseElement[] AllElements =
        [HorseElement.Water, HorseElement.Wind, HorseElement.Light, HorseElement.Earth, HorseElement.Fire];

    private static readonly Color[] Rainbow = [.. AllElements.Select(RaceConfig.LightOf)];

    /// <summary>How far each rival runs behind the first of them, as a share of the field's length.</summary>
    private static readonly float[] Places = [0, 0.72f, 0.3f, 1, 0.5f, 0.14f, 0.86f];

    private readonly CourseView view;
    private readonly RaceHorse[] rivals;
    private readonly int[] dust;
    private readonly Picture smoke = Stage.Current.Pictures["smoke"];
    private readonly Picture glow = Stage.Current.Pictures["glow"];
    private readonly Picture spark = Stage.Current.Pictures["spark"];
    private readonly Picture leaf = Stage.Current.Pictures["blaze-mote/2"];

    public GachaRaceField(CourseView view)
    {
        this.view = view;
        Hero = view.AddHorse(GachaRaceRunners.Hero());
        rivals = [.. GachaRaceRunners.Rivals().Select(rival => view.AddHorse(rival, isForCloseUps: false))];
        dust = new int[1 + rivals.Length];
    }

    /// <summary>The player's horse.</summary>
    public RaceHorse Hero { get; }

    /// <summary>The rival that leads the field.</summary>
    public RaceHorse Leader => rivals[0];

    /// <summary>The trail of light of the player's horse: none, silver, gold or, at 3, all colours.</summary>
    public int Glitter { get; set; }

    /// <summary>The colour of the line that shows it the way; null for none.</summary>
    public Color? Line { get; set; }

    /// <summary>Cuts to a part of the course.</summary>
    /// <param name="lead">Metres that the first rival is ahead of the player's horse.</param>
    public void LineUp(RaceCourseType part, HorseState gait, float lead)
    {
        // Metres from the first rival to the last.
        const float length = 6;

        view.Show(TrackOf(part));
        Hero.SetEncountPos(new(0, Lane(0)), gait);
        foreach ((int index, RaceHorse rival) in rivals.Index())
            rival.SetEncountPos(new(lead - Places[index] * length, Lane(index + 1)), gait == HorseState.Whip ? HorseState.Spurt : gait);
        foreach (RaceHorse horse in view.Horses)
            horse.AnimationSpeed = AnimationSpeed;
    }

    /// <summary>The player's horse gains so many metres on the first rival, and a little more on the others.</summary>
    public void Gain(float metres, float seconds, Ease ease = Ease.QuadInOut)
    {
        foreach ((int index, RaceHorse rival) in rivals.Index())
            rival.RunTo(-metres * (1 + 0.15f * Places[index]), seconds, ease);
    }

    /// <summary>How much dust and how many leaves a horse throws up, from 0 to 3.</summary>
    public void ShowSandSmoke(RaceHorse horse, int strength) => dust[horse.Number] = strength;

    public void ShowAllSandSmoke(int strength) => Array.Fill(dust, strength);

    /// <summary>The player's horse stands still in the leap of a boss, until the next cut or <see cref="ReleasePose"/>.</summary>
    public void StrikePose()
    {
        Hero.Figure.Reset(HorseState.Boss, PosePhase);
        Hero.AnimationSpeed = 0;
    }

    public void ReleasePose()
    {
        Hero.ChangeState(HorseState.Whip);
        Hero.AnimationSpeed = AnimationSpeed;
    }

    public static Track TrackOf(RaceCourseType part) => new(part, RaceTurnDir.Right);

    protected override void Draw(Canvas canvas)
    {
        if (!Hero.Active)
            return;

        CourseBrush brush = new(canvas, view);
        if (Line is { } color)
            DrawLine(brush, color);
        foreach (RaceHorse horse in view.Horses)
            DrawDust(brush, horse, dust[horse.Number]);
        if (Glitter > 0)
            DrawGlitter(brush);
    }

    private float Lane(int number) => view.Track.Lane + (NearestLane + number * CourseShot.LaneWidth) * view.Track.Away;

    private Vector3 Near(float along, float up) => view.InWorld(Hero.OnTrack + new Vector2(along, 0), up);

    private void DrawLine(in CourseBrush brush, Color color)
    {
        float pulse = 0.9f + 0.1f * MathF.Sin(view.Time * 12);
        brush.Lying(glow, color.Pack(pulse), Hero.OnTrack, new(LineReach, 1.1f));
        brush.Lying(glow, color.Pack(pulse, light: true), Hero.OnTrack, new(LineReach, 0.7f));
        brush.Lying(glow, Color.White.Pack(light: true), Hero.OnTrack, new(LineReach, 0.22f));

        for (int i = 0; i < 10; i++)
        {
            (float age, float chance) = Life(view.Time * 3 + i * 0.618f, 400 + i);
            float along = 4 - age * 10, up = 0.2f + chance * 2.2f;
            brush.Between(glow, color.Pack(MathF.Sin(age * MathF.PI), light: true), Near(along + 3, up), Near(along, up), 0.16f);
        }
    }

    private void DrawDust(in CourseBrush brush, RaceHorse horse, int strength)
    {
        for (int i = 0; i < (horse == Hero ? 4 : 2) * strength; i++)
        {
            (float age, float chance) = Life(view.Time * 2.2f + i * 0.618f + horse.Number * 0.37f, 500 + 12 * horse.Number + i);
            float size = (0.2f + age * 0.25f * strength) * (0.7f + 0.6f * chance);
            uint ink = view.Dress.Dust.Pack(0.7f * MathF.Min(age * 10, 1 - age) * horse.Presence);
            brush.Facing(smoke, ink, Behind(0.9f + age * 4, size * 0.6f), new(size));
            brush.Facing(leaf, uint.MaxValue, Behind(0.8f + age * 4.5f, (1 + 3 * chance) * age * (1.3f - age)), new(0.07f), age * 9);
        }

        Vector3 Behind(float metres, float up) => view.InWorld(horse.OnTrack - new Vector2(metres, 0), up);
    }

    private void DrawGlitter(in CourseBrush brush)
    {
        for (int i = 0; i < Rainbow.Length; i++)
        {
            float up = 0.85f + 0.2f * i + 0.06f * MathF.Sin(view.Time * 13 + i);
            (Vector3 tail, Vector3 head) = (Near(-5 - Glitter, up + 0.12f * (i - 1)), Near(1.5f, up));
            brush.Between(glow, GlitterColor(i).Pack(), head, tail, 0.1f * Glitter);
            brush.Between(glow, GlitterColor(i).Pack(0.5f, light: true), head, tail, 0.1f);
        }

        for (int i = 0; i < 12 * Glitter; i++)
        {
            (float age, float chance) = Life(view.Time * 1.8f + i * 0.618f, 600 + i);
            Vector3 place = Near(1.2f - age * 6, 1.3f + (chance - 0.5f) * (1.4f + 2 * age));
            brush.Facing(spark, GlitterColor(i).Pack(light: true), place, new(0.2f * MathF.Sin(age * MathF.PI)), age * 4);
        }
    }

    private Color GlitterColor(int number) => Glitter switch
    {
        1 => Color.White,
        2 => Colors.Gold,
        _ => Rainbow[number % Rainbow.Length],
    };
}

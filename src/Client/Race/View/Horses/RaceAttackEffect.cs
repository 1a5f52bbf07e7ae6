using static Rosette.Client.Racing.CourseBrush;

namespace Rosette.Client.Racing;

/// <summary>
/// The six flames around an attacking horse, three beyond it and three before it, each in the shape and colour of an element. They break
/// out in a wave, throw off sparks, drops, leaves, stars or stones, and light the ground.
/// </summary>
public sealed class RaceAttackEffect : Node
{
    public const int Count = 6;

    private const float Length = 1.5f, WaveDelay = 0.05f, FramesASecond = 24;
    private const int MotesOfAFlame = 4;

    /// <summary>How strong the flames begin, by combo level.</summary>
    private static readonly float[] ComboAlpha = [192 / 255f, 224 / 255f, 1];

    /// <summary>Where each flame's head and tail are, in metres ahead of the horse's middle and up, and half its height.</summary>
    private static readonly (Vector2 Head, Vector2 Tail, float HalfHeight)[] Shapes =
    [
        (new(2.7f, 1.25f), new(-3.4f, 1.45f), 1.4f),
        (new(0.9f, 2.05f), new(-2.6f, 2.5f), 0.5f),
        (new(1.5f, 0.4f), new(-2.9f, 0.5f), 0.55f),
        (new(1.3f, 0.08f), new(-1.5f, 0.2f), 0.27f),
        (new(-0.8f, 0.45f), new(-3.5f, 0.6f), 0.34f),
        (new(-0.9f, 1.4f), new(-3.4f, 1.65f), 0.3f),
    ];

    private readonly CourseView view;
    private readonly RaceHorse horse;
    private readonly HorseElement[] elements = new HorseElement[Count];
    private readonly Picture[][] flames = [.. Enumerable.Range(0, 5).Select(static i => Stage.Current.Pictures.Frames($"blaze-{i}"))];
    private readonly Picture[] motes = Stage.Current.Pictures.Frames("blaze-mote");
    private readonly Picture glow = Stage.Current.Pictures["blaze-glow"];
    private float startAlpha;

    internal RaceAttackEffect(CourseView view, RaceHorse horse) => (this.view, this.horse) = (view, horse);

    public bool IsAnim => Age < Length;

    private float Age { get; set; } = Length;

    /// <param name="burning">Fewer than six take turns.</param>
    public void StartAnim(IReadOnlyList<HorseElement> burning, int comboCount)
    {
        // Half of them belong to each flank, and a mirrored course shows the other one.
        int shift = RaceConfig.IsReverseDir(view.Track.Turn, view.Track.Type) ? Count / 2 : 0;
        for (int i = 0; i < Count; i++)
            elements[i] = burning[(i + shift) % Count % burning.Count];
        Age = 0;
        startAlpha = ComboAlpha[PuzzleConfig.GetComboEffectIndex(comboCount)];
        horse.Figure.Flash(RaceConfig.LightOf(elements[0]).WithAlpha(0.22f), Length);
    }

    public void Stop() => Age = Length;

    // They burn down on a paused course too: the race may be waiting for it.
    protected override void Update() => Age += Stage.Current.Clock.Delta;

    protected override void Draw(Canvas canvas)
    {
        if (!IsAnim || !horse.Active)
            return;

        CourseBrush brush = new(canvas, view);
        float behind = canvas.Z;
        LightTheGround(brush);
        for (int i = 0; i < Count; i++)
        {
            canvas.Z = i < Count / 2 ? behind : behind + CourseView.BeforeHorsesZ;
            float share = (Age - i * WaveDelay) / (Length - Count * WaveDelay);
            if (share is <= 0 or >= 1)
                continue;

            Flame(brush, i, share);
            Motes(brush, i, share);
        }
    }

    /// <summary>Flames hide a little less than they shine, so that they grow brighter where they overlap.</summary>
    private static uint Shining(float alpha) => Color.White.Pack(alpha, light: true) | Color.Black.Pack(alpha * 0.8f);

    private void LightTheGround(in CourseBrush brush)
    {
        uint light = RaceConfig.LightOf(elements[0]).Pack(startAlpha * 0.8f * (1 - Age / Length), light: true);
        brush.Quad(glow, light, Near(new(-4, 0), 2), Near(new(3, 0), 2), Near(new(-4, 0), -2), Near(new(3, 0), -2));
    }

    // It shoots back from its head, and at last the horse outruns it.
    private void Flame(in CourseBrush brush, int flame, float share)
    {
        (Vector2 head, Vector2 tail, float halfHeight) = Shapes[flame];
        float grown = Ease.BackOut.At(MathF.Min(1, share * 6)), spent = Ease.QuartIn.At(share);
        Vector2 left = new(-1.5f * spent, 0);
        Picture[] frames = flames[RaceConfig.PictureOf(elements[flame])];
        Picture picture = frames[((int)(Age * FramesASecond) + flame * 2) % frames.Length];
        Vector3 from = Near(Vector2.Lerp(head, tail, grown) + left), to = Near(head + left);
        brush.Between(picture, Shining(startAlpha * (1 - spent)), from, to, halfHeight * grown * (1 - 0.5f * spent));
    }

    private void Motes(in CourseBrush brush, int flame, float share)
    {
        for (int i = 0; i < MotesOfAFlame; i++)
        {
            (float age, float chance) = Life(Age * 1.7f + (i + flame * 0.37f) / MotesOfAFlame, flame * MotesOfAFlame + i);
            Vector2 place = Shapes[flame].Head + new Vector2(-0.4f - age * 4.5f, (chance * 2 - 0.5f) * MathF.Sqrt(age));
            float size = (0.1f + chance * 5 % 1 * 0.1f) * MathF.Min(1, 4 * MathF.Min(age, 1 - age)) * MathF.Min(1, 5 * (1 - share));
            brush.Facing(motes[RaceConfig.PictureOf(elements[flame])], uint.MaxValue, Near(place), new(size), (chance - 0.5f) * 9 * age);
        }
    }

    private Vector3 Near(Vector2 place, float outward = 0) => view.InWorld(horse.OnTrack + new Vector2(place.X, outward), place.Y);
}

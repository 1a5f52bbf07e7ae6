using static Rosette.Client.Racing.CourseBrush;

namespace Rosette.Client.Racing;

/// <summary>
/// The six flames around an attacking horse, three beyond it and three before it, each in the shape and colour of an element. They break
/// out in a wave, throw off sparks, drops, leaves, stars or stones, and light the ground.
/// </summary>
public sealed class RaceAttackEffect : RaceAttackEffectInterface
{
    private const float Length = 1.5f, WaveDelay = 0.05f;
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

    private readonly Picture[] motes = Stage.Current.Pictures.Frames("blaze-mote");
    private readonly Picture glow = Stage.Current.Pictures["blaze-glow"];
    private float startAlpha;

    internal RaceAttackEffect(CourseView view, RaceHorse horse) : base(view, horse, Length)
    {
    }

    public override void StartAnim(IReadOnlyList<HorseElement> burning, int comboCount)
    {
        base.StartAnim(burning, comboCount);
        startAlpha = ComboAlpha[PuzzleConfig.GetComboEffectIndex(comboCount)];
    }

    private protected override void DrawFlame(in CourseBrush brush, int flame)
    {
        if (flame == 0)
            LightTheGround(brush);

        float share = (Age - flame * WaveDelay) / (Length - Count * WaveDelay);
        if (share is <= 0 or >= 1)
            return;

        Flame(brush, flame, share);
        Motes(brush, flame, share);
    }

    private void LightTheGround(in CourseBrush brush)
    {
        uint light = RaceConfig.LightOf(ElementOf(0)).Pack(startAlpha * 0.8f * (1 - Age / Length), light: true);
        brush.Lying(glow, light, OnTrack - new Vector2(0.5f, 0), new(3.5f, 2));
    }

    // It shoots back from its head, and at last the horse outruns it.
    private void Flame(in CourseBrush brush, int flame, float share)
    {
        (Vector2 head, Vector2 tail, float halfHeight) = Shapes[flame];
        float grown = Ease.BackOut.At(MathF.Min(1, share * 6)), spent = Ease.QuartIn.At(share);
        Vector2 left = new(-1.5f * spent, 0);
        Vector3 from = Near(Vector2.Lerp(head, tail, grown) + left), to = Near(head + left);
        brush.Between(PictureOf(flame), Shining(startAlpha * (1 - spent)), from, to, halfHeight * grown * (1 - 0.5f * spent));
    }

    private void Motes(in CourseBrush brush, int flame, float share)
    {
        for (int i = 0; i < MotesOfAFlame; i++)
        {
            (float age, float chance) = Life(Age * 1.7f + (i + flame * 0.37f) / MotesOfAFlame, flame * MotesOfAFlame + i);
            Vector2 place = Shapes[flame].Head + new Vector2(-0.4f - age * 4.5f, (chance * 2 - 0.5f) * MathF.Sqrt(age));
            float size = (0.1f + chance * 5 % 1 * 0.1f) * MathF.Min(1, 4 * MathF.Min(age, 1 - age)) * MathF.Min(1, 5 * (1 - share));
            brush.Facing(motes[RaceConfig.PictureOf(ElementOf(flame))], uint.MaxValue, Near(place), new(size), (chance - 0.5f) * 9 * age);
        }
    }
}

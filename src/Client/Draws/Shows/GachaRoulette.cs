using Rosette.Client.Rewards;

namespace Rosette.Client.Draws;

/// <summary>The wheel behind the capsule machine: the colours that the draw can bring, and a pointer at its top.</summary>
public sealed class GachaRoulette : Node
{
    public const float Radius = 116;

    private const int FewestFields = 12, Turns = 2;
    private const float SpinTime = 2.2f, FieldZoom = 0.85f;

    /// <summary>Where the wheel stops if it has no field of the rarity drawn.</summary>
    private const int SpareRarity = 4;

    private readonly Node wheel = new();
    private readonly Sprite pointer = new("guide-arrow") { Y = Radius + 38, Zoom = 0.8f };
    private readonly Capsule[] fields;
    private readonly int hit;

    /// <param name="colors">The rarities on its fields. They are repeated until the wheel is full.</param>
    public GachaRoulette(int[] colors, int rarity)
    {
        int[] round = colors.Length > 0 ? colors : [rarity];
        int[] numbers = [.. Enumerable.Repeat(round, (FewestFields + round.Length - 1) / round.Length).SelectMany(static all => all)];
        Rarity = numbers.Contains(rarity) ? rarity : numbers.Contains(SpareRarity) ? SpareRarity : numbers.Max();
        int[] candidates = [.. Enumerable.Range(0, numbers.Length).Where(field => numbers[field] == Rarity)];
        hit = candidates[App.Current.Random.Next(candidates.Length)];

        fields = [.. numbers.Select(static number => new Capsule(number) { Zoom = FieldZoom })];
        foreach ((int index, Capsule field) in fields.Index())
        {
            var lamp = new Sprite("star") { At = OnRim(index + 0.5f), Zoom = 0.7f };
            field.At = OnRim(index);
            field.Angle = -index * FieldAngle;
            wheel.Add(lamp, field);
        }

        Add(wheel, pointer);
    }

    /// <summary>What it stops at.</summary>
    public int Rarity { get; }

    /// <summary>The colour of that field.</summary>
    public Color Light => fields[hit].Light;

    private float FieldAngle => 360f / fields.Length;

    /// <summary>It stops on its field, or one before or after it and then thinks again.</summary>
    public async Routine Spin()
    {
        int miss = App.Current.Random.Next(-1, 2);
        float end = Turns * 360 + hit * FieldAngle;
        SoundManager.PlaySe(SeType.GachaRoullete);
        await wheel.TurnTo(end + miss * FieldAngle, SpinTime, Ease.CubicOut).Done;
        if (miss != 0)
            await wheel.TurnTo(end, 0.45f, Ease.BackInOut, delay: 0.15f).Done;

        fields[hit].Z = -0.1f;
        fields[hit].ScaleTo(1.35f, 0.3f, Ease.BackOut);
        pointer.MoveTo(pointer.At + new Vector2(0, 9), 0.3f, Ease.BackOut);
    }

    private Vector2 OnRim(float field)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(field * FieldAngle));
        return new Vector2(sin, cos) * Radius;
    }
}

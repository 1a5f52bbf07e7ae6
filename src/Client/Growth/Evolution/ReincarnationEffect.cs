/*
 * Builds its nodes in the constructor, with the friends and the soul at zoom 0, and then plays
 * them in Acts as a chain of awaited steps. Animations without an await run on beside the next
 * step, so the waits have to cover them. The steps depend on their order: SendLight tints the
 * figure, Ascend shrinks it away and leaves the soul up in the sky, and Descend starts from
 * wherever the soul then is.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// The show of a reincarnation: at night on the course the friends take their places on a wheel of stars and send their light to the
/// horse. It shrinks into a star, which rises and joins a horse of stars in the sky, falls back as a comet, and is born again out of
/// blue flames.
/// </summary>
public sealed class ReincarnationEffect : TransformEffect
{
    private const float Radius = 128;
    private const float SkyDepth = 108;

    private readonly Constellation wheel = Constellation.Wheel(Radius + 16, Colors.Breakthrough);
    private readonly Constellation starHorse = Constellation.Horse(Colors.Breakthrough);
    private readonly Node[] friends;
    private readonly Sprite soul = new("glow") { Size = new(130), Glows = true, Zoom = 0 };
    private readonly Trail tail = new() { Thickness = 48, Life = 0.35f, Color = Colors.Breakthrough, Glows = true };

    public ReincarnationEffect(GrowthRoute route) : base(route, [])
    {
        friends = [.. route.Materials.Select(static friend => new HorseCardSprite(MasterDataManager.Instance.GetHorseData(friend.KindId)))];
        Backdrop.Add(Stars(), wheel, starHorse);
        // Taking off Backdrop.Y cancels the backdrop's own offset, so the star horse sits at -108
        // in the coordinates of the backdrop's parent.
        starHorse.Y = -Backdrop.Y - SkyDepth;
        foreach ((int index, Node friend) in friends.Index())
        {
            (float sin, float cos) = MathF.SinCos(index * MathF.Tau / friends.Length);
            // Sine comes first, so index 0 stands at (0, 128) and, with four friends, index 1 at
            // (128, 0).
            friend.At = new Vector2(sin, cos) * Radius;
            friend.Zoom = 0;
        }

        soul.Add(new Sprite("spark") { Size = new(70) });
        Middle.Add([.. friends, tail, soul]);
    }

    protected override async Routine Acts()
    {
        SoundManager.PlaySe(SeType.EnhanceBefore);
        wheel.ComeOut(0.8f);
        wheel.TurnTo(60, 8, Ease.Linear);
        foreach ((int index, Node friend) in friends.Index())
            friend.ScaleTo(1, 0.3f, Ease.BackOut, delay: 0.5f + index * 0.12f);
        // A card is in place 0.8 s + index * 0.12 s after the start: the sixth at 1.4 s, within
        // this wait, a seventh only at 1.52 s.
        await Seconds(1.5f);

        foreach ((int index, Node friend) in friends.Index())
            await SendLight(friend, index);
        await Ascend();
        await Descend();

        ShowNewHorse("word-rebirth");
        Shine(Colors.Breakthrough);
        starHorse.ScaleTo(2, 0.8f, Ease.CubicOut);
        starHorse.FadeTo(0, 0.8f, Ease.QuadOut);
        for (int wave = 0; wave < 3; wave++)
            Ripple(Colors.Breakthrough, diameter: 720, delay: wave * 0.15f);
        Particles flames = Flames();
        Middle.Add(flames);
        flames.Emit(70);
        await CountStars();
    }

    private static Particles Stars()
    {
        var stars = new Particles("spark")
        {
            Spread = new(160, 300), Rate = 36, Life = new(0.8f, 1.8f), Speed = new(0, 6), StartSize = new(6, 16), Glows = true,
        };
        stars.Play();
        return stars;
    }

    private static Particles Flames() => new("flame/0")
    {
        Y = -100, Spread = new(120, 10), Direction = new(80, 100), Speed = new(80, 340), Life = new(0.6f, 1.3f), StartSize = new(24, 54),
        Spin = 0, From = Colors.Breakthrough, To = Colors.Link.WithAlpha(0), Glows = true,
    };

    /// <summary>A friend turns into a light that flies into the horse.</summary>
    private async Routine SendLight(Node friend, int index)
    {
        var light = new Sprite("glow") { At = friend.At, Size = new(130), Color = Colors.Breakthrough, Glows = true };
        Middle.Add(light);
        // Not awaited: the card is gone after 0.2 s, while its light still flies for 0.35 s.
        friend.ScaleTo(0, 0.2f, Ease.QuadIn);
        await light.MoveTo(Vector2.Zero, 0.35f, Ease.CubicIn).Done;
        light.Destroy();
        SoundManager.PlayStep(index);
        // The tint grows with each light: with four friends 0.25, 0.5, 0.75 and 1.
        Figure.Tint = Colors.Breakthrough.WithAlpha((index + 1f) / friends.Length);
        Ripple(Colors.Breakthrough, diameter: 260);
    }

    private async Routine Ascend()
    {
        SoundManager.PlaySe(SeType.EvolutionBeam);
        wheel.ScaleTo(0, 0.7f, Ease.CubicIn);
        await Figure.ScaleTo(0, 0.7f, Ease.CubicIn).Done;
        await soul.ScaleTo(1, 0.2f, Ease.BackOut).Done;
        // The target is in Middle's coordinates; less Middle.Y, the soul stops half its height
        // above the zero line of Middle's parent.
        await Fly(to: soul.Height / 2 - Middle.Y, seconds: 0.7f, Ease.CubicIn, sway: 60);
    }

    private async Routine Descend()
    {
        starHorse.ComeOut(0.9f);
        // The star horse takes 0.9 s to come out, which leaves 0.3 s before the fall.
        await Seconds(1.2f);
        await Fly(to: 0, seconds: 0.3f, Ease.QuadIn, sway: 0);
        soul.Active = false;
    }

    private async Routine Fly(float to, float seconds, Ease ease, float sway)
    {
        // Read before the tween, because Place overwrites soul.Y at every step.
        float from = soul.Y;
        await Tween(seconds, Place, ease).Done;

        // The sine makes one full turn: with a sway of 60, x is 60 at a quarter of the way, -60 at
        // three quarters, and 0 at both ends, so the next flight starts on the middle line.
        void Place(float share) => tail.At = soul.At = new(sway * MathF.Sin(share * MathF.Tau), float.Lerp(from, to, share));
    }
}

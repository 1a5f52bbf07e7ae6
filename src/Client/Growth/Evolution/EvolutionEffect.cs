using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// The show of an evolution: the Leis wind around the horse and it turns to light, the old shape and the new one flicker in a
/// beam, all holds its breath, and the new horse stands in the rays of its rank.
/// </summary>
public sealed class EvolutionEffect : TransformEffect
{
    private const int Flickers = 9;
    private const float FirstFlicker = 0.3f;
    private const float Quickening = 0.78f;

    private readonly Node rays = new() { Alpha = 0 };

    public EvolutionEffect(GrowthRoute route) : base(route, route.Materials.Select(Garland))
    {
        var ground = new RarityBack { At = -Backdrop.At, Focus = Backdrop.Y };
        ground.SetRarity(Target.Rank);
        rays.Add(ground);
        Backdrop.Add(rays);

        // The backdrops of the lower ranks have no rays of their own.
        if (Target.Rank < HorseRank.S)
            rays.Add(new Rays(900) { Color = Target.Rank == HorseRank.A ? Colors.Link : Colors.Turf, Glows = false, Alpha = 0.6f });
    }

    protected override async Routine Acts()
    {
        var petals = new Particles("petal/0")
        {
            Y = -150, Spread = new(150, 20), Rate = 24, Direction = new(70, 110), Speed = new(90, 200), Life = new(1.2f, 2),
            StartSize = new(9, 16), From = Colors.ClaretLight, To = Colors.Gold.WithAlpha(0),
        };
        Middle.Add(petals);
        petals.Play();
        await Absorb(Colors.GoldLight);
        petals.Stop();

        await Flicker();
        await HoldBreath();

        ShowNewHorse("word-evolution");
        rays.Alpha = 1;
        Ripple(Colors.GoldLight, diameter: 700);
        Confetti cannon = Confetti.Cannon(reach: 160);
        Middle.Add(cannon);
        cannon.Burst(15 * Target.Rarity);
        await CountStars();
    }

    private static AssetSprite Garland(GrowthMaterial material)
    {
        MasterLeiData lei = MasterDataManager.Instance.GetLeiData(material.KindId);
        var picture = new AssetSprite { Size = new(64) };
        picture.Show(AssetType.EvolutionItem, lei.Id, lei.ImageVersion);
        return picture;
    }

    /// <summary>A beam rises, in which the two shapes take turns, ever faster.</summary>
    private async Routine Flicker()
    {
        SoundManager.PlaySe(SeType.EvolutionBeam);
        var beam = new Sprite("glow") { Size = new(420, 1500), Scale = new(0, 1), Color = Colors.Gold, Glows = true };
        Backdrop.Add(beam);
        beam.ScaleTo(Vector2.One, 1.2f, Ease.QuadOut);

        float seconds = FirstFlicker;
        for (int turn = 0; turn < Flickers; turn++, seconds *= Quickening)
        {
            await Seconds(seconds);
            ShowShape(isNew: turn % 2 == 0);
            if (turn % 2 == 0)
                Ripple(Colors.GoldLight, diameter: 420);
        }

        beam.ScaleTo(new Vector2(0, 1), 0.25f, Ease.QuadIn);
    }

    /// <summary>The light is drawn into the shape, and for a moment nothing moves.</summary>
    private async Routine HoldBreath()
    {
        var ring = new Sprite("ring") { Size = new(700), Color = Colors.GoldLight, Glows = true, Alpha = 0 };
        Middle.Add(ring);
        ring.FadeTo(1, 0.3f, Ease.Linear);
        await ring.ScaleTo(0, 0.4f, Ease.QuadIn).Done;
        await Seconds(0.55f);
    }
}

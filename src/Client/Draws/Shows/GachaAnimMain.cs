using Rosette.Client.Rewards;

namespace Rosette.Client.Draws;

/// <summary>
/// The capsule machine, in the colours of the draw's currency. A tap turns its handle, its roulette stops at the best thing drawn,
/// and the capsules roll out one by one.
/// </summary>
public sealed class GachaAnimMain : DrawShow
{
    private const float ShortestGap = 0.16f, LongestGap = 0.3f, LastLook = 0.9f, TrayTime = 0.15f;
    private const float TrayWidth = 280, WidestPitch = 46;

    // Places on the machine, from its middle.
    private static readonly Vector2 Globe = new(0, 47), Handle = new(-34, -77), Chute = new(33, -92);

    /// <summary>As low as the screen allows, so that the ground of the machine is seen.</summary>
    private readonly float trayY = MathF.Max(-212, 31 - App.Current.Height / 2);
    private readonly int[] rarities;
    private readonly Node scene = new() { At = new(160, -App.Current.Height / 2 + 5) };
    private readonly Rays rays = new(diameter: 760) { At = Globe, Alpha = 0.4f };
    private readonly Sprite machine;
    private readonly Sprite tray;
    private readonly int firstBurst;
    private readonly Sprite handle = new("draw-handle") { At = Handle };
    private readonly Confetti cannon = Confetti.Cannon(reach: 110);
    private readonly GachaRoulette roulette;

    public GachaAnimMain(NwDataGachaData gacha, NwDataGachaAction reply)
    {
        rarities =
        [
            .. reply.AllHorses.Select(static horse => (int)horse.Master.Rank),
            .. reply.AllLeis.Select(static lei => lei.Master.Rarity),
        ];
        (string look, rays.Color, firstBurst) = LookOf(gacha.UseType);
        Preload("draw", $"draw{look}");
        var podium = new Sprite("podium") { Y = -146, Size = new(270, 54) };
        Preload(podium.Picture!.Texture);
        machine = new($"draw-machine{look}");
        machine.Add(handle);
        cannon.At = Globe + new Vector2(0, GachaRoulette.Radius);
        scene.Add(
            new Sprite("glow") { Size = new(620), Color = Colors.NightLight, Glows = true },
            rays,
            roulette = new(gacha.Colors, Best) { At = Globe },
            podium,
            tray = new Sprite("panel-night") { Y = trayY, Size = new(TrayWidth + 22, 54) },
            machine,
            cannon);
        Add(scene);
    }

    private int Best => rarities.DefaultIfEmpty(1).Max();

    protected override async Routine Acts()
    {
        await Invite();
        await TurnHandle();
        await roulette.Spin();
        await Celebrate();
        tray.FadeTo(1, TrayTime);
        foreach ((int index, int rarity) in rarities.Index())
        {
            RollOut(index, rarity);
            await Seconds(float.Lerp(ShortestGap, LongestGap, App.Current.Random.NextSingle()));
        }

        await Seconds(LastLook);
    }

    /// <summary>The ending of the machine's picture and atlas, the colour of its rays, and the confetti for turning its handle.</summary>
    private static (string Look, Color Rays, int Confetti) LookOf(GachaType type) => type switch
    {
        GachaType.Normal => ("", Colors.ClaretLight, 0),
        GachaType.Rare => ("-gold", Colors.Gold, 15),
        _ => ("-platinum", Colors.Platinum, 30),
    };

    private async Routine Invite()
    {
        var hand = new Sprite("guide-hand") { At = Handle + new Vector2(16, -30) };
        var words = new Label(TextManager.GetText("gacha/show/turnHandle"), Styles.Title.OnCloth()) { Y = trayY };
        scene.Add(hand, words);
        hand.MoveTo(hand.At + new Vector2(4, -8), 0.4f, Ease.QuadInOut).PingPong = true;
        handle.TurnTo(-14, 0.4f, Ease.QuadInOut).PingPong = true;
        await WaitForTap();
        hand.Destroy();
        words.Destroy();
        tray.FadeTo(0, TrayTime);
    }

    private async Routine TurnHandle()
    {
        SoundManager.PlaySe(SeType.GachaTrigger);
        cannon.Burst(firstBurst);
        handle.StopTweens();
        handle.TurnTo(-360, 0.6f, Ease.BackOut);
        await machine.Tween(0.5f, share => machine.Angle = 2.5f * MathF.Sin(share * 3 * MathF.Tau) * (1 - share), Ease.Linear).Done;
    }

    private async Routine Celebrate()
    {
        SoundManager.PlaySe(SeType.GetItem);
        rays.ColorTo(roulette.Light, 0.3f);
        rays.FadeTo(0.6f, 0.3f);
        cannon.Burst(10 * Best);
        if ((HorseRank)Best is HorseRank.S or HorseRank.SS)
        {
            var flash = new Curtain(Color.White) { Touchable = false };
            Add(Confetti.Rain(rate: 24), flash);
            SoundManager.PlaySe(SeType.GachaRace_Cheer);
            await flash.FadeTo(0, 0.6f, Ease.QuadOut).Done;
        }

        await Seconds(0.5f);
    }

    private void RollOut(int index, int rarity)
    {
        float pitch = MathF.Min(WidestPitch, TrayWidth / rarities.Length);
        Vector2 place = new((index - (rarities.Length - 1) / 2f) * pitch, trayY);
        var capsule = new Capsule(rarity) { At = Chute, Zoom = 0.4f };
        scene.Add(capsule);
        SoundManager.PlaySe(SeType.GachaCapsule);
        capsule.MoveTo(new((Chute.X + place.X) / 2, Chute.Y + 50), place, 0.45f, Ease.Linear);
        capsule.TurnTo(place.X < Chute.X ? 360 : -360, 0.6f, Ease.QuadOut);
        capsule.ScaleTo(MathF.Min(1, pitch / 33), 0.3f, Ease.BackOut);
        machine.Scale = new(1.03f, 0.97f);
        machine.ScaleTo(1, ShortestGap, Ease.QuadOut);
    }
}

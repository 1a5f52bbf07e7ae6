using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>
/// The reveal of one horse, Lei or piece of harness, over the whole screen: its capsule drops, gathers light and bursts, and its
/// detail window follows. The rarer it is, the longer and louder all that gets. A touch skips an act.
/// </summary>
public sealed class GetItemAnim : Node
{
    /// <summary>The large capsules. A screen that preloads them has one at hand from the first frame.</summary>
    public const string Atlas = "capsules";

    private const float CapsuleZoom = 2.4f;
    private const float FadeTime = 0.2f;
    private const float ShakeTime = 0.5f;

    private readonly int rarity;
    private readonly Capsule capsule;
    private readonly PrizeStage prize;
    private readonly Rays rays = new(diameter: 760) { Alpha = 0 };
    private readonly Node middle = new() { At = new(160, -App.Current.Height * 0.44f) };
    private readonly Curtain flash = new(Color.White) { Alpha = 0 };
    private readonly RarityBack back = new();
    private readonly Confetti cannon = Confetti.Cannon(reach: 150);

    private GetItemAnim(int rarity, Capsule capsule, PrizeStage prize)
    {
        this.rarity = rarity;
        this.capsule = capsule;
        this.prize = prize;
        Preload(Atlas);

        // Over the header, and under the detail window.
        Z = Depths.Header - 1;
        Alpha = 0;
        rays.Color = capsule.Light;

        // Dim golden rays alone would look brown.
        rays.Add(new Sprite("glow") { Size = new(700), Color = capsule.Light, Glows = true, Alpha = 0.8f });
        capsule.Enlarge(CapsuleZoom);
        capsule.Y = App.Current.Height / 2;
        back.Focus = middle.Y;
        back.Alpha = 0;
        back.SetRarity((HorseRank)capsule.Rarity);
        middle.Add(rays, prize, capsule, cannon);
        Add(new Curtain(Colors.NightDeep), back, middle, flash);
    }

    /// <summary>1 up to rank A, 2 up to L, and 3 for the two highest ranks.</summary>
    private int Grandeur => (HorseRank)rarity switch
    {
        >= HorseRank.SL => 3,
        >= HorseRank.S => 2,
        _ => 1,
    };

    /// <summary>Ends when the player has closed the horse's detail window.</summary>
    public static Routine Play(NwDataUserHorse horse) =>
        new GetItemAnim((int)horse.Master.Rank, Capsule.Of(horse), new PrizeStage(horse))
            .Play(() => MenuHorseDetail.Show(horse, isPrize: true));

    /// <summary>Ends when the player has closed the Lei's detail window.</summary>
    public static Routine Play(NwDataUserLei lei) =>
        new GetItemAnim(lei.Master.Rarity, new Capsule(lei.Master.Rarity), new PrizeStage(lei.Master))
            .Play(() => MenuLeiDetail.Show(lei.Master, isPrize: true));

    /// <summary>Ends with a touch: all there is to say about harness stands under it.</summary>
    /// <param name="rarity">The capsule's colour, from 1 to 8.</param>
    public static Routine Play(MasterHarnessData harness, int rarity) =>
        new GetItemAnim(rarity, new Capsule(rarity), new PrizeStage(harness))
            .Play();

    /// <param name="showDetail">Opens a window over the whole screen, and ends when the player has closed it.</param>
    private async Routine Play(Func<Routine>? showDetail = null)
    {
        App.Current.Overlay<Layer>().Add(this);
        try
        {
            FadeTo(1, FadeTime, Ease.Linear);
            await ScreenTouchReactionObject.EndOrTouch(Run(Gather()));
            Burst();
            await ScreenTouchReactionObject.EndOrTouch(Run(Admire()));
            if (showDetail == null)
            {
                await ScreenTouchReactionObject.NextTouch();
                await FadeTo(0, FadeTime, Ease.Linear).Done;
                return;
            }

            // It goes behind the window, or it would flash up once more when that closes.
            Routine detail = showDetail();
            FadeTo(0, FadeTime, Ease.Linear, delay: GlobalConfig.MenuOutTime);
            await detail;
        }
        finally
        {
            Destroy();
        }
    }

    private async Routine Gather()
    {
        await capsule.MoveTo(Vector2.Zero, 0.35f, Ease.QuadIn).Done;
        SoundManager.PlaySe(SeType.DropCapsule);
        capsule.Scale = new Vector2(1.25f, 0.75f) * CapsuleZoom;
        await capsule.ScaleTo(CapsuleZoom, 0.25f, Ease.BackOut).Done;
        for (int round = 1; round <= Grandeur; round++)
        {
            SoundManager.PlaySe(SeType.GachaCapsule);
            rays.FadeTo(0.15f + 0.12f * round, ShakeTime, Ease.Linear);
            DrawRingIn();
            await capsule.Shake(ShakeTime, whiteness: (float)round / Grandeur).Done;
        }
    }

    private void DrawRingIn()
    {
        var ring = new Sprite("ring") { Size = new(420), Color = capsule.Light, Glows = true, Alpha = 0 };
        middle.Insert(1, ring);
        ring.FadeTo(0.8f, ShakeTime, Ease.QuadIn);
        ring.ScaleTo(0.15f, ShakeTime, Ease.QuadIn).Ended = ring.Destroy;
    }

    private void Burst()
    {
        SoundManager.PlaySe(SeType.GachaCapsuleOpen);
        SoundManager.PlayJingle(Grandeur switch
        {
            1 => SeType.JingleGetItem,
            2 => SeType.JingleGetItemSRare,
            _ => SeType.JingleGetItemURare,
        });
        capsule.StopTweens();
        capsule.Y = 0;
        capsule.Burst();
        flash.Alpha = 1;
        flash.FadeTo(0, 0.3f + 0.1f * Grandeur, Ease.QuadOut);
        rays.Destroy();
        back.Alpha = 1;
        cannon.Burst(12 * rarity);
        if (Grandeur > 1)
            Add(Confetti.Rain(rate: 3 * rarity));
        prize.Appear();
    }

    private async Routine Admire() => await Seconds(1.4f + 0.5f * Grandeur);

    private sealed class Layer : Node;
}

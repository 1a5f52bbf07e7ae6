namespace Rosette.Client.Rewards;

/// <summary>The shell of a capsule in the colour of a rarity. It shakes and bursts; the two rarest kinds wear a halo.</summary>
public sealed class Capsule : Node
{
    private const int HaloRarity = 7;
    private const float BurstTime = 0.4f;

    // The lights that go with the capsules' colours.
    private static readonly Color[] Lights =
    [
        new(0xDD, 0xB8, 0x94), new(0xA8, 0xE0, 0xC0), new(0xC8, 0xDC, 0xFF), Colors.Gold,
        new(0xFF, 0x8C, 0x32), new(0xBE, 0x6E, 0xFF), new(0xFF, 0x46, 0x78), new(0x50, 0xDC, 0xFF),
    ];

    private readonly int frame;
    private readonly Sprite shell;
    private readonly Node halo = new();

    /// <param name="rarity">From 1 to 8.</param>
    /// <param name="isPlus">The halo is doubled.</param>
    public Capsule(int rarity, bool isPlus = false)
    {
        frame = Math.Clamp(rarity, 1, Lights.Length) - 1;
        Add(halo, shell = new Sprite($"capsule/{frame}"));
        if (rarity < HaloRarity)
            return;

        halo.Add(new Sprite("glow") { Size = new(76), Color = Light }, new Sprite("ring") { Size = new(44), Color = Light });
        if (isPlus)
            halo.Add(new Sprite("ring") { Size = new(50), Color = Colors.Gold });
        halo.ScaleTo(1.06f, 0.5f, Ease.QuadInOut).PingPong = true;
    }

    /// <summary>From 1 to 8.</summary>
    public int Rarity => frame + 1;

    public Color Light => Lights[frame];

    /// <summary>The capsule of a horse: SL+ and UL have the double halo.</summary>
    public static Capsule Of(NwDataUserHorse horse) =>
        new((int)horse.Master.Rank, horse.Master.Rank > HorseRank.SL || (horse.Master.Rank == HorseRank.SL && horse.RarityRankPlus != 0));

    /// <summary>Grows, with a picture that is sharp at that size.</summary>
    public void Enlarge(float zoom)
    {
        Zoom = zoom;
        shell.Show("large-capsule", frame);
    }

    /// <summary>Rocks three times, ever harder, and turns white up to a share.</summary>
    public Tween Shake(float seconds, float whiteness = 1) => Tween(
        seconds,
        share =>
        {
            shell.Angle = MathF.Sin(share * 3 * MathF.Tau) * (8 + 12 * share);
            shell.Zoom = 1 + 0.15f * share * whiteness;
            shell.Tint = Color.Lerp(Color.Clear, Color.White, share * share * whiteness * 0.8f);
        },
        Ease.Linear);

    /// <summary>Lid and cup fly apart in a flash. The capsule is destroyed afterwards.</summary>
    public void Burst()
    {
        Clear();
        var lid = new Sprite($"capsule-lid/{frame}");
        var cup = new Sprite($"capsule-cup/{frame}");
        var ring = new Sprite("ring") { Size = new(30), Color = Light };
        var flash = new Sprite("glow") { Size = new(90), Glows = true };
        Add(cup, lid, ring, flash);
        lid.MoveTo(new(14, 30), BurstTime);
        lid.TurnTo(-50, BurstTime);
        cup.MoveTo(new(-6, -22), BurstTime);
        cup.TurnTo(20, BurstTime);
        ring.ScaleTo(2.6f, BurstTime);
        FadeTo(0, BurstTime, Ease.QuadOut).Ended = Destroy;
    }
}

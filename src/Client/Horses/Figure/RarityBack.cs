namespace Rosette.Client.Horses;

/// <summary>
/// The backdrop of a rank, as large as the screen and placed at its top left corner. From S on light turns in it, from SS on it
/// twinkles, and from L on confetti falls.
/// </summary>
public sealed class RarityBack : Node
{
    private const float DegreesASecond = 9;

    private readonly AssetSprite ground = new() { X = 160 };
    private readonly Sprite light = new() { X = 160, Size = new(400), Glows = true, Alpha = 0.45f };
    private readonly Particles twinkles = new("spark")
    {
        X = 160, Spread = new(160, 130), Rate = 9, Life = new(0.7f, 1.4f), Speed = new(0, 8), StartSize = new(8, 18), Spin = new(-40, 40),
    };

    private readonly Particles confetti = new("spark")
    {
        At = new(160, 6), Spread = new(160, 0), Rate = 7, Life = new(4, 6), Speed = new(45, 80), Direction = new(255, 285),
        StartSize = new(5, 8), Growth = 1, To = Color.White.WithAlpha(0.3f),
    };

    private HorseRank shown;

    public RarityBack()
    {
        confetti.Picture = App.Current.Pictures.Frames("confetti")[1];
        ground.Arrived = SetBackgroundEffect;
        Add(ground, light, twinkles, confetti);
        Focus = -200;
        Active = false;
    }

    /// <summary>The height from which the rays spread: that of the horse.</summary>
    public float Focus
    {
        set
        {
            ground.Y = light.Y = twinkles.Y = value;
            ground.Size = new(2 * MathF.Max(-value, App.Current.Height + value));
        }
    }

    /// <summary>Shows the backdrop of a rank, or none for a card without one. The former stays until the new one has arrived.</summary>
    public void SetRarity(HorseRank rank)
    {
        Active = Enum.IsDefined(rank);
        if (!Active || rank == shown)
            return;

        shown = rank;
        Picture? former = ground.Picture;
        ground.Show(AssetType.RankBackground, (int)rank, AssetBundleManager.DefaultImageVersion);
        ground.Picture ??= former;
    }

    protected override void Update() => light.Angle += DegreesASecond * App.Current.Clock.Delta;

    private static void Switch(Particles particles, bool isOn)
    {
        particles.Active = isOn;
        particles.Play();
    }

    private void SetBackgroundEffect()
    {
        light.Active = shown >= HorseRank.S;
        if (light.Active)
            light.Show($"rank-light-{(shown == HorseRank.UL ? HorseRank.L : shown)}");
        Switch(twinkles, shown >= HorseRank.SS);
        Switch(confetti, shown >= HorseRank.L);
    }
}

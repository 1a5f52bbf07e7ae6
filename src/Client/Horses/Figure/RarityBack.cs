namespace Rosette.Client.Horses;

/// <summary>
/// The backdrop of a rank, as large as the screen and placed at its top left corner. From S on light turns in it, from SS on it
/// twinkles, and from L on confetti falls.
/// </summary>
public sealed class RarityBack : Node
{
    private readonly AssetSprite ground = new() { X = 160 };
    private readonly Rays light = new(400) { X = 160, Alpha = 0.45f, Active = false };
    private readonly Particles twinkles = new("spark")
    {
        X = 160, Spread = new(160, 130), Rate = 9, Life = new(0.7f, 1.4f), Speed = new(0, 8), StartSize = new(8, 18), Spin = new(-40, 40),
    };

    private readonly Confetti confetti = Confetti.Rain(7);
    private HorseRank shown;

    public RarityBack()
    {
        ground.Arrived = SetBackgroundEffect;
        twinkles.Active = confetti.Active = false;
        twinkles.Play();
        Add(ground, light, twinkles, confetti);
        Focus = -200;
        Active = false;
    }

    /// <summary>Without its ground, only the light, twinkles and confetti lie over the screen's own background.</summary>
    public bool HasGround { get; init; } = true;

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
        if (!HasGround)
        {
            SetBackgroundEffect();
            return;
        }

        Picture? former = ground.Picture;
        ground.Show(AssetType.RankBackground, (int)rank, AssetBundleManager.DefaultImageVersion);
        ground.Picture ??= former;
    }

    private void SetBackgroundEffect()
    {
        light.Active = shown >= HorseRank.S;
        if (light.Active)
            light.Show($"rank-light-{(shown == HorseRank.UL ? HorseRank.L : shown)}");
        twinkles.Active = shown >= HorseRank.SS;
        confetti.Active = shown >= HorseRank.L;
    }
}

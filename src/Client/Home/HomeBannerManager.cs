namespace Rosette.Client.Home;

/// <summary>The strip of the server's banners. It slides on by itself, can be dragged, and a tap follows the banner's link.</summary>
public sealed class HomeBannerManager : Node
{
    private const float SlideInterval = 8;
    private const float TurningDrag = 8;
    private const float LampPitch = 12;
    private const float LongestTap = 1.5f;

    // 30 pixels of the device.
    private const float FarthestTap = 30 * 320f / 1080;

    private static readonly Vector2 BannerSize = new(298, 55);

    private readonly RingSlider ring = new(TurningDrag)
    {
        Size = BannerSize, OneTouchEnabledTime = LongestTap, MinDragDistance = FarthestTap,
    };

    private readonly BannerActions actions;
    private readonly Sprite lamps = new("purse") { Y = -27.5f, Z = -1, Zoom = 0.66f };
    private readonly Node arrows = new() { Z = -2 };
    private NwDataHomeBanner[] banners = [];
    private NwDataHomeBanner? pressed;
    private Vector2 dragged;

    // Seconds since the last slide, press or release.
    private float elapsed;

    public HomeBannerManager()
    {
        ring.Changed = DrawLamps;
        ring.Touched += _ => Press();
        ring.Dragged += step => dragged += step;
        ring.Released += () => elapsed = 0;
        ring.Tapped = _ => TapButton();
        arrows.Add(Arrow(-1), Arrow(1));
        Add(
            new Sprite("white") { Size = BannerSize, Color = Colors.Night },
            new Window { Size = BannerSize, Nodes = [ring] },
            new PictureFrame(BannerSize) { Z = -1 },
            lamps,
            arrows,
            actions = new BannerActions(rebuild: Init));
    }

    /// <summary>With its frame.</summary>
    public static float StripHeight => BannerSize.Y + 2 * PictureFrame.Rim;

    /// <summary>The banner in the middle.</summary>
    public NwDataHomeBanner? Current => banners.ElementAtOrDefault(ring.Index);

    /// <summary>The banners of the basic info. Those that lead nowhere today are left out.</summary>
    private static NwDataHomeBanner[] Offered =>
        [.. (NwCmdBasicInfo.Known?.HomeBanners ?? []).Where(static banner => banner.ActionType != HomeLinkType.None)];

    /// <summary>Loads the picture that is seen first.</summary>
    public static async Routine<Texture?> LoadFirst() => Offered is [{ } first, ..]
        ? await AssetBundleManager.LoadTexture(AssetType.HomeBanner, first.BannerId, first.ImageVersion)
        : null;

    /// <summary>Starts anew with the banners that are offered now.</summary>
    public void Init()
    {
        banners = Offered;
        Active = banners.Length > 0;
        arrows.Active = lamps.Active = ring.CanSlide = banners.Length > 1;
        elapsed = 0;
        ring.Show(banners.Length, Banner);
        lamps.Width = (banners.Length + 1) * LampPitch;
        DrawLamps();
    }

    protected override void Update()
    {
        elapsed += App.Current.Clock.Delta;
        if (elapsed <= SlideInterval || ring.IsTouched || !ring.CanSlide)
            return;

        elapsed = 0;
        ring.Advance();
    }

    private Button Arrow(int side) => new()
    {
        X = side * 150,
        Look = "button-arrow",
        Scale = new(0.6f * side, 0.6f),
        Tapped = () =>
        {
            elapsed = 0;
            ring.Turn(side);
        },
    };

    private AssetSprite Banner(int index)
    {
        var picture = new AssetSprite { Size = BannerSize };
        picture.Show(AssetType.HomeBanner, banners[index].BannerId, banners[index].ImageVersion);
        return picture;
    }

    private void DrawLamps()
    {
        lamps.Clear();
        for (int i = 0; i < banners.Length; i++)
            lamps.Add(new Sprite("lamp/1") { X = (i - (banners.Length - 1) / 2f) * LampPitch, Alpha = i == ring.Index ? 1 : 0.35f });
    }

    private void Press()
    {
        pressed = Current;
        dragged = default;
        elapsed = 0;
    }

    // The ring takes a slow drag for a tap too.
    private void TapButton()
    {
        if (pressed == null || Math.Abs(dragged.X) >= FarthestTap || Math.Abs(dragged.Y) >= FarthestTap)
            return;

        SoundManager.PlaySe(SeType.ButtonTap);
        actions.ActionBanner(pressed.ActionType, pressed.ActionValue);
    }

    private sealed class Window : Node
    {
        protected override bool Clips => true;
    }
}

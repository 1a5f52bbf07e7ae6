using Rosette.Client.Horses;

namespace Rosette.Client.Result;

/// <summary>The story of a legend that the player has beaten for the first time.</summary>
public sealed class IntroduceHorseMain : MenuBase
{
    private const float AppearTime = 1;
    private const float PaperHeight = 180;
    private const float ButtonsHeight = 54;
    private const float TextWidth = 268;
    private const float PictureSide = 200;

    private bool isRead;

    public IntroduceHorseMain() => AnimType = MenuAnimType.ScrollListHigh;

    public void SetData(NwDataIntroduceHorse legend)
    {
        float bottom = ButtonsHeight - App.Current.Height;
        float floor = bottom + PaperHeight;
        float buttonsY = bottom - ButtonsHeight / 2;
        Add(
            new Sprite("ground-dusk") { Anchor = Anchor.TopLeft, Y = ResultScenery.DuskY(floor) },
            Portrait(legend.LegendHorseId, floor),
            Paper(legend, floor),
            new Button("result/legend/page", "button-cream")
            {
                At = new(66, buttonsY),
                Size = new(108, 40),
                Tapped = () => Run(PageWindow.Browse(legend.Url)),
            },
            new Button("result/ok") { At = new(218, buttonsY), Size = new(180, 40), Tapped = () => isRead = true });
    }

    /// <summary>Ends when the player wants to go on.</summary>
    public Routine Read() => Until(() => isRead);

    // It leaves behind a fade.
    public override void Out() => OutImmediately();

    private static Sprite Paper(NwDataIntroduceHorse legend, float top)
    {
        var story = new KZScrollList { Y = -33, Size = new(TextWidth, 90) };
        story.AddItem(new SpriteTextItem(legend.Description, TextWidth, Styles.Small.Size));
        string facts = TextManager.Format("result/legend/facts", legend.Birthday, legend.Record);
        return new("panel")
        {
            At = new(160, top - PaperHeight / 2),
            Size = new(304, PaperHeight),
            Nodes =
            [
                new Label(legend.Catchcopy, Styles.SmallValue.In(Colors.Claret)) { Y = 72, MaxWidth = TextWidth },
                new Label(legend.LegendHorseName, Styles.Large) { Y = 54, MaxWidth = TextWidth },
                new Sprite("panel-inset") { Y = 28, Size = new(TextWidth + 12, 22) },
                new Label(facts, Styles.SmallValue) { Y = 28, MaxWidth = TextWidth },
                story,
                new ScrollBar { At = new(TextWidth / 2 + 5, story.Y + story.Height / 2), Area = story },
            ],
        };
    }

    private static Node Portrait(int legendId, float floor)
    {
        float zoom = Math.Min(1.3f, (MenuFrame.Top - floor - 4) / PictureSide);
        var picture = new AssetSprite { Size = new(PictureSide) };
        Sprite shadow = HorseFigureSprite.Shadow();
        shadow.Alpha = 0.65f;
        var horse = new Node { Alpha = 0, Nodes = [shadow, picture] };
        NwDataLegendHorseVersion? known = NwCmdBasicInfo.Known?.LegendHorseVersions.FirstOrDefault(one => one.LegendHorseId == legendId);
        picture.Arrived = () => horse.FadeTo(1, AppearTime, Ease.Linear);
        picture.Show(AssetType.Legend, legendId, known?.ImageVersion ?? AssetBundleManager.DefaultImageVersion);
        return new()
        {
            At = new(160, floor + PictureSide / 2 * zoom),
            Zoom = zoom,
            Nodes = [new Rays(diameter: 380) { Color = Colors.Gold, Alpha = 0.6f }, horse],
        };
    }
}

using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>
/// What comes out of the capsule of a <see cref="GetItemAnim"/>, in large, with its name and stars and a sentence about it.
/// </summary>
internal sealed class PrizeStage : Node
{
    private const float FigureZoom = 1.2f;

    private readonly Node figure = new();
    private readonly Node plate = new() { Y = -152 };
    private readonly RarityCreater stars = new() { Y = -188, Zoom = 1.3f };
    private readonly Label words;
    private readonly RankLabel? rank;

    public PrizeStage(NwDataUserHorse horse) : this(horse.Master.Rarity, Purpose.Of(horse.Master))
    {
        var aura = new HorseEffect();
        var picture = new HorseFigureSprite();
        var name = new NameFrame { Zoom = 1.15f };
        figure.Add(new Sprite("glow") { Size = new(300), Glows = true, Alpha = 0.45f }, aura, picture);
        plate.Add(name);
        Add(rank = new RankLabel { Y = 160 });
        aura.ChangeEffect(horse.Master);
        picture.SetData(horse.Master);
        name.SetData(horse);
        rank.SetData(horse);
        Preload(name.All<Sprite>().Append(rank).Select(static part => part.Picture?.Texture).OfType<Texture>());
    }

    public PrizeStage(MasterLeiData lei) : this(lei.Rarity, Purpose.Of(lei)) =>
        ShowThing(lei.Name, new(140), AssetType.EvolutionDetail, lei.Id, lei.ImageVersion);

    public PrizeStage(MasterHarnessData harness) : this(0, Purpose.Of(new Reward(PresentItemType.Harness, harness.Id, 1))) =>
        ShowThing(harness.Name, new(110), AssetType.HarnessIcon, harness.Id, AssetBundleManager.DefaultImageVersion);

    // It is there unseen from the start, so that its pictures load while the capsule shakes.
    private PrizeStage(int starCount, string sentence)
    {
        Alpha = 0;
        stars.Set(starCount);

        // Harness has no stars. Its words begin in their place, or a fourth line would leave the short screen.
        words = new Label(sentence, Styles.Text.OnCloth())
        {
            Y = starCount > 0 ? -204 : -184,
            Anchor = Anchor.Top,
            WrapWidth = 280,
            Align = Align.Center,
        };
        Add(figure, plate, stars, words);
    }

    public void Appear()
    {
        Alpha = 1;
        figure.Zoom = 0.4f;
        figure.ScaleTo(FigureZoom, 0.45f, Ease.BackOut);
        Stamp(plate, delay: 0.3f, zoom: 1);
        for (int i = 0; i < stars.Children.Count; i++)
            Stamp(stars.Children[i], delay: 0.5f + 0.07f * i, zoom: 1);
        words.Alpha = 0;
        words.FadeTo(1, 0.25f, Ease.Linear, delay: 0.8f);
        if (rank != null)
            Stamp(rank, delay: 0.6f + 0.07f * stars.Children.Count, zoom: 1.5f);
    }

    private void ShowThing(string name, Vector2 size, AssetType type, int id, int version)
    {
        var picture = new AssetSprite { Size = size };
        figure.Add(picture);
        plate.Add(new Sprite("name-plate") { Size = new(240, 38) }, new Label(name, Styles.Title.OnCloth()) { MaxWidth = 200 });
        picture.Show(type, id, version);
    }

    private static void Stamp(Node node, float delay, float zoom)
    {
        node.Alpha = 0;
        node.Zoom = 2.2f * zoom;
        node.FadeTo(1, 0.1f, Ease.Linear, delay);
        node.ScaleTo(zoom, 0.25f, Ease.BackOut, delay);
    }
}

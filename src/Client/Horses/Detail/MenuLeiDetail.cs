namespace Rosette.Client.Horses;

/// <summary>A kind of Lei: its picture, its stars, what it is good for, and where it can be won.</summary>
public sealed class MenuLeiDetail : DetailWindow
{
    /// <summary>What the stars, the number and the gaps take.</summary>
    private const float Rest = 84;

    private static readonly Clip<AssetSprite> Sway = new(5, Wrap.Loop)
    {
        { (lei, angle) => lei.Angle = angle, (0, -2.5), (2.5, 2.5), (5, -2.5) },
    };

    private MenuLeiDetail(MasterLeiData lei) : base(NameOf(lei), GlobalConfig.CaptureLei, lei.Id)
    {
        // On a short screen the picture makes room for the words.
        Sprite facts = Facts(lei);
        var picture = new AssetSprite { Size = new(Math.Min(180, Room.Height - facts.Height - Rest)) };
        var stars = new RarityCreater { Zoom = 1.5f };
        var number = new Label(TextManager.Format("common/horse/detail/horseIdFormat", lei.Id), Styles.SmallValue.In(Color.White));
        picture.Show(AssetType.EvolutionDetail, lei.Id, AssetBundleManager.DefaultImageVersion);
        picture.Play(Sway);
        stars.Set(lei.Rarity);

        var column = new Column(picture, stars, new Sprite("panel-night") { Size = new(64, 17), Nodes = [number] })
        {
            At = Room.Middle, Gap = 10,
        };
        column.Add(facts);
        column.Arrange();

        // A Lei is as rare as a horse with as many stars.
        var back = new RarityBack { Focus = column.Y + picture.Y };
        back.SetRarity((HorseRank)lei.Rarity);
        Fill(back, column);
    }

    /// <summary>Ends when the player has left the window.</summary>
    /// <inheritdoc cref="MenuHorseDetail.Show"/>
    public static Routine Show(MasterLeiData lei, bool isPrize = false) => new MenuLeiDetail(lei) { EndsWithTap = isPrize }.Open();

    /// <inheritdoc cref="Show(MasterLeiData, bool)"/>
    public static Routine Show(NwDataUserLei lei) => Show(lei.Master);

    private static Sprite NameOf(MasterLeiData lei) =>
        new("name-plate") { Size = new(224, 36), Nodes = [new Label(lei.Name, Styles.Name.OnCloth()) { MaxWidth = 190 }] };

    private static Sprite Facts(MasterLeiData lei)
    {
        var texts = new Column(Heading("common/purpose/title"), Fact(Purpose.Of(lei))) { Gap = 3 };
        if (lei.GetDescription.Length > 0)
            texts.Add(Heading("common/horse/detail/leiSource"), Fact(lei.GetDescription.Replace('@', '\n')));
        return new("panel") { Size = new(292, LayoutGroup.Bounds(texts).Height + 26), Nodes = [texts] };
    }

    private static Label Heading(string key) => new(TextManager.GetText(key), Styles.Name.In(Colors.Claret));

    private static Label Fact(string text) => new(text) { WrapWidth = 260, Align = Align.Center };
}

using Rosette.Client.Rewards;

namespace Rosette.Gallery;

public static class RewardPages
{
    private static Reward[] EveryKind =>
    [
        new(PresentItemType.HorseCard, Samples.Horse(HorseRank.SS).Master.HorseCardId, 1),
        new(PresentItemType.Lei, Samples.Season.Tables.Leis.First().Id, 3),
        new(PresentItemType.GoldHorseShoe, 0, 5),
        new(PresentItemType.SilverHorseShoe, 0, 200),
        new(PresentItemType.Money, 0, 1_250_000),
        new(PresentItemType.PlatinumHorseShoe, 0, 1),
        new(PresentItemType.GachaTicket, 2, 1),
        new(PresentItemType.RaceTicket, 1, 1),
        new(PresentItemType.Carrot, 2000, 1),
        new(PresentItemType.Harness, Samples.Season.Tables.Harnesses.First().Id, 2),
    ];

    [Gallery("Rewards/Icons and offers")]
    public static Node Offers() => Samples.Newcomer.Opens(static () => new Column(
        new Row(EveryKind.Select(static reward => new PresentIcons(reward))),
        new OfferBoard(new PresentIcons(EveryKind[0]), "First win: Sunhallow Fete", "A gift from the stewards, for a fine first season")
        {
            Note = "Until 31 July, 23:59",
            End = OfferBoard.Action("Take", static () => { }),
        },
        new OfferBoard(new PresentIcons(EveryKind[4]), PresentItemHelper.Describe(EveryKind[4]), "Win three races")
        {
            End = OfferBoard.Price("50", "shoe-gold"),
            Tapped = static () => { },
        },
        new OfferBoard(new PresentIcons(EveryKind[1]), PresentItemHelper.Describe(EveryKind[1]))
        {
            End = OfferBoard.Price("1,500pt"),
            IsClosed = true,
        }));

    [Gallery("Rewards/Level gauge", Frames = [20, 110])]
    public static Node Gauge()
    {
        var gauge = new LevelGauge(240, static level => 100 * level);
        var figures = new Label(Styles.Value) { Y = 20 };
        gauge.Changed = () => figures.Text = $"Level {gauge.Shown.Level}, +{gauge.Gained}, next {gauge.Missing}";
        gauge.Add(figures);
        gauge.Run(gauge.Fill(new(3, 120), new(5, 200)));
        return gauge;
    }

    [Gallery("Rewards/Capsules", Frames = [110])]
    public static Node Capsules() => Samples.Newcomer.Opens(static () =>
    {
        var grid = new CapsuleGrid(EveryKind.Select(static (reward, i) => new CapsuleItem(reward, i % 8 + 1) { IsNew = i == 0 })
            .Concat(Enum.GetValues<HorseRank>().Select(static rank => new CapsuleItem(Samples.Horse(rank)))));
        grid.Run(OpenInTurn(grid));
        return grid;
    });

    [Gallery("Rewards/Reveal of a B horse", Frames = [50, 150])]
    public static Node Common() => Showing(static () => GetItemAnim.Play(Samples.Horse(HorseRank.B)));

    [Gallery("Rewards/Reveal of an SL horse", Frames = [110, 220])]
    public static Node Rare() => Showing(static () => GetItemAnim.Play(Samples.Horse(HorseRank.SL)));

    [Gallery("Rewards/Reveal of a UL horse", Frames = [220])]
    public static Node Rarest() => Showing(static () => GetItemAnim.Play(Samples.Horse(HorseRank.UL)));

    [Gallery("Rewards/Reveal of a Lei", Frames = [190])]
    public static Node Lei() => Showing(static () => GetItemAnim.Play(new NwDataUserLei { Master = Samples.Season.Tables.Leis.Last() }));

    [Gallery("Rewards/Reveal of harness", Frames = [190, 400])]
    public static Node Harness() => Showing(static () => GetItemAnim.Play(Samples.Season.Tables.Harnesses.First(), rarity: 4));

    [Gallery("Rewards/New title", Frames = [40])]
    public static Node Title() => Showing(static async () => await TitleWindow.Show(6, "Ribbon Hunter"));

    private static async Routine OpenInTurn(CapsuleGrid grid)
    {
        for (int i = 0; i < grid.Items.Count; i++)
            await grid.Open(i);
    }

    private static Scene Showing(Func<Routine> show) => Samples.Newcomer.Opens(() => new Script(show));
}

using Rosette.Client.Draws;
using Rosette.Client.Menus;
using Rosette.Client.Shop;
using Rosette.Server;

namespace Rosette.Gallery;

public static class DrawPages
{
    private const int Steps = 2, Fair = 3, Welcome = 6, Trunk = 7;

    private static SamplePlayer BoxEmptier =>
        Samples.Veteran.With(static (player, _) => player.Draws[Trunk] = new DrawProgress { Taken = [.. Enumerable.Range(0, 70)] });

    [Gallery("Draws/Menu/Banners")]
    public static Node Banners() => Samples.Veteran.Opens<GachaMenu>();

    [Gallery("Draws/Menu/Short screen", IsShort = true)]
    public static Node ShortScreen() => Samples.Veteran.Opens<GachaMenu>();

    [Gallery("Draws/Menu/Tickets and silver")]
    public static Node Silver() => Samples.Veteran.Opens(static () => new GachaMenu { Destination = new(5) });

    [Gallery("Draws/Menu/Empty box")]
    public static Node EmptyBox() => BoxEmptier.Opens(
        static () => new GachaMenu { Destination = new(Trunk) },
        before: static async () => await NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());

    [Gallery("Draws/Menu/In the box")]
    public static Node Box() => Samples.Veteran.Opens(static () =>
    {
        Gacha(Trunk).BoxGachaInfo[2].GetFlg = 1;
        return new BoxGachaHorseListMain { Gacha = Gacha(Trunk) };
    });

    [Gallery("Draws/Menu/Offer")]
    public static Node Offer() => Samples.Veteran.Opens(static () => OfferOf(Steps));

    [Gallery("Draws/Menu/Chances")]
    public static Node Chances() => Script.Over(Samples.Veteran, static async () => await ChancesWindow.Show(Gacha(Steps)));

    [Gallery("Draws/Menu/Short of silver")]
    public static Node Short() => Samples.Crowded.Opens(static () => OfferOf(Fair));

    [Gallery("Draws/Menu/First draw", Frames = [240])]
    public static Node First() => MenuThat(static menu => menu.ShowFirstOffer(Gacha(Welcome)));

    [Gallery("Draws/Menu/First draw on the short screen", Frames = [240], IsShort = true)]
    public static Node ShortFirst() => First();

    [Gallery("Draws/Menu/Terms of the first draw", Frames = [240])]
    public static Node FirstTerms() => MenuThat(static menu => menu.FirstCallback(Gacha(Welcome)));

    [Gallery("Draws/Menu/With a suggestion", Frames = [240])]
    public static Node Suggestion() => MenuThat(static menu => menu.SetTextures());

    [Gallery("Draws/Capsule machine", Frames = [70, 150, 300, 360, 430, 540, 720])]
    public static Node Machine() => Staging(
        static () => new GachaAnimMain(Gacha(Fair), Reply(1, 2, 1, 1, 3, 1, 2, 1, 1, 2)),
        static () => Reply(1, 2, 1, 1, 3, 1, 2, 1, 1, 2));

    [Gallery("Draws/Capsule machine in gold", Frames = [70, 150, 380], IsShort = true)]
    public static Node GoldMachine() => MachineFor(GachaType.Rare);

    [Gallery("Draws/Capsule machine in platinum", Frames = [70, 150, 380])]
    public static Node PlatinumMachine() => MachineFor(GachaType.Platinum);

    [Gallery("Draws/Race/Plain", Frames = [100, 270, 340, 470, 540, 630, 700, 780])]
    public static Node PlainRace() => Race(row: 1);

    [Gallery("Draws/Race/For an L horse", Frames = [100, 270, 360, 420, 560, 579, 660, 740, 820])]
    public static Node GoodRace() => Race(row: 7);

    [Gallery("Draws/Race/For the rarest", Frames = [100, 270, 340, 420, 600, 690, 750, 840])]
    public static Node BestRace() => Race(row: 11);

    [Gallery("Draws/Bonus", Frames = [340, 440])]
    public static Node Bonus() => Staging(static () => new NoShow(), static () => Reply(2, 3) with { AllBonusHorses = Reply(4).AllHorses });

    [Gallery("Draws/Result", Frames = [60, 80, 100, 120, 140, 160, 180, 280])]
    public static Node Eleven() => Staging(static () => new NoShow(), Mixed);

    [Gallery("Draws/Result on a short screen", Frames = [280], IsShort = true)]
    public static Node ElevenShort() => Staging(static () => new NoShow(), Mixed);

    [Gallery("Draws/Result of five", Frames = [280])]
    public static Node Five() => Staging(
        static () => new NoShow(),
        static () => Brings("Scarlet Huntress", "Thistledown Jack", "Hearthrunner", "Catherine Wheel", "Puddle"));

    [Gallery("Draws/Result with a rare horse", Frames = [190, 400])]
    public static Node Result() => Staging(static () => new NoShow(), static () => Reply(2, 3, 4, 2, 5, 3, 6, 7, 2, 3, 4));

    [Gallery("Shop/Larger stable")]
    public static Node Stable() => Samples.Veteran.Opens(static () => new ShopMenu { Destination = ShopPhase.HorseExtension });

    [Gallery("Shop/Room for more friends")]
    public static Node FriendPlaces() => Samples.Newcomer.Opens(static () => new ShopMenu { Destination = ShopPhase.FriendExtension });

    [Gallery("Shop/Question", Frames = [90])]
    public static Node Question() =>
        Script.Opens<HorseExtensionMain>(Samples.Veteran, static _ => Visitor.Tap<Client.Rewards.OfferBoard>());

    [Gallery("Shop/Notice of a larger stable")]
    public static Node StableNotice() => Samples.Veteran.Opens<NewExtentionMain>();

    [Gallery("Shop/Notice of a larger Lei box")]
    public static Node LeiNotice() => Samples.Veteran.Opens<NewLeiExtentionMain>();

    [Gallery("Shop/Race tickets")]
    public static Node Tickets() => TicketShop(static async () => await NetworkManager.GetCmd<NwCmdTicketRaceShop>().ExecCmd());

    [Gallery("Shop/Race ticket bought, short screen", IsShort = true)]
    public static Node TicketBought() => TicketShop(static async () =>
    {
        await NetworkManager.GetCmd<NwCmdTicketRaceShopAction>().ExecCmd(1).Make(AssertManager.AskToTryAgain);
        await NetworkManager.GetCmd<NwCmdTicketRaceShop>().ExecCmd();
    });

    /// <summary>The reply of a draw that has brought horses of these ranks, counted from 1.</summary>
    public static NwDataGachaAction Reply(params int[] ranks)
    {
        NwDataUserHorse[] horses = [.. ranks.Select(static rank => Samples.Horse((HorseRank)rank))];
        foreach ((int index, NwDataUserHorse horse) in horses.Index())
            horse.HorseId = index + 1;
        return new() { Horses = horses, AllHorses = horses };
    }

    private static NwDataGachaAction Mixed()
    {
        NwDataUserLei[] leis = [.. Samples.Season.Tables.Leis.Skip(54).Take(2).Select(static kind => new NwDataUserLei { Master = kind })];
        return Brings(
            "Scarlet Huntress", "Hearthrunner", "Golem Cavalier", "Ember Yearling", "Thistledown Jack", "Constellation", "Puddlejumper",
            "Clever Hunter", "Golden Albatross") with
        { Leis = leis, AllLeis = leis };
    }

    private static NwDataGachaAction Brings(params string[] names)
    {
        NwDataUserHorse[] horses =
        [
            .. names.Select(static (name, id) =>
                new NwDataUserHorse(Samples.Season.Tables.Horses.First(card => card.Name == name), 1) { HorseId = id }),
        ];
        return new() { Horses = horses, AllHorses = horses };
    }

    private static NwDataGachaData Gacha(int id) => NwCmdBasicInfo.Known!.GetTargetGachaData(id)!;

    private static Scene TicketShop(Func<Routine> before) =>
        Samples.Veteran.With(static (player, _) => player.RaceTickets.Clear()).Opens(static () => new TicketRaceShopMain(), before);

    private static GachaMain OfferOf(int id)
    {
        var screen = new GachaMain();
        screen.SetData(Gacha(id), NwDataGachaData.Kind.Single);
        return screen;
    }

    private static Scene MenuThat(Action<GachaMenu> act) => Script.Opens<GachaMenu>(Samples.Veteran, async menu => act(menu));

    private static Scene MachineFor(GachaType type) =>
        Staging(() => new GachaAnimMain(new() { UseType = type, Colors = [3, 4, 5, 6] }, Reply(3, 5, 4)), static () => Reply(3, 5, 4));

    private static Scene Race(int row) => Staging(
        () => new GachaRaceAnimMain(new(MasterDataManager.Instance.GachaAnimRates.First(rate => rate.Id == row))),
        static () => Reply(4));

    private static Scene Staging(Func<DrawShow> show, Func<NwDataGachaAction> reply) =>
        Samples.Newcomer.Opens(() => new Presenter(show(), new(GachaType.Normal, reply())));

    private sealed class NoShow : DrawShow
    {
        protected override Routine Acts() => Routine.All();
    }

    /// <summary>Presents a draw, and taps for the player after a second.</summary>
    private sealed class Presenter(DrawShow show, GachaResult result) : MenuBase
    {
        private Button? Ok => result.Find<Button>(static button => button.Caption?.Text == "OK");

        protected override void Start()
        {
            Run(DrawStage.Present(show, result));
            Run(TapWhenAsked());
        }

        private async Routine TapWhenAsked()
        {
            await Until(() => show.WaitsForTap || Ok != null);
            await Seconds(1);
            if (Ok != null)
                Ok.Tap();
            else
                await Visitor.Drag(new Vector2(160, -200));
        }
    }
}

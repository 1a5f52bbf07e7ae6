/*
 * Takes the game to each place where something is paid, loses the reply, and checks that the
 * server has charged once and that the game's copy agrees. Counters names for each command the
 * player, the screen to open and the taps that lead to the payment; its keys feed the theories
 * through Commands. GoTo walks that way, LeaveUnanswered adds the lost payment, and OnServer and
 * Balances give the account to compare before and after. The last test holds the table against the
 * command classes, so that a new payment can't be left out.
 */
using System.Text.RegularExpressions;
using Rosette.Client.Farm;
using Rosette.Client.Growth;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>Everything that costs the player something is paid once, although the first reply gets lost.</summary>
public sealed class PaymentTests
{
    /// <summary>
    /// Static fields are set in the order in which they stand. The sample players have to stay
    /// above Counters, and Shopper above Tired, or they would still be null when they are used.
    /// </summary>
    private static readonly SamplePlayer Shopper = Samples.Veteran.With(static (player, world) =>
    {
        player.HorseBox = 400;
        player.Plates.Add(NwDataHorsePointGoodsList.OpeningPlate);
        // Prizes 0 to 69 of box 7 are already taken, so that filling it again has something to put
        // back.
        player.Draws[7] = new() { Taken = [.. Enumerable.Range(0, 70)] };
        // Starts without carrots, so that the row for half a bar can give exactly one and its use
        // can't be repeated.
        player.Carrots.Clear();
    });

    /// <summary>
    /// Some entry points have to be missing, or there would be nothing to refill.
    /// </summary>
    private static readonly SamplePlayer Tired = Shopper.With(static (player, world) => player.SpendEntryPoints(10, world));

    private static readonly SamplePlayer Grower = Samples.Newcomer.ReadyToGrow("Forgeheart").ReadyToGrow("Cayenne Count");

    private static readonly SamplePlayer Exceeded = Samples.Newcomer.ReadyToGrow("Forgeheart", static horse => horse.ExceedCount = 5);

    /// <summary>Where the player pays with each command, and the taps from there. The last one pays.</summary>
    private static readonly Dictionary<Type, Counter> Counters = new()
    {
        [typeof(NwCmdEntryPointRecovery)] = Shop(ShopPhase.Top, "Refill entry points", "Refill") with { Player = Tired },
        [typeof(NwCmdItemPointRecovery)] = Shop(ShopPhase.Top, "Refill entry points", "Half a bar") with
        {
            Player = Tired.With(static (player, _) => player.Carrots[(int)NwDataRecoveryItems.ItemId.Carrot50] = 1),
        },
        [typeof(NwCmdTicketRaceShopAction)] = Shop(ShopPhase.TicketRaceShop, "Lost Milestone", "Buy"),
        [typeof(NwCmdFarmExtension)] = Shop(ShopPhase.HorseExtension, "Room for 50 more horses", "Buy"),
        [typeof(NwCmdEvolutionExtension)] = Shop(ShopPhase.LeiExtension, "Room for 50 more Leis", "Buy"),
        [typeof(NwCmdFriendExtension)] = Shop(ShopPhase.FriendExtension, "Room for 5 more friends", "Buy"),
        [typeof(NwCmdHorsePointGoodsExec)] = Farm(Shopper, FarmPhase.HorsePointExchange, "Ember Pacer × 3", "Yes"),
        [typeof(NwCmdHorseSell)] = new(Shopper, Pick<SellHorseSelect>, "Sell", "Yes"),
        [typeof(NwCmdPowerupSell)] = new(Shopper, Pick<SellPowerupHorseSelect>, "Sell", "Yes"),
        [typeof(NwCmdEvolutionItemSell)] = new(Shopper, PickLei, "Sell", "Yes"),
        [typeof(NwCmdGachaAction)] = Draw(3, "Draw 10", "Draw 10"),
        [typeof(NwCmdBoxGachaReset)] = Draw(7, "Fill it again", "Fill it"),
        [typeof(NwCmdHorseEnhance)] = new(Grower.With(static (player, _) => player.Money = 50_000), PickMaterial, "Train"),
        [typeof(NwCmdHorseEvolution)] = Farm(Grower, FarmPhase.Evolution, "Change", "Forgeheart", "Evolve!"),
        [typeof(NwCmdHorseReincarnation)] = Farm(Grower, FarmPhase.Evolution, "Change", "Change", "Rebirth B", "Be reborn!"),
        [typeof(NwCmdBreakthroughBonusExec)] = new(Exceeded, PickBonus, "Yes"),
    };

    /// <summary>What the player of the table can do but once.</summary>
    private static readonly Type[] Once =
    [
        typeof(NwCmdEntryPointRecovery), typeof(NwCmdItemPointRecovery), typeof(NwCmdTicketRaceShopAction), typeof(NwCmdBoxGachaReset),
        typeof(NwCmdHorseEvolution), typeof(NwCmdHorseReincarnation), typeof(NwCmdBreakthroughBonusExec),
    ];

    /// <summary>
    /// Pays with the reply cut off, then pays again with the line whole. The second payment must be
    /// taken for the first: the server's account stays as it is, and the game's copy catches up
    /// with it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Commands))]
    public void It_is_paid_once_and_the_copy_adds_up(Type command)
    {
        Counter counter = Counters[command];
        using TestGame game = TestGame.Start(counter.Player, breakingLine: true);
        game.Open<MainMenuLogic>();
        game.Do(static () => Array.ForEach([HelpMessageType.Shop, HelpMessageType.Evolution], TutorialManager.UpdateHelpMessage));
        counter.Open(game);
        // Stops short of the last tap, which is left to Pay.
        foreach (string words in counter.Taps[..^1])
        {
            game.Tap(words);
            game.Seconds(1);
        }

        // Taken after the way to the counter, so that the payment is the only thing between this
        // and the next snapshot.
        string before = OnServer(game);

        // The command's own name is used, so other commands still get their replies through.
        game.Line!.CutReplies = ((NwCmdBase)Activator.CreateInstance(command)!).Url.ApiName;
        Pay();
        // Commands differ in what follows a lost reply: an error window, which has to be put away
        // first, or a question with the words "only once", from which the player can pay again
        // directly.
        game.WaitFor(() => CommonWindow.IsErrorPending || game.Sees("only once"));
        game.Line.CutReplies = null;
        if (game.Do(() => CommonWindow.IsErrorPending))
            game.Tap("Not now");
        string paid = OnServer(game);
        // Shows that the first payment did arrive. Otherwise the comparison after the second would
        // prove nothing.
        Assert.NotEqual(before, paid);

        Pay();
        game.WaitFor(() => !game.Sees("only once"));
        game.Seconds(1);

        Assert.Equal(paid, OnServer(game));
        game.CompareWithServer();

        void Pay()
        {
            game.WaitFor(() => !game.App.InputLock.Locked);
            // Takes the last button with these words, because a window may repeat those of the
            // menu under it, as "Draw 10" does in its row. Suspended ones are passed over.
            game.Tap(game.App.Root.All<Button>().Last(button => button.Caption?.Text == counter.Taps[^1] && !button.SuspendedInTree));
        }
    }

    /// <summary>
    /// The player pays, the reply is lost, and he goes elsewhere. By then the copy must be right
    /// again. Back at the counter, what can be done but once must be gone, and anything else must
    /// cost what the screen says.
    /// </summary>
    [Theory]
    [MemberData(nameof(Commands))]
    public void Who_leaves_it_unanswered_sees_what_has_come_of_it_and_pays_what_is_shown(Type command)
    {
        Counter counter = Counters[command];
        using TestGame game = TestGame.Start(counter.Player, breakingLine: true);
        game.Open<MainMenuLogic>();
        game.Do(static () => Array.ForEach([HelpMessageType.Shop, HelpMessageType.Evolution], TutorialManager.UpdateHelpMessage));
        LeaveUnanswered(command, game);
        game.Seconds(1);
        // Another menu gives the game the occasion to find out what has become of the payment,
        // before the copies are compared.
        game.Do(static () => MainMenuLogic.TouchFriend());
        game.Seconds(1);
        game.CompareWithServer();

        Button? again = GoTo(counter, game);

        // Null means that the thing is no longer on offer, which has to be so for the commands in
        // Once and for no others.
        Assert.Equal(Once.Contains(command), again == null);
        if (again == null)
            return;

        // The texts are read before the tap, as they are what the player agrees to.
        string[] shown = game.Do(static () => Sight.All<Label>().Select(static label => label.Text).ToArray());
        long[] before = Balances(game);
        string stored = OnServer(game);
        string sent = "";
        game.Line!.Rewrite = request => sent += request;
        game.Tap(again);
        // Waits for the stored account itself to change, so no text of a particular menu is
        // needed.
        game.WaitFor(() => OnServer(game) != stored);
        game.Line.Rewrite = null;

        // A sale raises a balance where a purchase lowers it, so the size of the change is what
        // counts. Balances that stay the same drop out.
        long[] taken = [.. before.Zip(Balances(game), static (had, has) => Math.Abs(had - has)).Where(static part => part > 0)];
        // Each change must have been on the screen as a number of its own: a change of 50 is found
        // in "50 left", but not in "500" or "1,050".
        Assert.All(taken, part => Assert.Contains(shown, text => Regex.IsMatch(text, $@"(?<![\d,]){part:N0}(?![\d,])")));
        // One of the changes must also have gone to the server as the price agreed to. Payments
        // that touch none of these balances, such as one with a carrot, pass.
        Assert.True(taken.Length == 0 || taken.Any(part => Regex.IsMatch(sent, $@"(price|money|price_shown)={part}\b")), "Send the price!");
    }

    /// <summary>
    /// After a payment whose reply was lost, the cards that were picked for it may not be picked
    /// still, or the next tap would use up more of the same.
    /// </summary>
    [Theory]
    [InlineData(typeof(NwCmdHorseEnhance))]
    [InlineData(typeof(NwCmdPowerupSell))]
    public void Who_looks_about_after_an_unanswered_payment_doesnt_find_the_same_teachers_picked_again(Type command)
    {
        Counter counter = Counters[command];
        using TestGame game = TestGame.Start(counter.Player, breakingLine: true);
        game.Open<MainMenuLogic>();
        LeaveUnanswered(command, game);
        string paid = OnServer(game);
        // For training, the player also looks into the list of teachers and comes back without a
        // choice, which must not bring the old one back.
        if (command == typeof(NwCmdHorseEnhance))
        {
            game.Tap("Choose");
            game.Seconds(1);
            game.Do(static () => TitleBoardManager.Instance.TouchBack());
        }

        game.Seconds(1);

        // In both rows the first of the taps is the button that needs a picked card. With nothing
        // picked it has to be disabled.
        Assert.False(game.Do(() => Sight.All<Button>().Last(button => button.Caption?.Text == counter.Taps[0]).Enabled));
        Assert.Equal(paid, OnServer(game));
    }

    [Fact]
    public void A_draw_that_is_repeated_after_the_account_was_loaded_brings_its_prizes_once()
    {
        using TestGame game = TestGame.Start(Shopper, breakingLine: true);
        game.Open<MainMenuLogic>();
        LeaveUnanswered(typeof(NwCmdGachaAction), game);
        // The load already brings the prizes of the lost draw. When the draw is repeated, its
        // reply tells of them again, and they must not be added a second time.
        game.Do(NetworkManager.RenewAccount);
        game.Seconds(1);

        game.Tap("Draw 10");
        game.Seconds(1);

        game.CompareWithServer();
    }

    [Fact]
    public void Who_goes_back_from_an_unanswered_draw_sees_what_is_left()
    {
        using TestGame game = TestGame.Start(Shopper, breakingLine: true);
        game.Open<MainMenuLogic>();
        LeaveUnanswered(typeof(NwCmdGachaAction), game);

        game.Do(static () => TitleBoardManager.Instance.TouchBack());

        // Reads the balance from the server's account, so the old figure on the screen doesn't
        // satisfy the wait.
        game.WaitFor(() => game.Sees($"You have {game.Account.FriendPoints:N0}"));
    }

    /// <summary>
    /// Makes the request carry another price than the true one, as if it had changed since the
    /// screen was drawn. The player must be asked, "No" must leave the account alone, and "Yes"
    /// must take the true price.
    /// </summary>
    [Theory]
    [InlineData(typeof(NwCmdEntryPointRecovery))]
    [InlineData(typeof(NwCmdTicketRaceShopAction))]
    [InlineData(typeof(NwCmdFarmExtension))]
    [InlineData(typeof(NwCmdEvolutionExtension))]
    [InlineData(typeof(NwCmdFriendExtension))]
    [InlineData(typeof(NwCmdHorsePointGoodsExec))]
    [InlineData(typeof(NwCmdGachaAction))]
    [InlineData(typeof(NwCmdHorseSell))]
    [InlineData(typeof(NwCmdPowerupSell))]
    [InlineData(typeof(NwCmdEvolutionItemSell))]
    [InlineData(typeof(NwCmdHorseEnhance))]
    [InlineData(typeof(NwCmdHorseEvolution))]
    [InlineData(typeof(NwCmdHorseReincarnation))]
    public void A_price_that_has_changed_is_told_before_it_is_taken(Type command)
    {
        Counter counter = Counters[command];
        using TestGame game = TestGame.Start(counter.Player, breakingLine: true);
        game.Open<MainMenuLogic>();
        game.Do(static () => Array.ForEach([HelpMessageType.Shop, HelpMessageType.Evolution], TutorialManager.UpdateHelpMessage));
        string before = OnServer(game);
        long[] had = Balances(game);

        // "No" has to come first: it must leave the account untouched, and so the snapshots above
        // still hold when "Yes" is tried.
        Assert.Equal(before, Answer("No"));
        Assert.NotEqual(before, Answer("Yes"));

        string Answer(string answer)
        {
            Button pay = GoTo(counter, game)!;
            string price = "";
            // Finds the digits behind the names under which a price is sent and leaves the rest of
            // the request as it is.
            game.Line!.Rewrite = request => Regex.Replace(request, $@"(?<=(price|money|{Protocol.PriceShown})=)\d+", shown =>
            {
                // As if the game had shown another price, but only once.
                game.Line.Rewrite = null;
                // The number the game sent is the true price, so it is the one the question has to
                // name.
                price = $"{int.Parse(shown.Value):N0}";
                // The wrong price has as many digits as the true one, as the line needs, and
                // differs from it: 300 becomes 999, and 950 becomes 888.
                return new string(shown.Value[0] == '9' ? '8' : '9', shown.Length);
            });
            game.Tap(pay);
            game.WaitFor(() => game.Sees("The price has changed to") && game.Sees(price));
            game.Tap(answer);
            game.Seconds(1);
            IEnumerable<long> changes = had.Zip(Balances(game), static (old, now) => Math.Abs(old - now));
            // After "Yes" some balance has moved by exactly the true price; after "No" none has.
            Assert.Equal(answer == "Yes", changes.Any(change => $"{change:N0}" == price));
            return OnServer(game);
        }
    }

    /// <summary>
    /// With the line down the game can't learn what became of the payment. A tap on the button,
    /// which still shows old figures, must lead to a message and not to a second payment, even if
    /// the account is loaded while the finger is down.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_walks_about_while_the_line_is_down_pays_nothing_on_old_figures(bool loadsUnderTheFinger)
    {
        Counter counter = Counters[typeof(NwCmdHorseEnhance)];
        using TestGame game = TestGame.Start(counter.Player, breakingLine: true);
        game.Open<MainMenuLogic>();
        Button train = GoTo(counter, game)!;
        // Cuts the replies to all commands, so that a reload fails along with the payment.
        game.Line!.CutReplies = Protocol.CommandPath;
        game.Tap(train);
        game.Tap("Not now");
        string paid = OnServer(game);
        game.Do(static () => MainMenuLogic.TouchFarm());
        game.Seconds(1);
        train = GoTo(counter, game)!;
        // The line is whole again before the finger comes down, so a payment could get through if
        // the game let it.
        game.Line.CutReplies = null;

        game.App.Touches.Down(train.StageAt);
        game.Frames(2);
        // The press is spread over 22 frames, so that the load can begin between touching the
        // button and letting go.
        if (loadsUnderTheFinger)
            game.Do(NetworkManager.RenewAccount);
        game.Frames(20);
        game.App.Touches.Up(train.StageAt);
        game.Tap("OK");

        Assert.Equal(paid, OnServer(game));
        game.CompareWithServer();
    }

    [Fact]
    public void An_entry_is_paid_once_and_its_race_is_not_lost_with_the_reply()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
        game.Finish(RaceScenes.EnterHopelessRace);
        int before = game.Do(UserDataManager.GetEntryPoint);
        // The entry is paid when the race starts to run, so losing this reply leaves the server
        // paid and the game in doubt.
        game.Line!.CutReplies = "race_run";
        var race = (GameLogic)game.Open(RaceLoader.Open);
        game.Tap("Not now");
        // Read while the game doesn't yet know of the payment. It is the figure that both ends
        // must still show once the race has begun.
        int paid = game.Account.EntryPoints.Points;
        game.Line.CutReplies = null;

        game.Tap("Stay");
        game.WaitFor(() => race.IsWaitingForPlayer);

        Assert.True(paid < before);
        Assert.Equal((paid, paid), (game.Account.EntryPoints.Points, game.Do(UserDataManager.GetEntryPoint)));
    }

    /// <summary>
    /// In the first case only the exchange's reply is lost, and the game can reload the account at
    /// once. In the second every command's reply is lost, so the reload fails as well, and the next
    /// choice has to wait for it.
    /// </summary>
    [Theory]
    [InlineData("horse_point_goods_exec")]
    [InlineData(Protocol.CommandPath)]
    public void Who_leaves_an_unanswered_exchange_decides_on_the_next_with_true_figures(string lost)
    {
        using TestGame game = TestGame.Start(Shopper, breakingLine: true);
        game.Open<MainMenuLogic>();
        game.Do(static () => MainMenuLogic.TouchFarm(FarmPhase.HorsePointExchange));
        game.Tap("Ember Pacer × 3");
        game.WaitFor(() => game.Sees("You will have 2,120pt left"));
        game.Line!.CutReplies = lost;
        game.Tap("Yes");
        game.WaitFor(() => game.Sees("only once"));
        game.Tap("No");
        game.WaitFor(() => !CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Line.CutReplies = null;
        // The figures are still in doubt here. The first tap is answered with a message in place
        // of an offer, and after that the account is loaded.
        if (lost == Protocol.CommandPath)
        {
            game.Tap("Ember Tutor × 2");
            game.WaitFor(() => game.Sees("An answer got lost"));
            game.Tap("OK");
        }

        game.WaitFor(() => game.Sees("2,120pt") && !game.App.InputLock.Locked);
        game.Tap("Ember Tutor × 2");

        // Counts from the balance after the lost exchange: 2,120 - 80 = 2,040. A copy that had
        // missed that exchange would promise more.
        game.WaitFor(() => game.Sees("You will have 2,040pt left"));
    }

    /// <summary>
    /// The payment fails on the full disk and the player is told. Once there is room, the same
    /// button has to work without opening the shop anew.
    /// </summary>
    [Fact]
    public void Where_the_disk_is_full_the_player_hears_why_and_pays_when_there_is_room()
    {
        using TestGame game = TestGame.Start(Shopper);
        game.Open<MainMenuLogic>();
        game.Do(static () => MainMenuLogic.TouchShop(ShopPhase.FriendExtension));
        game.Tap("Room for 5 more friends");
        game.Server.FillDisk();
        game.Tap("Buy");
        game.WaitFor(() => game.Sees("Is the disk full?"));
        game.Server.MakeRoom();
        game.Tap("OK");

        game.Tap("Buy");

        game.WaitFor(() => game.Sees("Done!"));
    }

    /// <summary>
    /// A new command that tells a balance either pays, and has its row above, or it takes nothing, and is named here. The start of a
    /// lobby's race is here too: its steps may be repeated, and it is paid once.
    /// </summary>
    [Fact]
    public void Nothing_is_taken_but_by_a_payment()
    {
        string[] balances = ["GoldHorseShoe", "PlatinumHorseShoe", "FriendPoint", "HorsePoint", "Money", "EntryPoint"];
        // These pay too, but within a race, and so they have no counter in the table.
        Type[] paidInRaces = [typeof(NwCmdRaceRun), typeof(NwCmdRaceRetry), typeof(NwCmdCoopRaceRun), typeof(NwCmdMultiRetry)];
        // Kept in sorted order, because the comparison below goes by position.
        string[] others =
        [
            "NwCmdBreakthroughPointBonusReceive", "NwCmdCoopRaceAction", "NwCmdCoopRaceResult", "NwCmdHorsePointGoodsList",
            "NwCmdMissionRewardReceive", "NwCmdMultiGuestMatchStart", "NwCmdMultiHostMatchStart", "NwCmdMultiMatchResult",
            "NwCmdMultiMatchResultAnnounce", "NwCmdMyData", "NwCmdPresentReceive", "NwCmdRaceAction", "NwCmdRaceResult",
        ];

        // A command counts as paying if one of its public methods returns a Payment.
        ILookup<bool, Type> byIsPaid = typeof(NwCmdBase).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(NwCmdBase)) && !type.IsAbstract)
            .ToLookup(static type => type.GetMethods().Any(static method => method.ReturnType == typeof(Payment)));

        // Strict and in any order: a paying command without a row fails, and so does a row whose
        // command doesn't pay.
        Assert.Equivalent(Counters.Keys.Concat(paidInRaces), byIsPaid[true], strict: true);
        // Looks among the other commands for replies with a property named like a balance. A new
        // one has to be added to the list by hand, after a thought on whether it takes anything.
        Assert.Equal(others, byIsPaid[false]
            .Where(type => balances.Any(balance => type.GetMethod("GetData")?.ReturnType.GetProperty(balance) != null))
            .Select(static type => type.Name)
            .Order());
    }

    public static TheoryData<Type> Commands() => [.. Counters.Keys];

    /// <summary>
    /// Starts from Shopper; a row that needs another player replaces him using "with".
    /// </summary>
    private static Counter Shop(ShopPhase phase, params string[] taps) =>
        new(Shopper, game => game.Do(() => MainMenuLogic.TouchShop(phase)), taps);

    private static Counter Draw(int id, params string[] taps) => new(Shopper, game => game.Do(() => MainMenuLogic.TouchGacha(id)), taps);

    private static Counter Farm(SamplePlayer player, FarmPhase phase, params string[] taps) =>
        new(player, game => game.Do(() => MainMenuLogic.TouchFarm(phase)), taps);

    /// <summary>
    /// Opens a list for selling with one card already picked, neither a favourite nor a member of a
    /// team, so that "Sell" has something to act on.
    /// </summary>
    private static void Pick<T>(TestGame game) where T : MenuBase, new()
    {
        game.Open<T>();
        game.TapCard(static horse => !horse.IsFavorite && !horse.IsOrganized);
    }

    private static void PickLei(TestGame game)
    {
        game.Open<SellEvolutionSelect>();
        // The sprites have to be in place before one is looked for, as the search isn't repeated.
        game.WaitFor(static () => MenuBase.IsFinished);
        game.Do(game.App.Root.Find<Client.Horses.EvolutionItemSprite>()!.Tap);
    }

    private static void PickBonus(TestGame game)
    {
        game.Do(static () => MainMenuLogic.TouchFarm(FarmPhase.Breakthrough));
        game.Tap("Choose a bonus");
        game.Seconds(1);
        // Once the bonus has been taken no horse is ready any more. Returning here lets GoTo find
        // no button and report null, where the taps below would wait for a card.
        if (game.Sees("No horse is ready"))
            return;

        game.Tap(game.App.Root.Find<Client.Horses.HorseCardSprite>()!);
        game.Tap("Max. distance +");
        // Takes the button's words from the game's texts, so a change of wording there doesn't
        // matter.
        game.Tap(game.Do(static () => TextManager.GetText("common/btn/main/Default")));
    }

    /// <summary>Goes to where the player pays, and returns the button for it; null if the thing isn't on offer.</summary>
    private static Button? GoTo(Counter counter, TestGame game)
    {
        counter.Open(game);
        Rest();
        foreach (string words in counter.Taps[..^1])
        {
            // A missing step is passed over without waiting for it, because the thing may be sold
            // out. The search for the last button then decides.
            if (game.Do(() => Sight.PlaceToTap(Sight.Find(words))) is { } place)
                game.Tap(place);
            Rest();
        }

        // The button must be enabled too; a disabled one counts as not on offer.
        return game.Do(() => Sight.All<Button>().LastOrDefault(button => button.Caption?.Text == counter.Taps[^1] && button.Enabled));

        void Rest()
        {
            game.Seconds(1);
            // Taps need a finished menu and unlocked input. The second before gives a change of
            // menu time to begin.
            game.WaitFor(static () => MenuBase.IsFinished && !App.Current.InputLock.Locked);
        }
    }

    /// <summary>The player pays, the reply gets lost, and he leaves it at that.</summary>
    private static void LeaveUnanswered(Type command, TestGame game)
    {
        Button pay = GoTo(Counters[command], game)!;
        game.Line!.CutReplies = ((NwCmdBase)Activator.CreateInstance(command)!).Url.ApiName;
        game.Tap(pay);
        // Either form of bad news will do here, as the player declines both.
        game.WaitFor(() => CommonWindow.IsErrorPending || game.Sees("only once"));
        game.Line.CutReplies = null;

        // The last button is the way out, of a question and of an error.
        game.Tap(game.Do(static () => Sight.All<WindowPanel>().Last().Buttons[^1].Caption!.Text));
    }

    private static void PickMaterial(TestGame game)
    {
        game.Do(static () => GrowthJump.To(FarmPhase.Enhance, SampleRoutes.Horse("Kindle")));
        game.WaitFor(static () => MenuBase.CurMenuBase is EnhanceConfirm && MenuBase.IsFinished && !FadeControl.IsFade);
        game.Tap("Choose");
        // Takes one horse from a stack of several, so the stack outlives the payment. A game that
        // kept the old choice could then pick the same material again.
        game.PickStack(static horse => horse.HorseCount > 1, count: 1);
        game.Tap("Next");
    }

    /// <summary>
    /// The order is fixed, since callers pair two of these lists by position. Entry points are not
    /// among them. The pattern matches whatever it gets and serves to read the account once for all
    /// five figures.
    /// </summary>
    private static long[] Balances(TestGame game) => game.Account is var mine
        ? [mine.GoldHorseShoes, mine.PlatinumHorseShoes, mine.FriendPoints, mine.HorsePoints, mine.Money]
        : [];

    /// <summary>The whole account, as the server has stored it.</summary>
    private static string OnServer(TestGame game) => Wire.Write(game.Account);

    /// <summary>
    /// Open may run more than once in a test, so it has to find its screen from wherever the player
    /// stands. Taps needs at least one entry, since the last is taken as the payment.
    /// </summary>
    private sealed record Counter(SamplePlayer Player, Action<TestGame> Open, params string[] Taps);
}

/*
 * Plays through the game's features by tapping captions and cards as a player would, in named
 * chapters that build on each other. The parcel sent in Presents supplies the horses and materials
 * that enhancing, evolution and rebirth use up later, so its contents must match what those
 * chapters do. Most steps open a menu, tap through it and wait for a view to come or go. In
 * RaceOfTwo a second game starts beside this one; the two meet in a lobby, and afterwards a flag
 * tells the last chapter that Rowan's friend request is out.
 */
using Rosette.Client.Draws;
using Rosette.Client.Farm;
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Rewards;
using Rosette.Client.Tutorials;
using Rosette.Server;
using static Rosette.Gallery.Visitor;

namespace Rosette.Gallery;

/// <summary>
/// Hazel's first evening with the game, from the house rules to a race with her friend Rowan. A test plays it without a window,
/// and the benchmarks in the real one.
/// </summary>
/// <param name="server">Sends her what a first evening can't afford.</param>
/// <param name="startSecondGame">Starts a new player's game on the same server, and plays a routine in it.</param>
public sealed class Evening(GameServer server, Action<Func<Routine>> startSecondGame)
{
    /// <summary>
    /// Names of cards in the server's tables, spelled exactly as there: SendParcel looks them up by
    /// name and fails if one is missing. The chapters find the player's horses by the same names.
    /// </summary>
    private const string Foal = "Kindle", Veteran = "Cayenne Count", Teacher = "Ember Sage";

    // Rowan's game may run on another thread.
    private volatile bool hasRowanAsked;

    /// <summary>In their order: each begins where the one before it has ended.</summary>
    public (string Name, Func<Routine> Play)[] Chapters =>
    [
        ("moving in", static () => MoveIn("Hazel")),
        ("tutorial", Tutorial),
        ("three races", static () => Riding.WinNext(3)),
        ("presents", Presents),
        ("enhancing", Enhancing),
        ("evolution", Evolution),
        ("breakthrough", Breakthrough),
        ("rebirth", Rebirth),
        ("draws", Draws),
        ("a new team", NewTeam),
        ("seven more races", static () => Riding.WinNext(7)),
        ("a defeat", Riding.LoseNext),
        ("missions", Missions),
        ("a race of two", RaceOfTwo),
        ("a friend", Friend),
    ];

    /// <summary>From the house rules to the first words of the tutorial.</summary>
    public static async Routine MoveIn(string name)
    {
        await Tap("I agree", "Fine by me", "Start a new stable");
        await Tap<TextField>();
        await Type(name);
        await Tap("That's me", "Puddle and Friends", "Move in!");
    }

    public static async Routine SkipTutorial()
    {
        // Ends on HomeTop like the full tutorial, so the same steps can follow either.
        await Tap("Skip");
        await GoOnUntil(Sees<HomeTop>);
    }

    private static async Routine Tutorial()
    {
        await Tap("Show me!");
        await Riding.FollowTutorial();
        await GoOnUntil(Sees<HomeTop>);
    }

    private async Routine Presents()
    {
        int hazel = SaveData.UserId;
        // The edit runs on a pool thread while the routine waits for it, so the parcel has been
        // sent before the presents are opened. The user id is read beforehand, outside that
        // thread.
        await Routine.From(Task.Run(() => server.Edit(world => SendParcel(world.Edit(hazel)!, world))));

        await GoTo(MenuType.HomeList);
        await Tap("Presents", "Take all");
        await Reach<OptionRow>();
        // Switches on each kind of present by the On button in its own row. The list is copied
        // first, because the taps may change what is in sight.
        foreach (OptionRow kind in Sight.All<OptionRow>().ToList())
            await Tap<Button>(button => button.Above<OptionRow>() == kind && button.Caption?.Text == "On");
        await Tap("Take them", "OK");
    }

    /// <summary>
    /// Counts are tied to later chapters. The veteran comes once to keep and MaxExceedCount times
    /// as copies for PickCopies; the four teachers are the one for the foal and the three for the
    /// veteran in Enhancing. The leis and cards are the materials of the foal's first evolution and
    /// the veteran's first reincarnation.
    /// </summary>
    private static Account SendParcel(Account player, World world)
    {
        MasterHorseData foal = Card(Foal), veteran = Card(Veteran);
        Reward[] parcel =
        [
            new(PresentItemType.Money, 0, 500_000),
            new(PresentItemType.GoldHorseShoe, 0, 20),
            new(PresentItemType.SilverHorseShoe, 0, 600),
            Horses(foal.HorseCardId, 1),
            Horses(veteran.HorseCardId, 1 + NwDataUserHorse.MaxExceedCount),
            Horses(Card(Teacher).HorseCardId, 4),
            .. foal.Evolutions[0].MaterialIds.Select(static lei => new Reward(PresentItemType.Lei, lei, 1)),
            .. veteran.Reincarnations[0].MaterialIds.Select(static card => Horses(card, 1)),
        ];
        foreach (Reward gift in parcel)
            player.Send(gift, "From Auntie Fay", world);
        return player;

        MasterHorseData Card(string name) => world.Season.Tables.Horses.First(card => card.Name == name);

        static Reward Horses(int card, int count) => new(PresentItemType.HorseCard, card, count);
    }

    /// <summary>
    /// The lesson appears on the first visit to the training page and has to be finished before
    /// anything else is tapped. The veteran is trained with teachers before its copies are used,
    /// which sets it apart from them by level.
    /// </summary>
    private static async Routine Enhancing()
    {
        await OnFarm("Train");
        await FollowLesson();
        await Enhance(Foal, static _ => PickTeachers(1));
        await Enhance(Veteran, static _ => PickTeachers(3));
        await Enhance(Veteran, PickCopies);
    }

    /// <summary>
    /// Two different buttons say Choose, so the routine waits for EnhanceConfirm before it taps the
    /// second. It likewise waits for EnhanceExp to appear before waiting for it to vanish;
    /// otherwise the second wait could end before the view had opened.
    /// </summary>
    private static async Routine Enhance(string name, Func<NwDataUserHorse, Routine> pickMaterials)
    {
        NwDataUserHorse horse = Best(name);
        await OnFarm("Train");
        await TapCard(horse);
        await Tap("Choose");
        await Reach<EnhanceConfirm>();
        await Tap("Choose");
        await pickMaterials(horse);
        await Tap("Next", "Train");
        await Reach<EnhanceExp>();
        await GoOnUntil(static () => !Sees<EnhanceExp>());
    }

    // A tap beside the counter closes it.
    private static async Routine PickTeachers(int count)
    {
        // Tapping the card already counts as one teacher, so the loop starts at 1: a count of 3
        // needs two taps on plus, a count of 1 none. Plus is taken to be the last button in the
        // counter.
        await TapCard(Best(Teacher));
        await Reach<CountSelectUI>();
        Button plus = Sight.All<CountSelectUI>().Single().All<Button>().Last();
        for (int picked = 1; picked < count; picked++)
            await Tap<Button>(button => button == plus);
        await Drag(new Vector2(2, -300));
    }

    private static async Routine PickCopies(NwDataUserHorse horse)
    {
        await Tap("Horses");
        // Named also returns the horse being trained, which must not become its own material, so
        // it is left out by its id.
        foreach (NwDataUserHorse copy in Named(horse.Master.Name).Where(one => one.HorseId != horse.HorseId))
            await TapCard(copy);
    }

    private static async Routine Evolution()
    {
        await OnFarm("Evolve");
        // The foal trained in Enhancing, with the leis from the parcel.
        await TapCard(Best(Foal));
        await Tap<RouteBoard>();
        await Tap("Evolve!");
        await GoOnUntil(static () => Sees("Train it now?"));
        await Tap("Later");
    }

    private static async Routine Breakthrough()
    {
        await OnFarm("Breakthrough");
        await Tap("Choose a bonus");
        await Tap<HorseCardSprite>();
        await Tap("Speed +", "Choose", "Yes", "OK");
    }

    private static async Routine Rebirth()
    {
        await OnFarm("Evolve");
        // Looked up again instead of kept from Enhancing, so that the card tapped is the one the
        // player owns now.
        await TapCard(Best(Veteran));
        await Tap("Rebirth A", "Be reborn!");
        await GoOnUntil(static () => Sees("Train it now?"));
        await Tap("Later");
    }

    // A race for gold horse shoes, and the capsule machine for friend points.
    private static async Routine Draws()
    {
        await GoTo(MenuType.GachaList);
        await Draw();
        await Tap("Tickets & Silver");
        await Draw();

        // Opens an offer by the button that shows a price, then draws with the gold button on its
        // page. At the end both conditions count: the list has to be back in sight and the result
        // gone from it.
        static async Routine Draw()
        {
            await Tap<Button>(static button => button.Above<GachaListItem>() != null && button.Find<Purse>() != null);
            await Tap<Button>(static button => button.Above<GachaMain>() != null && button.Look == "button-gold");
            await Reach<DrawShow>();
            await GoOnUntil(static () => Sees<GachaListItem>() && !Sees<GachaResult>());
        }
    }

    private static async Routine NewTeam()
    {
        await OnFarm("Teams");
        await Tap("Auto", "Yes", "Yes!", "OK");
    }

    private static async Routine Missions()
    {
        await GoTo(MenuType.HomeList);
        // Collects twice, first from the missions shown on opening and then from those under
        // Career.
        await Tap("Missions", "Collect", "OK", "Career", "Collect", "OK");
    }

    private async Routine RaceOfTwo()
    {
        // Read here and handed over, because Rowan needs Hazel's code and not her own.
        string code = SaveData.AliasCd!;
        await GoTo(MenuType.RaceList);
        await Tap("Ride together", "Be the host", "Season", "Sunhallow Fete", "First Bunting", "Next", "Open the lobby");
        // The lobby must be open before the second game starts, since Rowan will look for it by
        // Hazel's name.
        await Reach<LobbyView>();
        startSecondGame(() => RowansEvening(code));

        await WaitFor(static () => Sees("All guests are ready!"));
        // The second seat, counted from 0. Hazel fills it with another horse card once the guest
        // is ready, and may go to the gate only when the button is enabled and the notice to the
        // others has gone.
        await Tap<HorseCardSprite>(static card => card.Above<MultiLobbyItem>() == Sight.All<LobbyView>().First().Seats[1]);
        await WaitFor(static () => Sight.All<LobbyView>().First().Decide.Enabled && !Sees("Telling the others"));
        await Tap("To the gate!");
        await Riding.Win();
    }

    /// <summary>
    /// Runs in the second game while Hazel's chapters go on in the first. They meet twice: in the
    /// lobby, where each waits for the other, and through hasRowanAsked.
    /// </summary>
    private async Routine RowansEvening(string hazelsCode)
    {
        await MoveIn("Rowan");
        await SkipTutorial();
        await GoTo(MenuType.RaceList);
        await Tap("Ride together", "Be a guest", "Find a lobby", "Hazel", "I'm ready!");
        await Riding.Win();

        await GoTo(MenuType.FriendList);
        await Tap("Find a player");
        await Type(hazelsCode);
        await Tap("Search", "Send request");
        await GoOnUntil(static () => Sees("Who is it?") && !Sees("Send request"));
        // Set last, after the request dialog has closed, so that Hazel doesn't look for a request
        // too early.
        hasRowanAsked = true;
    }

    private async Routine Friend()
    {
        // The two games finish the race at their own pace, so the request may still be on its way.
        await WaitFor(() => hasRowanAsked);
        await GoTo(MenuType.FriendList);
        await Tap("Friend requests", "Rowan", "Accept");
        // Goes back to the start of the friends menu, from where the new friend can be opened.
        await GoTo(MenuType.FriendList);
        await Tap("Your friends", "Rowan", "Record");
        await GoTo(MenuType.HomeList);
        await Reach<HomeTop>();
    }

    /// <summary>
    /// Reads the player's horses anew on each call, so the result reflects what earlier chapters
    /// have trained, used up or changed. The array is empty if no horse has the name.
    /// </summary>
    private static NwDataUserHorse[] Named(string name) => [.. UserDataManager.GetHorseList().Where(horse => horse.Master.Name == name)];

    /// <summary>
    /// The highest level wins, and the first of equals. At least one horse of that name must be
    /// owned.
    /// </summary>
    private static NwDataUserHorse Best(string name) => Named(name).MaxBy(static horse => horse.Level)!;

    /// <summary>
    /// Goes by id, because copies share a name.
    /// </summary>
    private static Routine TapCard(NwDataUserHorse horse) => Tap<HorseCardSprite>(card => card.Horse.HorseId == horse.HorseId);

    /// <summary>
    /// Matches the label inside the button and only within FarmTop, so the same word elsewhere on
    /// the screen isn't tapped.
    /// </summary>
    private static async Routine OnFarm(string row)
    {
        await GoTo(MenuType.FarmList);
        await Tap<Button>(button => button.Above<FarmTop>() != null && button.Find<Label>()?.Text == row);
    }

    private static async Routine FollowLesson()
    {
        // Waits for the lesson to open first; without this the next line could end at once, before
        // it had begun.
        await Reach<TutorialScript>();
        await GoOnUntil(static () => !Sees<TutorialScript>());
    }
}

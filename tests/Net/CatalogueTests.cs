/*
 * Compares the game's command classes, the shared catalogue and the server's methods by
 * reflection, so that a command that is missing or different at one end fails here. Commands holds
 * an instance of each concrete class, from which the tests read names and reasons. Knows puts the
 * same instances at the service of other code that has to judge a refusal.
 */
using System.Reflection;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class CatalogueTests
{
    /// <summary>
    /// Each concrete command needs a public constructor without parameters, or setting up this
    /// class throws.
    /// </summary>
    private static readonly NwCmdBase[] Commands =
    [
        .. typeof(NwCmdBase).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(NwCmdBase)) && !type.IsAbstract)
            .Select(type => (NwCmdBase)Activator.CreateInstance(type)!),
    ];

    /// <summary>
    /// Found by its name: if the method is renamed this is null, and Knows throws as soon as it
    /// gets past NeedUpdate.
    /// </summary>
    private static readonly MethodInfo ReadError =
        typeof(NwCmdBase).GetMethod("ReadError", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>Whether the game can tell the player of this refusal. Any other leads to the title.</summary>
    public static bool Knows(string command, string error) => error == Refusal.NeedUpdate.Error
        || (bool)ReadError.Invoke(Commands.First(known => known.Url.ApiName == command), [error])!;

    [Fact]
    public void Every_command_is_the_same_on_both_ends()
    {
        // Pages carry a kind of ApiAttribute too, but are no commands, so they are left out.
        IEnumerable<(string, bool)> served = typeof(GameServer).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods())
            .Select(method => method.GetCustomAttribute<ApiAttribute>())
            .Where(api => api is not (null or PageAttribute))
            .Select(api => (api!.Name, api.ReadOnly));
        (string ApiName, bool ReadOnly)[] all = [.. ApiCatalogue.All.Select(command => (command.ApiName, command.ReadOnly)).Order()];

        Assert.Equal(all.Select(command => command.ApiName), Commands.Select(command => command.Url.ApiName).Order());
        // The relay's command isn't found among the attributed methods and is added by hand, as
        // one that writes. Both lists are sorted, so only their contents count.
        Assert.Equal(all, served.Append((new NwCmdRelay().Url.ApiName, false)).Order());
    }

    [Fact]
    public void Every_reason_for_a_refusal_has_a_text()
    {
        using TestGame game = TestGame.Start();
        // The reasons come from the enum that a command's GetError returns; commands without that
        // method are passed over. The query is lazy and runs inside the game's Do below, where the
        // texts are at hand.
        IEnumerable<string> paths =
            from command in Commands
            let reasons = command.GetType().GetMethod("GetError")?.ReturnType
            where reasons != null
            from reason in Enum.GetNames(reasons).Except(["None"])
            select RefusalTexts.PathOf(command.GetType(), reasons, reason);

        // Gathers all missing paths, so that one run names every text still to be written.
        string missing = game.Do(() => string.Join('\n', paths.Where(path => !TextManager.TryGetText(path, TextType.Assert, out _))));
        Assert.True(missing == "", $"No file in content/texts has these in its section \"assert\":\n{missing}");
    }

    [Fact]
    public void A_campaign_travels_without_its_derived_flag_but_stored_races_may_still_hold_it()
    {
        const string Stored = """{"horse_card_id":7,"coefficient":1.5,"target_race_ids":[3],"is_for_some_races":true}""";

        // Reading accepts the old flag, and writing leaves it out.
        string sent = Wire.Write(Wire.Read<NwDataCampaignHorse>(Stored, new()));

        Assert.Equal("""{"horse_card_id":7,"coefficient":1.5,"target_race_ids":[3]}""", sent);
    }
}

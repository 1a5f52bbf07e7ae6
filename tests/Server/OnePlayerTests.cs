using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>Tests of commands: each has a new server and one player who has just registered there.</summary>
public abstract class OnePlayerTests : IDisposable
{
    protected readonly TestServer server = new();
    protected readonly TestPlayer player;

    protected OnePlayerTests() => player = server.Player().Register();

    protected static MasterTables Tables => Samples.Season.Tables;

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
    }

    /// <summary>Changes the player's account behind the commands' back.</summary>
    protected T Edit<T>(Func<Account, World, T> change) => server.Edit(world => change(world.Edit(player.UserId)!, world));
}

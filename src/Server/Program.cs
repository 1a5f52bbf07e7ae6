/*
 * Runs the stand-alone server until it fails or is outdated, and turns the expected kinds of error
 * into a message and exit code 1. Other exceptions pass through unhandled.
 */
using System.Net.Sockets;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;
using Rosette.Server;
using Rosette.Shared;

if (Wine.RunAgain(args) is { } exitCode)
    return exitCode;

// The stand-alone server, for games that are started with --server.
if (ServerOptions.Parse(args) is not { } options)
{
    Console.WriteLine(ServerOptions.Help);
    // Asking for help is a success; arguments that can't be parsed show the same text but exit
    // with 1.
    return args is ["--help"] ? 0 : 1;
}

try
{
    await using GameServer server = await GameServer.Start(options with { Log = ServerLog.ToConsole() });
    Console.WriteLine($"The stables are open at {string.Join(" and ", ReachableAddresses.Of(server.Address))}");
    // Waiting here keeps the server open. The task's result is itself an exception, which the
    // handler below reports.
    throw await server.Outdated;
}
catch (Exception error) when (error is NewerDatabaseException or DamagedStablesException or SqliteException or IOException
    or UnauthorizedAccessException or SocketException or FormatException or JsonException)
{
    Console.Error.WriteLine($"The server can't run. {error.Message}");
    if (error.InnerException is AddressInUseException)
        Console.Error.WriteLine("Is it open already, in another terminal?");
    return 1;
}

using Rosette.Server;

// Runs the game server alone, for players on other machines or a game that is started with --server:
//   dotnet run --project src/Server -- [--address http://0.0.0.0:5080] [--data FOLDER] [--content FOLDER]
string Option(string name, string otherwise) => Array.IndexOf(args, name) is >= 0 and int i ? args[i + 1] : otherwise;

string players = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Rosette", "server");
await using GameServer server = await GameServer.Start(new(Option("--data", players), Option("--content", ContentFolder.Find()))
{
    Address = Option("--address", "http://127.0.0.1:5080"),
    Log = Console.Error,
});
Console.WriteLine($"The stables are open at {server.Address}");
await Task.Delay(Timeout.Infinite);

using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>The games of an <see cref="Gallery.Evening"/>, with their server and their disks: Hazel's, and later Rowan's.</summary>
internal sealed class EveningGames : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-evening-");
    private Thread? rowan;

    public EveningGames() => Evening = new(Server.Game, startSecondGame: play =>
    {
        rowan = new(() => Games.PlayUnseen(Start("rowan"), play, hurries: static () => false)) { IsBackground = true };
        rowan.Start();
    });

    public Evening Evening { get; }

    public SampleServer Server { get; } = new();

    /// <summary>Two games that play together must not hurry.</summary>
    public bool HaveCompany => rowan != null;

    public string HazelsFolder => Path.Combine(folder.FullName, "hazel");

    /// <summary>Starts Hazel's game from what lies on her disk.</summary>
    public App StartHazel() => Start("hazel");

    public void Dispose()
    {
        rowan?.Join();
        Server.Dispose();
        folder.Delete(recursive: true);
    }

    private App Start(string player) => Games.New(Task.FromResult(Server.Address), new(Path.Combine(folder.FullName, player)));
}

using Rosette.Client.Home;
using Rosette.Desktop;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Bench;

/// <summary>What an evening has left behind.</summary>
/// <param name="FilesKept">The pictures, tunes and tables that the next start has found on the disk.</param>
/// <param name="FilesFetched">Those that it has fetched.</param>
public sealed record EveningResult(long Races, long Wins, int Friends, int FilesKept, int FilesFetched);

/// <summary>
/// Plays the <see cref="Evening"/> in the real window, faster than in real life as long as the player is alone. Then the game starts
/// once more from the same disk. It prints the <see cref="EveningResult"/>.
/// </summary>
public static class EveningWindow
{
    public const string Argument = "--evening";

    // How many frames are played for each that is drawn.
    private const int Haste = 16;

    public static void Run()
    {
        using EveningGames games = new();
        App hazel = games.StartHazel();
        hazel.Clock.Real = () => hazel.Clock.FrameTime;

        VirtualDisplay.StartIfNeeded();
        using GameWindow window = new(hazel, new(0, 0, 540, 960));
        window.Drawn = _ =>
        {
            // Only drawn frames load the textures that a show waits for.
            for (int played = 1; played < Haste && !games.HaveCompany && !hazel.Preloads.IsUrgent && !hazel.IsOver; played++)
            {
                hazel.Clock.WaitForOthers();
                hazel.Frame();
            }
        };
        using (hazel.Enter())
            hazel.Root.Run(Play());
        window.Run();
        hazel.Preferences.Flush();

        int id;
        using (hazel.Enter())
            id = SaveData.UserId;
        DateTime bedtime = DateTime.UtcNow;
        Games.PlayUnseen(games.StartHazel(), static () => Visitor.GoOnUntil(Visitor.Sees<HomeTop>), hurries: static () => true);
        ILookup<bool, string> files = Directory.EnumerateFiles(games.HazelsFolder, "*@*", SearchOption.AllDirectories)
            .ToLookup(file => File.GetLastWriteTimeUtc(file) > bedtime);

        Account account = games.Server.Edit(world => world.Read(id)!);
        Tally deeds = account.Deeds.Total;
        Child.Report(new EveningResult(
            deeds[Deed.Race], deeds[Deed.Win], account.Friends.Count, files[false].Count(), files[true].Count()));

        async Routine Play()
        {
            foreach ((string name, Func<Routine> play) in games.Evening.Chapters)
            {
                Console.Error.WriteLine(name);
                await play();
            }

            hazel.Quit();
        }
    }
}

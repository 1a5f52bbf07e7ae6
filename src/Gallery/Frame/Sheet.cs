using Rosette.Desktop;

namespace Rosette.Gallery;

/// <summary>Writes screenshots of pages.</summary>
internal static class Sheet
{
    public static void Write(string folder, List<Page> pages)
    {
        VirtualDisplay.StartIfNeeded();
        Directory.CreateDirectory(folder);

        // One page a frame: between them the window frees the textures that the last one has used.
        Queue<Page> left = new(pages);
        using GameWindow window = new(new App(), new(0, 0, 540, 960));
        window.Drawn = _ =>
        {
            if (left.TryDequeue(out Page? page))
                Write(window, folder, page);
            else
                window.Exit();
        };
        window.Run();
    }

    private static void Write(GameWindow window, string folder, Page page)
    {
        // A game of its own, so that no page finds what another has left.
        App app = new();
        app.Load(page.Open);
        int passed = 0;
        foreach (int frame in page.Mark.Frames)
        {
            SampleLogin.Play(app, frame - passed);
            passed = frame;
            string name = page.Name.Replace('/', '-').Replace(' ', '-') + (page.Mark.Frames.Length > 1 ? $"-{frame}" : "");
            string file = Path.Combine(folder, name + ".png");
            Console.WriteLine(window.Save(app, file) ? file : $"{page.Name} shows nothing");
        }
    }
}

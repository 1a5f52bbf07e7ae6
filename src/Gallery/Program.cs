using Rosette.Desktop;
using Rosette.Gallery;

if (args is ["--sheet", string folder, ..])
{
    Sheet.Write(folder, Page.Find(args.ElementAtOrDefault(2) ?? ""));
    return;
}

App app = new();
using (app.Enter())
    app.Root.Add(new GalleryBrowser(args.FirstOrDefault()));
using GameWindow window = new(app);
window.Run();

using System.Reflection;

namespace Rosette.Gallery;

/// <summary>Something that the gallery shows: a component or a screen with sample data.</summary>
public sealed record Page(GalleryAttribute Mark, MethodInfo Method)
{
    /// <summary>All pages there are. Read anew each time, because an edit may have added some.</summary>
    public static List<Page> All =>
    [
        .. from type in typeof(Page).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
           let mark = method.GetCustomAttribute<GalleryAttribute>()
           where mark != null
           orderby mark.Name
           select new Page(mark, method),
    ];

    public string Name => Mark.Name;

    /// <summary>The pages whose names contain this text, in any case.</summary>
    public static List<Page> Find(string filter) => All.FindAll(page => page.Name.Contains(filter, StringComparison.OrdinalIgnoreCase));

    /// <summary>Makes the page. Call it while a game runs on the thread.</summary>
    public Scene Open()
    {
        LayoutAdjuster.screenType = Mark.IsShort ? LayoutAdjuster.ScreenType.Screen_4_3 : LayoutAdjuster.ScreenType.Screen_16_9;
        return SceneOf(Method.CreateDelegate<Func<Node>>()());
    }

    /// <summary>The scene in which a node is shown alone.</summary>
    public static Scene SceneOf(Node node) => node switch
    {
        Scene scene => scene,
        MenuBase screen => new MenuPreview(screen),
        _ => new PreviewScene(node),
    };
}

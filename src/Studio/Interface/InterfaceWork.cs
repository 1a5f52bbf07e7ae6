using System.Reflection;

namespace Rosette.Studio;

/// <summary>The pictures that screens are built of: one job, with a ledger of its own, for each <see cref="AtlasAttribute"/>.</summary>
public static class InterfaceWork
{
    private const string Painting = "src/Studio/Interface/Painting";

    private static readonly SourceCode Code = new("src/Studio/Interface");

    public static IEnumerable<Job> Jobs =>
        from atlas in Atlases
        let sources = (string[])[.. Code.Of(atlas.Method.DeclaringType!), Painting, "src/Studio/Pictures", PictureFile.Source]
        select new Job($"atlas-{atlas.Mark.Name}", [.. sources, .. atlas.Mark.Sources], results =>
            Atlas.Write(results, atlas.Mark.Name, Sprites(atlas.Method), atlas.Mark.HasFewColors));

    public static IEnumerable<Sheet> Sheets =>
        Atlases.Select(atlas => new Sheet(atlas.Mark.Name, () => ContactSheet.Draw([.. Sprites(atlas.Method)])));

    private static IEnumerable<(AtlasAttribute Mark, MethodInfo Method)> Atlases =>
        from type in typeof(InterfaceWork).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        let mark = method.GetCustomAttribute<AtlasAttribute>()
        where mark != null
        select (mark, method);

    /// <summary>The sources of code elsewhere that paints with the interface's brushes and sprites.</summary>
    public static string[] UsedBy(string folder) => [.. Code.UsedBy(folder), Painting];

    private static IEnumerable<Sprite> Sprites(MethodInfo method) => (IEnumerable<Sprite>)method.Invoke(null, null)!;
}

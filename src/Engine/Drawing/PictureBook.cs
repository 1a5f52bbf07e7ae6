using System.Numerics;
using System.Text.Json;

namespace Rosette.Engine;

/// <summary>The pictures of all atlases, by name.</summary>
public sealed class PictureBook
{
    private readonly Dictionary<string, Picture> pictures = [];
    private readonly Dictionary<string, Picture[]> animations = [];
    private readonly Dictionary<string, Texture[]> atlases = [];

    /// <summary>Reads all atlases of a folder: NAME.json beside its pages.</summary>
    public PictureBook(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*.json").Where(static file => !Path.GetFileName(file).StartsWith('.')))
            Read(folder, file);

        // Solid rectangles are a white sprite, tinted.
        if (!Has("white"))
            pictures["white"] = Picture.Whole(new(new Pixels(4, 4, 4, [.. Enumerable.Repeat((byte)255, 64)])));

        // Frames of animations are numbered: "spark/0", "spark/1" ...
        foreach (IGrouping<string, string> frames in pictures.Keys.Where(IsFrame).GroupBy(static name => name[..name.LastIndexOf('/')]))
            animations[frames.Key] =
                [.. frames.OrderBy(static name => int.Parse(name[(name.LastIndexOf('/') + 1)..])).Select(name => pictures[name])];
    }

    public IReadOnlyCollection<string> Names => pictures.Keys;

    public Picture this[string name] =>
        pictures.TryGetValue(name, out Picture? picture) ? picture : throw new KeyNotFoundException($"There is no picture \"{name}\".");

    /// <summary>The textures of an atlas, by the name of its file.</summary>
    public IReadOnlyList<Texture> Pages(string atlas) =>
        atlases.TryGetValue(atlas, out Texture[]? pages) ? pages : throw new KeyNotFoundException($"There is no atlas \"{atlas}\".");

    public bool Has(string name) => pictures.ContainsKey(name);

    /// <summary>The frames of an animation. A single picture is an animation of one frame.</summary>
    public Picture[] Frames(string name) => animations.TryGetValue(name, out Picture[]? frames) ? frames : [this[name]];

    private static bool IsFrame(string name)
    {
        int slash = name.LastIndexOf('/');
        return slash > 0 && int.TryParse(name.AsSpan(slash + 1), out _);
    }

    private void Read(string folder, string file)
    {
        AtlasFile atlas = JsonSerializer.Deserialize<AtlasFile>(File.ReadAllBytes(file), JsonSerializerOptions.Web)!;
        Texture[] pages = [.. atlas.Pages.Select(page => new Texture(Path.Combine(folder, page)))];
        atlases[Path.GetFileNameWithoutExtension(file)] = pages;
        foreach ((string name, Entry entry) in atlas.Pictures)
        {
            var part = new Vector4(entry.At[0], entry.At[1], entry.At[0] + entry.At[2], entry.At[1] + entry.At[3]);
            pictures[name] = new(
                pages[entry.Page], part, new(entry.Size[0], entry.Size[1]), Edges.Of(entry.Margin), Edges.Of(entry.Borders));
        }
    }

    private sealed record AtlasFile(string[] Pages, Dictionary<string, Entry> Pictures);

    private sealed record Entry(int Page, float[] At, float[] Size, float[]? Margin, float[]? Borders);
}

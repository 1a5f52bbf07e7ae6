/*
 * Gives access to the generated pictures, letters, texts and sounds below Folder. Each is loaded
 * on first use and then kept for the whole process.
 */
using System.Collections.Concurrent;

namespace Rosette.Client;

/// <summary>The assets that the Studio has generated. They are immutable, so all games in a process share them.</summary>
public static class GameContent
{
    private static readonly Lazy<PictureBook> LoadedPictures = new(() => new(Path("pictures")));
    private static readonly Lazy<GlyphAtlas> LoadedGlyphs = new(() => new(Path("letters")));
    private static readonly Lazy<TextBook> LoadedTexts = new(() => TextBook.Read(Path("texts")));

    /// <summary>
    /// Two threads that ask for a new sound at once may both decode it, but only one result is
    /// stored and both get that one.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Sound> LoadedSounds = [];

    public static string Folder { get; } = ContentFolder.Find();

    public static PictureBook Pictures => LoadedPictures.Value;

    public static GlyphAtlas Glyphs => LoadedGlyphs.Value;

    public static TextBook Texts => LoadedTexts.Value;

    public static StageWords StageWords => new(Texts);

    public static Sound Sound(string name) =>
        LoadedSounds.GetOrAdd(name, static name => Engine.Sound.FromOgg(File.ReadAllBytes(Path(name + ".ogg"))));

    /// <summary>
    /// Hides System.IO.Path within this class, hence the full name.
    /// </summary>
    public static string Path(string name) => System.IO.Path.Combine(Folder, name);
}

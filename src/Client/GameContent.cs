using System.Collections.Concurrent;
using System.Text.Json;

namespace Rosette.Client;

/// <summary>What the Studio has made. It never changes, so all games share it.</summary>
public static class GameContent
{
    private static readonly Lazy<PictureBook> LoadedPictures = new(() => new(Path("pictures")));
    private static readonly Lazy<LetterSheet> LoadedLetters = new(() => new(Path("letters")));
    private static readonly Lazy<TextFile[]> LoadedTexts = new(() => [.. Enum.GetNames<TextType>().Select(ReadTexts)]);

    private static readonly ConcurrentDictionary<string, Sound> LoadedSounds = [];

    public static string Folder { get; } = ContentFolder.Find();

    public static PictureBook Pictures => LoadedPictures.Value;

    public static LetterSheet Letters => LoadedLetters.Value;

    public static TextFile Texts(TextType type) => LoadedTexts.Value[(int)type];

    public static Sound Sound(string name) => LoadedSounds.GetOrAdd(name, static name => Engine.Sound.FromOgg(File.ReadAllBytes(Path(name + ".ogg"))));

    public static string Path(string name) => System.IO.Path.Combine(Folder, name);

    private static TextFile ReadTexts(string type) =>
        new(File.ReadAllText(Path($"texts/{JsonNamingPolicy.CamelCase.ConvertName(type)}.json")));
}

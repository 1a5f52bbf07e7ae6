namespace Rosette.Studio;

/// <summary>Everything the ear gets.</summary>
public static class SoundWork
{
    private const string Code = "src/Studio/Sound/";

    private static readonly string[] Synthesis =
        [Code + "Synthesis", Code + "Mastering", Code + "Effects/Recipe.cs", Code + "Effects/Figures.cs", Code + "Music/Pitch.cs"];
    private static readonly string[] Music =
        [Code + "Music", Code + "Synthesis/Wave.cs", Code + "Synthesis/Biquad.cs", Code + "Synthesis/Reverb.cs", Code + "Mastering"];

    private static readonly Orchestra Players = new();

    public static IEnumerable<Job> Jobs =>
    [
        .. Sounds(Master.Effect, BoardEffects.Recipes, [.. Synthesis, Code + "Effects/BoardEffects.cs"]),
        .. Sounds(Master.Effect, RaceEffects.Recipes, [.. Synthesis, Code + "Effects/RaceEffects.cs"]),
        .. Sounds(Master.Effect, StableEffects.Recipes, [.. Synthesis, Code + "Effects/StableEffects.cs"]),
        .. Sounds(Master.Effect, DrawEffects.Recipes, [.. Synthesis, Code + "Effects/DrawEffects.cs"]),
        .. Sounds(Master.Effect, new Jingles(Players).Recipes, [.. Synthesis, Code + "Effects/Jingles.cs", Code + "Music"]),
        .. Sounds(Master.Voice, Voices.Recipes, [.. Synthesis, Code + "Effects/Voices.cs"]),
        .. Enumerable.Range(0, 11).Select(number => Tune($"bgm{number:D2}")),
    ];

    public static IEnumerable<Sheet> Sheets =>
    [
        new("sounds", () => SoundSheet.Draw("sounds")),
        new("voices", () => SoundSheet.Draw("voices")),
        new("tunes", () => SoundSheet.Draw("archives/Sounds/BGM")),
    ];

    private static IEnumerable<Job> Sounds(Master master, Recipe[] recipes, string[] sources) =>
        recipes.Select(recipe => new Job($"{master.Folder}/{recipe.Name}", sources, results =>
            results.Write($"{master.Folder}/{recipe.Name}.ogg", master.Press(recipe))));

    private static Job Tune(string name) => new(
        $"tunes/{name}",
        [.. Music, Code + "Scores/theme.score", Code + $"Scores/{name}.score"],
        results => results.Write($"archives/Sounds/BGM/{name}.ogg", Master.Press(Players, ScoreReader.Open(name))));
}

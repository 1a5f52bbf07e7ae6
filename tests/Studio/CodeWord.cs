/*
 * Collects the quoted strings in the sources of four projects, for tests that compare them with
 * the pictures and texts at hand. All gathers them once and leaves out obj folders; In reads a
 * file line by line, so a string that spans several lines isn't seen as one.
 */
using System.Text.RegularExpressions;
using Rosette.Studio;

namespace Rosette.Tests;

/// <summary>Something in quotes in the game's code. Of a word with gaps, such as $"capsule/{rank}", only the beginning is known.</summary>
/// <param name="Before">The code that leads up to it.</param>
internal sealed partial record CodeWord(string Place, string Before, string Text, bool HasGaps)
{
    public static IReadOnlyList<CodeWord> All { get; } =
    [
        .. from project in new[] { "Client", "Desktop", "Engine", "Gallery" }
           from file in Directory.EnumerateFiles(Path.Combine(Project.Root, "src", project), "*.cs", SearchOption.AllDirectories)
           where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
           from word in In(file)
           select word,
    ];

    private static IEnumerable<CodeWord> In(string file)
    {
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            // Skips lines that are wholly comment; quotes in a comment behind code still count.
            if (lines[i].TrimStart().StartsWith("//"))
                continue;

            foreach (Match match in Quoted().Matches(lines[i]))
            {
                string text = match.Groups[2].Value;
                // Only a string with $ has gaps: $"capsule/{rank}" becomes "capsule/", while
                // without the $ a brace is ordinary text.
                int gap = match.Groups[1].Length > 0 ? text.IndexOf('{') : -1;
                yield return new(
                    $"{Path.GetRelativePath(Project.Root, file)}:{i + 1}", lines[i][..match.Index], gap < 0 ? text : text[..gap], gap >= 0);
            }
        }
    }

    /// <summary>
    /// An escaped quote stays inside the word.
    /// </summary>
    [GeneratedRegex("""(\$?)"((?:[^"\\]|\\.)*)"(?!")""")]
    private static partial Regex Quoted();
}

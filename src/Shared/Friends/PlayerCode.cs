namespace Rosette.Shared;

/// <summary>The public code by which players find and invite each other: nine digits, written as 123-456-789.</summary>
public static class PlayerCode
{
    /// <summary>How many codes there are.</summary>
    public const int Count = 1_000_000_000;

    private const int Digits = 9;

    public static string Of(int number) => $"{number:000-000-000}";

    /// <summary>The number of a code, wherever its hyphens stand. Null if the text is no code.</summary>
    public static int? NumberOf(string? code) =>
        code?.Replace("-", "") is { Length: Digits } digits && digits.All(char.IsAsciiDigit) ? int.Parse(digits) : null;
}

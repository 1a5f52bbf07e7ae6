namespace Rosette.Client.Menus;

/// <summary>A group of filters of which the player chooses one. Choice 0 is "all".</summary>
/// <param name="Texts">The key of the group's "title" and of the list of its "choices", which begins with "all".</param>
/// <param name="Tests">What passes each of the choices from 1 on.</param>
public sealed record ListFilter<T>(string Texts, ListChoice Choice, params IReadOnlyList<Func<T, bool>> Tests)
{
    /// <summary>How many buttons stand in a row of the window.</summary>
    public int Columns { get; init; } = 4;

    /// <summary>The picture that a choice shows in place of its word, if any.</summary>
    public Func<int, string?> Icon { get; init; } = static _ => null;

    /// <summary>The current choice. A saved number that names none counts as "all".</summary>
    public int Chosen => Choice.Value is > 0 and int chosen && chosen <= Tests.Count ? chosen : 0;

    public IEnumerable<T> Apply(IEnumerable<T> things) => Chosen is > 0 and int chosen ? things.Where(Tests[chosen - 1]) : things;
}

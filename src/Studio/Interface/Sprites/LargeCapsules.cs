namespace Rosette.Studio;

/// <summary>The capsules once more, sharp enough to stand alone in the middle of the screen.</summary>
public static class LargeCapsules
{
    [Atlas("capsules")]
    public static IEnumerable<Sprite> All() => Capsules.All()
        .Where(static small => small.Name.StartsWith("capsule/", StringComparison.Ordinal))
        .Select(static small => small with { Name = $"large-{small.Name}", Detail = 9 });
}

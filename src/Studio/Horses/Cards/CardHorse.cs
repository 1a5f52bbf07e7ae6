namespace Rosette.Studio;

/// <summary>One card of the season, ready to be pictured.</summary>
public sealed record CardHorse
{
    public required int Id { get; init; }
    public required string Name { get; init; }
    public required HorseElement Element { get; init; }

    public required HorseRank Rank { get; init; }
    public bool Plus { get; init; }

    /// <summary>It is there to be fed to others and never races.</summary>
    public bool IsTeacher { get; init; }

    public required HorseLook Look { get; init; }
    public required Bearing Bearing { get; init; }

    /// <summary>All that the season's list says about its looks; the picture is taken again when this changes.</summary>
    public required string Row { get; init; }
}

/// <summary>How a horse holds itself before the painter.</summary>
/// <param name="Turn">Degrees that the head turns to the viewer; negative looks at him.</param>
/// <param name="Nod">Degrees that it lifts its nose.</param>
/// <param name="Wind">How far it blows the mane back.</param>
/// <param name="View">Where the painter stands: 0 at its side, 90 before it.</param>
/// <param name="LooksLeft">Only in the portrait.</param>
/// <param name="Stance">Only in the full figure.</param>
public readonly record struct Bearing(float Turn, float Nod, float Wind, float View, bool LooksLeft, Stance Stance);

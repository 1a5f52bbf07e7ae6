namespace Rosette.Studio;

/// <summary>
/// A member of the orchestra: an instrument of the sound font, the octave it is at home in, its seat from left (-1)
/// to right (1) and how much of the hall is heard. A drum has a <see cref="Drum"/> key instead of an octave.
/// </summary>
public sealed record Musician(string Name, int Program, int Octave, double Seat, double Hall, int Bank = 0, int Drum = 0)
{
    private const int Kits = 128;

    public static readonly Musician[] All =
    [
        // Woodwind and whistling
        new("piccolo",    72, +2, +0.25, 0.45),
        new("flute",      73, +1, +0.20, 0.45),
        new("recorder",   74, +1, -0.20, 0.40),
        new("whistle",    78, +1, +0.10, 0.40),
        new("oboe",       68, +1, +0.15, 0.40),
        new("clarinet",   71,  0, -0.15, 0.40),
        new("bassoon",    70, -1, +0.25, 0.35),
        new("sax",        65,  0, +0.15, 0.30),

        // Brass
        new("trumpet",    56,  0, +0.15, 0.45),
        new("horn",       60,  0, -0.30, 0.55),
        new("trombone",   57, -1, +0.35, 0.45),
        new("brass",      61,  0, +0.20, 0.40),
        new("tuba",       58, -2, +0.20, 0.30),

        // Strings
        new("violins",    48, +1, -0.35, 0.45),
        new("strings",    48,  0, -0.10, 0.50),
        new("slowstrings",49,  0,  0.00, 0.50),
        new("cellos",     48, -1, +0.30, 0.40, Bank: 40),
        new("basses",     48, -2, +0.35, 0.25, Bank: 50),
        new("tremolo",    44,  0, -0.20, 0.45),
        new("pizzicato",  45,  0, -0.20, 0.40),
        new("fiddle",    110, +1, -0.15, 0.30),
        new("harp",       46,  0, -0.40, 0.50),

        // Plucked and keyed
        new("guitar",     25,  0, -0.30, 0.20),
        new("nylon",      24,  0, -0.30, 0.25),
        new("banjo",     105,  0, +0.35, 0.15),
        new("mandolin",   25, +1, +0.35, 0.20, Bank: 16),
        new("electric",   27,  0, +0.40, 0.15),
        new("muted",      28, -1, -0.45, 0.10),
        new("overdrive",  29, -1, +0.30, 0.15),
        new("accordion",  21,  0, +0.20, 0.25),
        new("piano",       2,  0, -0.10, 0.25),
        new("organ",      16,  0, -0.25, 0.20),
        new("marimba",    12,  0, +0.30, 0.30),
        new("celesta",     8, +1, +0.30, 0.45),
        new("bells",       9, +1, +0.30, 0.45),
        new("chimes",     14,  0, -0.20, 0.50),
        new("lead",       81, +1,  0.00, 0.25),

        // Bass and voices
        new("bass",       32, -2,  0.00, 0.08),
        new("fingerbass", 33, -2,  0.00, 0.05),
        new("choir",      52,  0,  0.00, 0.60),
        new("men",        52, -1, -0.15, 0.50),
        new("women",      52,  0, +0.15, 0.50),
        new("voices",     53,  0,  0.00, 0.55),

        // Drums
        new("timpani",    47, -2, +0.10, 0.40),
        new("kick",        0,  0,  0.00, 0.05, Kits, 36),
        new("snare",       0,  0, +0.05, 0.20, Kits, 38),
        new("rim",         0,  0, +0.10, 0.20, Kits, 37),
        new("clap",        0,  0,  0.00, 0.25, Kits, 39),
        new("hat",         0,  0, +0.25, 0.05, Kits, 42),
        new("openhat",     0,  0, +0.25, 0.10, Kits, 46),
        new("ride",        0,  0, -0.30, 0.15, Kits, 51),
        new("crash",       0,  0, -0.20, 0.30, Kits, 49),
        new("hightom",     0,  0, +0.20, 0.20, Kits, 48),
        new("lowtom",      0,  0, -0.20, 0.20, Kits, 43),
        new("tambourine",  0,  0, +0.35, 0.20, Kits, 54),
        new("shaker",      0,  0, -0.35, 0.15, Kits, 70),
        new("conga",       0,  0, +0.30, 0.20, Kits, 63),
        new("lowconga",    0,  0, +0.20, 0.20, Kits, 64),
        new("cowbell",     0,  0, +0.30, 0.15, Kits, 56),
        new("castanets",   0,  0, -0.30, 0.30, Kits, 85),
        new("hoof",        0,  0, -0.15, 0.25, Kits, 76),
        new("hind",        0,  0, +0.15, 0.25, Kits, 77),
        new("brush",      40,  0, +0.05, 0.20, Kits, 38),
        new("tap",        40,  0, +0.05, 0.20, Kits, 40),
        new("march",      48,  0, +0.05, 0.40, Kits, 38),
        new("bigdrum",    48,  0,  0.00, 0.40, Kits, 36),
        new("cymbals",    48,  0, -0.15, 0.45, Kits, 59),
    ];

    public bool IsDrum => Bank == Kits;

    /// <summary>A hand goes over the strings: the notes of a chord come one after another.</summary>
    public bool Strums => !IsDrum && Program is (>= 24 and <= 31) or 46 or 105;

    /// <summary>Bowed, blown or sung: it can change the strength of a note while it sounds.</summary>
    public bool Sings => !IsDrum && Program is 21 or (>= 40 and <= 44) or (>= 48 and <= 79) or 110;

    public static Musician Named(string name) =>
        All.FirstOrDefault(player => player.Name == name) ?? throw new FormatException($"Nobody plays '{name}'");
}

using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;

namespace Rosette.Studio;

/// <summary>
/// The praise for long combos: a caller shouts the word, the stands shout it with them and cheer. Each rank is called on a
/// higher note of D major, so that the ear counts along. No instrument plays: even a soft one makes the words hard to tell.
/// </summary>
public static class Voices
{
    private const string Man = "rms", Woman = "slt";

    // Of each word: where its stress lies, from 0 to 1; the notes that men and women call; and how loud the cheer is.
    private static readonly (string Name, string Word, double Stress, string ManNote, string WomanNote, double Cheer)[] Ranks =
    [
        ("Good",         "Good!",         0.30, "E3",  "A3",  -42),
        ("Great",        "Great!",        0.30, "F#3", "B3",  -36),
        ("Perfect",      "Perfect!",      0.20, "A3",  "C#4", -33),
        ("Amazing",      "Amazing!",      0.35, "A3",  "D4",  -31),
        ("Fantastic",    "Fantastic!",    0.45, "B3",  "E4",  -29),
        ("Unbelievable", "Unbelievable!", 0.45, "B3",  "E4",  -28),
        ("OhMyGod",      "Oh my god!",    0.70, "D4",  "F#4", -26),
    ];

    public static readonly Recipe[] Recipes =
    [
        .. Ranks.Select(rank => new Recipe(rank.Name, () => Praise(rank.Word, Man, rank.Stress, rank.ManNote, rank.Cheer))),
        .. Ranks.Select(rank => new Recipe(rank.Name + "_Woman", () => Praise(rank.Word, Woman, rank.Stress, rank.WomanNote, rank.Cheer))),

        // The logo appears: a horse calls from the hill, the light comes up, and everybody knows the name.
        new("TitleCall", () =>
        {
            SpokenWord name = SpokenWord.Learn("Rosette!", Woman, slowness: 1.4);
            double called = 1.3 + name.Seconds;
            return (Whinny(1.2).Loud(-23) + Run(0.07, "D4 A4 D5 E5 F#5 A5 B5 D6", Struck.Pluck, ring: 1.2).At(0.5).Loud(-25)
                + Shout(name, 0.6, "D4").At(1.3).Loud(-18) + Stands(name, 0.6).At(1.3).Loud(-25)
                + Chord(2.0, "D5 A5 F#6").At(called).Loud(-27) + Crowd(1.0, 60, 0.9).At(called).Loud(-29)).Room(0.8);
        }),
    ];

    private static Wave Praise(string text, string speaker, double stress, string note, double cheer)
    {
        SpokenWord word = SpokenWord.Learn(text, speaker, slowness: 1.35);
        Wave praise = Shout(word, stress, note).Room(0.4, wet: -18).Loud(-18)
            + Stands(word, stress).Room(0.7, wet: -16).Loud(-26)
            + Crowd(0.1, people: 120, excitement: 0.7).At(word.Seconds).Loud(cheer);

        // The highest ranks bring a whistle, then a horse.
        if (cheer >= -28)
            praise += FingerWhistle(0.5).At(word.Seconds + 0.1).Loud(-32);
        if (cheer >= -26)
            praise += Whinny(1.2).At(word.Seconds + 0.2).Loud(-28);

        return praise;
    }

    /// <summary>The pitch jumps up to the note at the stress of the word and falls away on both sides.</summary>
    private static Wave Shout(SpokenWord word, double stress, string note, double size = 1, double detune = 0, int take = 1)
    {
        double hertz = Pitch.Hertz(Pitch.Parse(note) + detune);
        return word.Call(part => hertz * Math.Pow(2, -Math.Abs(part - stress) * 0.6), size, take);
    }

    /// <summary>Two dozen people shout together, as far as people do.</summary>
    private static Wave Stands(SpokenWord word, double stress)
    {
        string[] chord = ["D3", "A3", "D4", "F#4"];
        var chance = new Random(7);
        return Enumerable.Range(2, 24)
            .Select(person => Shout(word, stress, chord[person % 4], 0.9 + chance.NextDouble() * 0.2, chance.NextDouble() - 0.5, person)
                .Seat(chance.NextDouble() * 1.8 - 0.9).At(0.02 + chance.NextDouble() * 0.03))
            .Aggregate((all, person) => all + person);
    }
}

using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;

namespace Rosette.Studio;

/// <summary>
/// The praise for long combos. Nobody speaks: the stands answer. Every rank starts with the gallop of the melody and
/// lands on a higher note, with a louder cheer, so that the ear counts along. Men sing with trombones, women with bells.
/// </summary>
public sealed class Voices(Orchestra orchestra)
{
    // What leads up, what the singers land on, and how loud the stands are.
    private static readonly (string Name, string Run, string Landing, double Cheer)[] Ranks =
    [
        ("Good",         "[5, 5,] 1 - - . . . .",           ". 1+3 - - . . . .",         -40),
        ("Great",        "[5, 5,] 1 3 - - . . .",           ". . 3+5 - - . . .",         -33),
        ("Perfect",      "[5, 5,] 1 3 5 - - . .",           ". . . 1+5 - - . .",         -30),
        ("Amazing",      "[5, 5,] 1 [3 5] 6 - - . .",       ". . . 3+6 - - . .",         -28),
        ("Fantastic",    "[5, 5,] 1 [3 5] 1' - - - .",      ". . . 3+5+1' - - - .",      -26),
        ("Unbelievable", "[5, 5,] [1 3] [5 1'] 3' - - - .", ". . . 5+1'+3' - - - .",     -24),
        ("OhMyGod",      "[5, 5,] [1 3] [5 1'] 5' - - - -", ". . . 5+1'+3'+5' - - - -",  -21),
    ];

    public Recipe[] Recipes =>
    [
        .. Ranks.Select(rank => new Recipe(rank.Name, () => Praise(rank.Run, rank.Landing, rank.Cheer, "trombone", "men"))),
        .. Ranks.Select(rank => new Recipe(rank.Name + "_Woman", () => Praise(rank.Run, rank.Landing, rank.Cheer, "bells", "women"))),

        // The logo appears: a horse calls from the hill, and the light comes up.
        new("TitleCall", () =>
            (Whinny(1.7).Loud(-18) + Run(0.07, "D4 A4 D5 E5 F#5 A5 B5 D6", Struck.Pluck, ring: 1.6).At(0.5).Loud(-20)
            + Chord(2.0, "D5 A5 F#6").At(1.1).Loud(-22) + Crowd(1.2, 60, 0.9).At(1.0).Loud(-25)).Room(1.6)),
    ];

    private Wave Praise(string run, string landing, double cheer, string leader, string singers)
    {
        Wave praise = orchestra.Play(170, $"""
            chords        I
            {leader}(f)   {run}
            {singers}(ff) {landing}
            tambourine(f) [x x] x . . . . . .
            """, ring: 0.6).Loud(-18);

        // Everybody shouts within a tenth of a second of the landing. The highest ranks bring a whistle, then a horse.
        praise += Crowd(0.1, people: 120, excitement: singers == "women" ? 1.0 : 0.3).At(0.45).Loud(cheer);
        if (cheer >= -24)
            praise += FingerWhistle(0.5).At(0.6).Loud(-30);
        if (cheer >= -21)
            praise += Whinny(1.2).At(0.7).Loud(-25);

        return praise;
    }
}

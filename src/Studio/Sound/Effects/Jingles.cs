using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;
using static Rosette.Studio.Noises;

namespace Rosette.Studio;

/// <summary>Short pieces for great moments. Most are the first notes of the game's melody.</summary>
public sealed class Jingles(Orchestra orchestra)
{
    public Recipe[] Recipes =>
    [
        new("RaceClear", () => orchestra.Play(142, """
            chords      I | IV V | I | -
            trumpet(f)  [5, 5,] 5, 1 - - 2 3 5 | 6 - - 5 6 - 7 - | 1' - - - - - - - | - - - - . . . .
            horn(f)     [5, 5,] 5, 5, - - 7, 1 3 | 4 - - 3 4 - 5 - | 5 - - - - - - - | - - - - . . . .
            ~strings(mf) * | * | * - | - - - - . . . .
            ~trombone(f) 0 | 0 | 0 - | - - - - . . . .
            bells(mp)   . . 1 - - 2 3 5 | 6 - - 5 6 - 7 - | 1' | .
            ~timpani(f) . . 0 . . . [0 0] 0 | 0 . . . 0 . [0 0] 0 | 0 . . . . . . . | .
            cymbals(mf) . . x . . . . . | . | x | .
            march(mf)   [x x] x X . . x x x | x . . [x x] x . [x x] x | X . . . . . . . | .
            """) + (Crowd(3.5, 400, 1.0) + Applause(4, 900).Quieter(6)).Room(1.5, wet: -8).At(0.5).Loud(-23)),

        new("RaceLose", () => orchestra.Play(126, """
            chords          vi iv | I
            clarinet(f)     5 - - 3 1 - b6, - | 5, - - - . . . .
            ~strings(mp)    * | * - - .
            ~cellos(mf)     0 - - - 0 - - - | 0 - - - . . . .
            ~harp(mf)       . | 1 3 5 8 . . . .
            """)),

        new("JingleGetItem", () => orchestra.Play(160, """
            chords       I
            celesta(f)   5, 1 3 5 1' - - .
            ~harp(mf)    1 3 5 8 10 - - .
            """)),
        new("JingleGetItemSRare", () => orchestra.Play(150, """
            chords       IV V | I
            celesta(f)   [4 6] [1' 4'] 6 - [5 7] [2' 5'] 7 - | 1'+3' - - - . . . .
            horn(f)      1 - 4 - 2 - 5 - | 5 - - - . . . .
            ~strings(mf) * | * - - - . . . .
            ~harp(mf)    . | [1 3] [5 8] [10 12] 15 . . . .
            """) + Sparkle(0.8, 30).At(1.6).Loud(-26)),
        new("JingleGetItemURare", () => orchestra.Play(138, """
            chords       bVI | bVII | I | -
            trumpet(f)   b6, - - b7, 1 - b3 - | b7, - - 1 2 - 4 - | 3+5 - - - - - - - | - - . . . . . .
            ~choir(mf)   * | * | * | * - . .
            ~trombone(f) 0 | 0 | 0 | 0 - . .
            ~strings(f)  * | * | * | * - . .
            ~harp(mf)    . | . | [1 3] [5 8] [10 12] [15 17] 19 - . . | .
            chimes(mf)   . | . | 1 | .
            ~timpani(f)  0 | 0 . . . [0 0] [0 0] [0 0] [0 0] | 0 | .
            cymbals(f)   . | . | x | .
            """) + Sparkle(1.2, 50).At(3.5).Loud(-26)),

        new("JingleUserLevelUp", () => orchestra.Play(156, """
            chords       I - - V | I
            trumpet(f)   [5, 5,] 1 2 3 5 - 6 7 | 1' - - - . . . .
            bells(mp)    . 1 2 3 5 - 6 7 | 1' - - - . . . .
            horn(mf)     . 5, 5, 1 3 - 4 4 | 5 - - - . . . .
            ~strings(mf) * - - . | * - - .
            cymbals(mp)  . | x
            march(mp)    [x x] x . . x . [x x] [x x] | X . . . . . . .
            """)),
        new("JingleHorseLevelUp", () => orchestra.Play(150, """
            chords       I | IV I
            horn(f)      1 - - 2 3 - 5 - | 6 - - 5 1'+3' - - -
            ~strings(mf) *
            ~harp(f)     [1 3] [5 8] [10 12] [15 17] [19 22] - . . | .
            """) + Whinny(1.1).At(1.1).Loud(-24)),
        new("ResultLevelUp", () => orchestra.Play(150, """
            chords       I | bVI bVII | I
            trumpet(f)   [5, 5,] 1 2 3 5 - 5 5 | b6 - - 5 b7 - - 6 | 1'+3' - - - - - . .
            horn(f)      . 5, 5, 1 3 - 3 3 | 1 - - 1 2 - - 2 | 5 - - - - - . .
            ~strings(f)  * | * | * - - .
            ~trombone(f) 0 | 0 - - - 0 - - - | 0 - - .
            bells(mp)    . 1 2 3 5 - . . | . | 1'+3'
            ~timpani(f)  . 0 . . . . [0 0] [0 0] | 0 . . . 0 . [0 0] [0 0] | 0
            cymbals(f)   . | . | x
            march(mf)    [x x] X . . x . [x x] [x x] | X . [x x] x X . [x x] [x x] | X . . . . . . .
            """)),

        // The champion enters: one blow, the melody in minor far below, and a roll that waits for the race.
        new("RaceBossEncount", () => BossEntry("""
            horn(f)      . | 1 - - 2 3 - 5 - | 6 - - - 3 - - - | 5 - - - - - - -
            """)),
        new("NewRaceBossEncount", () => BossEntry("""
            trombone(f)  . | 1 - - 2 3 - 5 - | 6 - - - 3 - - - | 5 - - - - - - -
            ~choir(f)    * | * | * | *
            chimes(mf)   1 | . | 1 | .
            """) + Whinny(1.6, height: 0.85).At(0.5).Loud(-22)),
    ];

    private Wave BossEntry(string melody) => orchestra.Play(120, """
        chords       i | i | VI | V
        ~tremolo(mf) * | * | * | *
        ~basses(f)   0 | 0 | 0 | 0
        ~timpani(ff) 0 . . . . . . . | 0 . . . . . . . | 0 . . . . . [0 0] [0 0] | [0 0] [0 0] [0 0] [0 0] [0 0] [0 0] [0 0] [0 0]
        bigdrum(ff)  x | x | x | x . . . x . x .
        cymbals(f)   x | . | . | .
        """ + "\n" + melody, "B minor") + Burst(900, 1.6).Loud(-20);
}

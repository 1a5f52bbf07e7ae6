using static Rosette.Studio.Figures;
using static Rosette.Studio.Noises;
using static Rosette.Studio.Struck;
using static Rosette.Studio.Tones;

namespace Rosette.Studio;

/// <summary>
/// The puzzle: wooden pieces on a wooden board. Whatever rings is one of D, E, F#, A and B, because these fit
/// every race tune.
/// </summary>
public static class BoardEffects
{
    public static readonly Recipe[] Recipes =
    [
        new("PuzzleSwap", () => Wood("A4", 0.07) + Wood("E5", 0.05).At(0.012).Quieter(6)) { Level = -7 },
        new("PuzzleFall1", () =>
            Drum("D3", 0.12) + Wood("D4", 0.09) + Wood("A3", 0.09).At(0.022)
                + Wood("F#4", 0.08).At(0.041).Quieter(3)) { Level = -4 },
        new("PuzzleFall2", () =>
            Drum("A2", 0.2) + Wood("A3", 0.12) + Wood("D3", 0.12).At(0.02)
                + Wood("E4", 0.1).At(0.045).Quieter(3)) { Level = -3 },

        // Each further combo of a chain is one step higher.
        new("PuzzleBanish1", () => Pop("D5")),
        new("PuzzleBanish2", () => Pop("E5")),
        new("PuzzleBanish3", () => Pop("F#5")),
        new("PuzzleBanish4", () => Pop("A5")),
        new("PuzzleBanish5", () => Pop("B5")),
        new("PuzzleBanish6", () => Pop("D6")),
        new("PuzzleBanish7", () => Pop("E6")),
        new("PuzzleBanish8", () => Pop("F#6") + Sparkle(0.3, 8).Quieter(8)),

        // Time is up: a clock strikes and the piece drops out of the hand.
        new("PuzzleTimeDrop", () =>
            Bell("A5", 0.7) + Bell("D5", 0.9).At(0.12) + Slide("A4", "D4", 0.16).Fade().At(0.12).Quieter(6)
                + Drum("D3", 0.25).At(0.26)),
        new("PuzzleCountUp", () => Wood("D6", 0.05) + Bell("A6", 0.12).Quieter(12)) { Level = -5 },
        new("PuzzleGage", () =>
            Slide("D4", "D6", 0.5, 6).Below(2500).Swell(0.4).Quieter(4) + Bell("D6", 0.6).At(0.48)) { Level = -2 },
        new("PuzzleRecovery", () =>
            Run(0.055, "D5 F#5 A5 B5 D6 F#6 A6", Bell) + Air(900, 3500, 0.9, focus: 2, take: 3).Quieter(10)),
        new("GetMultiBall", () => Run(0.06, "A4 D5 F#5 A5", Bell) + Pop("D6").At(0.24)),

        // The special block: light falls into one point, waits there, and blows up.
        new("RaceSpecialConvergence", () =>
            (Sparkle(0.35, 26).Backwards() + Air(500, 5000, 0.3, focus: 2, peak: 0.95).Quieter(3)).Cut(0.3)
                + Chord(0.9, "D5 A5 F#6").At(0.27)),
        new("RaceSpecialExpro", () =>
            (Burst(6000, 0.9) + Drum("D2", 0.7, drop: 4).Louder(4) + Sparkle(0.7, 30).At(0.05).Quieter(5)
                + Chord(0.8, "D5 A5 D6").Quieter(4)).Room(1.0)) { Level = 2 },
    ];
}

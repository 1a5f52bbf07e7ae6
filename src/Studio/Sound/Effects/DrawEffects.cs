using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;
using static Rosette.Studio.Noises;
using static Rosette.Studio.Struck;
using static Rosette.Studio.Tones;

namespace Rosette.Studio;

/// <summary>Drawing new horses: the capsule machine and the little race that decides.</summary>
public static class DrawEffects
{
    public static readonly Recipe[] Recipes =
    [
        new("GachaTrigger", () => Iron("D4", 0.12).Again(3, 0.07) + (Iron("A3", 0.3) + Drum("D3", 0.2)).At(0.24)),
        new("GachaRoullete", () => (Wood("A5", 0.05) + Knock(3500).Quieter(6)).Again(16, 0.07) + Bell("D6", 0.6).At(1.12)),
        new("GachaCapsule", () =>
            Drum("A3", 0.1) + Wood("F#4", 0.12) + Wood("A4", 0.1).At(0.11).Quieter(5) + Wood("B4", 0.08).At(0.18).Quieter(9)),
        new("GachaCapsuleOpen", () =>
            Slide("D4", "D6", 0.06).Louder(2) + Knock(1500, 0.05).At(0.03) + Chord(1.0, "D6 F#6 A6").At(0.06)
                + Sparkle(0.7, 28).At(0.08).Quieter(3)),

        // Eight horses at once, near enough to feel.
        new("GachaRace_Shoe", () => Enumerable.Range(1, 8)
            .Select(horse => Gallop(8, take: horse, weight: 1.6).At(horse * 0.137 % 0.4).Seat((horse - 4.5) / 5))
            .Aggregate((pack, horse) => pack + horse).Loop(3.2)) { Level = -6, Loops = true },

        new("GachaRace_BlueLine", () =>
            Air(6000, 700, 0.7, focus: 4, peak: 0.2) + Slide("D7", "D4", 0.6, 6).Fade().Quieter(6)
                + Chord(0.9, "A5 D6").At(0.05).Quieter(3)),
        new("GachaRace_Cheer", () =>
            (Crowd(1.8, 260, 1.0, take: 2) + Applause(2.4, 600, take: 2).Quieter(6)
                + FingerWhistle().At(0.7).Quieter(14)).Room(1.5, wet: -8)) { Level = -1 },
        new("GachaRace_Wind", () =>
            Air(250, 900, 1.3, focus: 1.5, peak: 0.35, take: 6)
                + Air(700, 1700, 1.2, focus: 8, peak: 0.4, take: 7).At(0.1)) { Level = -3 },
        new("GachaRace_Tap", () => (Drum("D2", 0.5, drop: 4).Louder(3) + Burst(5000, 0.3) + Chord(0.9, "D5 A5 D6")).Room(0.7)),
    ];
}

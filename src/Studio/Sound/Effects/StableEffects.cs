using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;
using static Rosette.Studio.Noises;
using static Rosette.Studio.Struck;
using static Rosette.Studio.Tones;

namespace Rosette.Studio;

/// <summary>Menus, rewards and the growth of horses.</summary>
public static class StableEffects
{
    public static readonly Recipe[] Recipes =
    [
        new("ButtonTap", () => Wood("D5", 0.09) + Bell("D6", 0.25).Quieter(13)) { Level = -3 },
        new("ButtonReturn", () => Wood("A4", 0.08) + Wood("D4", 0.11).At(0.055)) { Level = -3 },
        new("Scroll", () => Wood("E5", 0.03).Below(2500)) { Level = -8 },
        new("MenuBase", () => Air(700, 1900, 0.22, take: 2)) { Level = -9 },

        // A purse that fills: eight coins in the time of one.
        new("ResultCountUp", () =>
            Run(0.0625, "A6 B6 A6 F#6 A6 B6 D7 B6", Coin, ring: 0.12).Loop(0.5)) { Level = -6, Loops = true },
        new("Sell", () =>
            (Iron("A4", 0.2).Quieter(6) + Drum("D3", 0.1) + Run(0.045, "F#6 A6 D7 A6 B6 F#7", Coin).At(0.09)).Room(0.4)),
        new("GetItem", () => Run(0.08, "A5 D6 F#6", Bell) + Sparkle(0.4, 16).At(0.16).Quieter(5)),
        new("GaugeUp", () =>
            Slide("D4", "D5", 1.0, 6).Below(1800).Quieter(2) + Slide("A4", "A5", 1.0, 3).Below(1800).Quieter(8)) { Level = -6 },

        // A cork, and what was waiting behind it.
        new("ChangeCapsule", () =>
            Slide("A3", "A5", 0.05).Louder(3) + Knock(1200, 0.04).At(0.03) + Run(0.05, "D6 A6 D7", Bell).At(0.06).Quieter(3)
                + Air(1500, 5000, 0.35, take: 4).At(0.04).Quieter(8)),

        new("EnhanceBefore", () =>
            Slide("D3", "D5", 1.1, 14).Below(1500).Swell(1.1) + Sparkle(1.0, 40).Backwards().Cut(1.1)
                + Air(300, 4000, 1.1, focus: 2, peak: 0.95)),
        new("EnhanceAfter", () =>
            (Burst(7000, 0.6) + Drum("D3", 0.4) + Chord(1.2, "D5 F#5 A5 D6") + Sparkle(0.8, 30).At(0.05)).Room(1.0)),
        new("EvolutionBeam", () =>
            Slide("D3", "D4", 1.6, 20).Below(2600).Swell(0.8) + Slide("A3", "A4", 1.6, 20).Below(2600).Swell(1.2).Quieter(4)
                + Air(800, 6000, 1.6, focus: 3, peak: 0.85)),
        new("EvolutionHorse", () =>
            (Whinny(1.6) + Run(0.06, "D5 F#5 A5 D6 F#6 A6 D7", Bell, ring: 1.2) + Burst(5000, 0.8).Quieter(4)
                + Sparkle(1.4, 60).At(0.3).Quieter(3)).Room(1.4)),
    ];
}

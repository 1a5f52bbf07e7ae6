using static Rosette.Studio.Figures;
using static Rosette.Studio.Living;
using static Rosette.Studio.Noises;
using static Rosette.Studio.Struck;
using static Rosette.Studio.Tones;

namespace Rosette.Studio;

/// <summary>The course: hoofs, whip, crowd, and the attacks of the five elements.</summary>
public static class RaceEffects
{
    public static readonly Recipe[] Recipes =
    [
        // The own horse and a softer one behind it. These two run for minutes, so they stay below the music.
        new("RaceHorseShoe", () =>
            (Gallop(8) + Gallop(8, take: 2).Seat(0.6).Quieter(9).At(0.13)).Loop(3.2)) { Level = -14, Loops = true },
        new("RaceShout", () =>
            (Crowd(6, 420, 0.4, take: 3).Below(3500)
                + Applause(6, 900).Quieter(10)).Room(1.5, wet: -8).Loop(6)) { Level = -15, Loops = true },

        // What is heard where no music plays: people talk far away, and a horse waits nearby.
        new("RaceStands", () =>
            (Crowd(14, 1500, 0.1, take: 5).Below(1600).Loud(-20)
                + (Snort() + Hoof(3).At(0.9) + Hoof(8).At(1.25)).Seat(-0.3).Loud(-23).At(4.2)
                + (Hoof(5) + Iron("A4", 0.2).At(0.2).Quieter(8)).Seat(0.35).Loud(-26).At(9.6))
                .Room(1.5, wet: -14).Loop(14)) { Level = -9, Loops = true },

        // A bell rings, the bolts fly back, the doors hit their frames.
        new("RaceGateOpen", () =>
            Bell("A5", 0.25).Again(7, 0.045)
                + (Iron("A3", 0.35) + Drum("D2", 0.4) + Burst(3500, 0.25)).At(0.32) + (Iron("E3", 0.5) + Drum("A1", 0.35)).At(0.4)
                + Gallop(3, 0.38, take: 3).At(0.62).Quieter(3) + Snort(0.4).At(0.55).Quieter(8)),

        // Heard with every combo, so it is short and ends in a friendly knock.
        new("RaceWhip", () =>
            Crack() + Wood("D5", 0.12).At(0.012).Quieter(3) + Bell("A5", 0.3).At(0.012).Quieter(9)) { Level = -2 },
        new("RaceHorseSpeedUp", () =>
            Air(300, 2600, 0.8, focus: 1.5, peak: 0.7) + Slide("D3", "D5", 0.7, 8).Below(1800).Swell(0.6).Quieter(7)
                + Gallop(3, 0.27, take: 4).Quieter(2)),

        new("RaceAttackFire", () =>
            Air(200, 1400, 0.5, focus: 0.7, peak: 0.25).Louder(4) + Burst(2500, 1.1, take: 2) + Drum("D2", 0.5, drop: 3)
                + Crackle(1.0, 90).Louder(3)),
        new("RaceAttackWater", () =>
            Air(2500, 500, 0.7, focus: 0.7, peak: 0.15, take: 2) + Bubbles(0.7, 45) + Bubbles(0.5, 20).At(0.3).Quieter(3)
                + Drum("A2", 0.3).Quieter(4)),
        new("RaceAttackWind", () =>
            Air(500, 2600, 0.5, focus: 9, peak: 0.6, take: 3).Seat(-0.6)
                + Air(700, 3400, 0.55, focus: 9, peak: 0.5, take: 4).Seat(0.6).At(0.14)
                + Air(300, 1500, 0.8, peak: 0.4, take: 5).Quieter(4)),
        new("RaceAttackSky", () =>
            Slide("D7", "D5", 0.18, 5).Fade().Quieter(4) + Chord(1.1, "D5 A5 D6 F#6").At(0.12) + Sparkle(0.8, 40).At(0.12)
                + Burst(9000, 0.4).At(0.1).Quieter(8)),
        new("RaceAttackEarth", () =>
            Drum("D2", 0.7, drop: 3).Louder(3) + Drum("A1", 0.6).At(0.11) + Burst(700, 1.1, take: 3).Louder(6)
                + Stones(0.8, 40).At(0.08).Louder(4)),

        new("RaceSkill", () =>
            (Run(0.05, "D5 A5 D6 F#6 A6", Bell) + Slide("D4", "D5", 0.25, 10).Below(3000).Fade().Quieter(5)
                + Sparkle(0.6, 24).At(0.2).Quieter(4)).Room(0.9)),
        new("RaceSkillCharge", () =>
            Slide("A3", "D4", 0.45, 12).Below(1600).Swell(0.4).Quieter(3)
                + Air(400, 3000, 0.45, focus: 2, peak: 0.9).Quieter(4) + Chord(0.8, "D5 F#5 A5").At(0.42)),

        new("DropCapsule", () =>
            Slide("D6", "D5", 0.4).Swell(0.35).Quieter(10) + (Drum("D3", 0.2) + Wood("D4", 0.12)).At(0.42)
                + Wood("A4", 0.1).At(0.58).Quieter(5) + Wood("A4", 0.08).At(0.67).Quieter(10)),
    ];

    /// <summary>The tip of the whip breaks the sound barrier: one sharp wave, then the answer of the stands.</summary>
    private static Wave Crack() =>
        (Knock(3200, 0.02).Louder(10) + Knock(1300, 0.05, take: 2).Louder(3)).Drive(3).Room(0.35, wet: -10);
}

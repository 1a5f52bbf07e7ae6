using static Rosette.Studio.Noises;
using static Rosette.Studio.Struck;
using static Rosette.Studio.Tones;

namespace Rosette.Studio;

/// <summary>What many recipes have in common.</summary>
public static class Figures
{
    private static readonly string[] HighNotes = ["D6", "E6", "F#6", "A6", "B6", "D7", "F#7", "A7"];

    /// <summary>A piece that bursts like a bubble, with a note to remember.</summary>
    public static Wave Pop(string pitch) =>
        Slide("A4", "A6", 0.045).Fade().Quieter(7) + Bell(pitch, 0.45) + Wood(pitch, 0.12) + Knock(3000).Quieter(8);

    /// <summary>Splinters of light: tiny bells all over the high octaves.</summary>
    public static Wave Sparkle(double seconds, int count) => Scatter(seconds, count, (_, chance) =>
        Bell(HighNotes[chance.Next(HighNotes.Length)], 0.15 + chance.NextDouble() * 0.3).Quieter(6 + chance.Next(12)));

    public static Wave Chord(double ring, string pitches) => Run(0, pitches, Bell, ring);

    /// <summary>Notes one after another, each played by the same instrument.</summary>
    public static Wave Run(double step, string pitches, Func<string, double, Wave> instrument, double ring = 0.7) =>
        pitches.Split(' ').Select((pitch, i) => instrument(pitch, ring).At(i * step)).Aggregate((all, note) => all + note);
}

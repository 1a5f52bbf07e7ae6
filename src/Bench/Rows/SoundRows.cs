using System.Diagnostics;

namespace Rosette.Bench;

/// <summary>What it costs to hear the game.</summary>
public static class SoundRows
{
    private const int Voices = 10, Blocks = 500, Samples = Sound.Rate * 16 / 1000;

    /// <summary>Ten voices that loop, fade and sit left and right, for a block of 16 ms, beside plain sums of the same samples.</summary>
    [Bench("mixer", "µs a block")]
    public static Pair Mix()
    {
        Random chance = new(1);
        short[][] sounds =
        [
            .. Enumerable.Range(0, Voices)
                .Select(_ => Enumerable.Range(0, Sound.Rate * 2).Select(_ => (short)chance.Next(-3000, 3000)).ToArray()),
        ];
        Mixer mixer = new();
        foreach (short[] sound in sounds)
            mixer.AddVoice().Play(new Sound(sound), loops: true, fadeIn: 60);

        short[] block = new short[Samples * 2];
        return new(() => Time(_ => mixer.Mix(block)), () => Time(number =>
        {
            int from = number * block.Length % (Sound.Rate * 2 - block.Length);
            for (int i = 0; i < block.Length; i++)
            {
                int sum = 0;
                foreach (short[] sound in sounds)
                    sum += sound[from + i];
                block[i] = (short)sum;
            }
        }));
    }

    private static double Time(Action<int> mix)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Blocks; i++)
            mix(i);
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Blocks;
    }
}

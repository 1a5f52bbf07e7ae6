/*
 * Checks the mixer by the samples it puts out: a test adds voices, plays small sounds made by
 * Steps or Level and looks at the blocks that Mix fills. Samples lie in pairs, one for each side,
 * so a block has two shorts for each moment of sound. Heard mixes one block and returns one side
 * of it; the next call goes on where it stopped, so a test can look across the border of two
 * blocks.
 */
namespace Rosette.Tests;

public sealed class MixerTests
{
    private readonly Mixer mixer = new();

    [Fact]
    public void A_looping_voice_goes_on_at_its_loop_without_a_gap()
    {
        // The loop runs from place 4 up to, but not including, 8. The first block of seven ends
        // after 6, so the second must play 7 and jump back to 4 on its own.
        Voice voice = mixer.AddVoice();
        voice.Play(Steps(10), loops: true);
        voice.LoopBetween(4.0 / Sound.Rate, 8.0 / Sound.Rate);

        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 4, 5, 6, 7, 4, 5], Heard(7).Concat(Heard(7)));
    }

    [Fact]
    public void Voices_add_up_by_volume()
    {
        Voice half = mixer.AddVoice(), full = mixer.AddVoice();
        // 8000 × 0.5 + 2000 = 6000.
        half.Volume = 0.5f;
        half.Play(Level(8000));
        full.Play(Level(2000));

        var block = new short[4];
        mixer.Mix(block);

        Assert.Equal([6000, 6000, 6000, 6000], block);
    }

    [Fact]
    public void Loud_voices_together_never_turn_over()
    {
        // Six times 30000 is 180000, and a plain cast to short would turn that into -16608.
        for (int i = 0; i < 6; i++)
            mixer.AddVoice().Play(Level(30000));

        Assert.All(Heard(100), level => Assert.InRange(level, 30000, short.MaxValue));
    }

    [Fact]
    public void A_mix_that_is_too_loud_keeps_its_shape_and_the_volume_comes_back()
    {
        // The sum swings between 60000 and 30000. Cutting off its peaks would leave 32767 to
        // 30000, so the ratio of 2 holds only if the whole mix is turned down.
        for (int i = 0; i < 2; i++)
            mixer.AddVoice().Play(new([.. Enumerable.Range(0, 400).Select(at => (short)(at / 2 % 2 == 0 ? 30000 : 15000))]));

        int[] loud = Heard(200);
        Assert.Equal(2, (double)loud[^2] / loud[^1], 0.01);

        // The loud sounds were 200 pairs long and have ended, so the new one plays alone and must
        // be back at full level within a quarter of a second.
        mixer.AddVoice().Play(Level(10000));
        Assert.Equal(10000, Heard(Sound.Rate / 4)[^1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Sounds_end_and_fade_in_their_time_whether_heard_or_not(bool heard)
    {
        Voice brief = mixer.AddVoice(), faded = mixer.AddVoice(), paused = mixer.AddVoice(), loop = mixer.AddVoice();
        brief.Play(Level(1, seconds: 0.5));
        faded.Play(Level(1, seconds: 9));
        faded.FadeOut(2);
        paused.Play(Level(1, seconds: 0.5));
        paused.Pause();
        loop.Play(Level(1, seconds: 0.75), loops: true);

        // Sixty steps make one second: the sound of 0.5 is over, the fade of 2 is half done and
        // the loop of 0.75 stands at 0.25.
        for (int frame = 0; frame < 60; frame++)
        {
            if (heard)
                Heard(Sound.Rate / 60);
            else
                mixer.Skip(1 / 60.0);
        }

        Assert.False(brief.IsPlaying);
        Assert.Equal(0.5, faded.Fade, 0.001);
        Assert.Equal((true, 0), (paused.IsPaused, paused.Position));
        Assert.Equal(0.25, loop.Position, 0.001);

        for (int frame = 0; frame < 61; frame++)
            mixer.Skip(1 / 60.0);

        Assert.False(faded.IsPlaying);
    }

    [Fact]
    public void A_voice_that_stops_leaves_no_click()
    {
        Voice voice = mixer.AddVoice();
        voice.Play(Level(10000));
        Heard(100);
        voice.Stop();

        // Falling from 10000 by at most 101 a sample takes about a hundred samples, so the end is
        // looked for in a second block.
        int[] tail = [.. Heard(100), .. Heard(10)];

        Assert.All(tail.Zip(tail.Skip(1)), step => Assert.InRange(step.First - step.Second, 0, 101));
        Assert.Equal(0, tail[^1]);
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        mixer.AddVoice().Play(Level(1000), loops: true);
        var block = new short[1470];
        // A first block before the count keeps one-time costs out of it.
        mixer.Mix(block);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            mixer.Mix(block);

        // The runtime takes a little for itself when it speeds the loop up; the smallest object a block would be 2,400 bytes.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }

    private int[] Heard(int samples)
    {
        var block = new short[samples * 2];
        mixer.Mix(block);
        return [.. block.Where((_, i) => i % 2 == 0).Select(level => (int)level)];
    }

    /// <summary>0, 1, 2 ... on both sides, so that each sample tells its place.</summary>
    private static Sound Steps(int length) => new([.. Enumerable.Range(0, length * 2).Select(i => (short)(i / 2))]);

    private static Sound Level(short level, double seconds = 1)
    {
        // The cast comes before the doubling, so the number of shorts is even for any length.
        var samples = new short[(int)(seconds * Sound.Rate) * 2];
        Array.Fill(samples, level);
        return new Sound(samples);
    }
}

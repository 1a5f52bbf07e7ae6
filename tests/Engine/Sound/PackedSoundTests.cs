/*
 * Checks sounds that are unpacked from Ogg files, by playing them through a mixer of their own and
 * looking at the samples. Hear plays a sound twice: once to its end, so that it is unpacked, and
 * once for the samples it returns.
 */
namespace Rosette.Tests;

public sealed class PackedSoundTests
{
    private static byte[] Coins => File.ReadAllBytes(GameContent.Path("sounds/ResultCountUp.ogg"));

    [Fact]
    public void A_packed_loop_comes_round_without_a_gap()
    {
        Sound coins = Sound.FromOgg(Coins);
        Assert.Equal((Sound.Rate / 2, 0, Sound.Rate / 2), (coins.Length, coins.LoopStart, coins.LoopEnd));

        // Two whole rounds and 300 sample pairs more: the last 600 shorts are the start of the
        // third round and must equal the start of the first.
        short[] heard = Hear(coins, coins.Length * 2 + 300, loops: true);

        // Without this, silence would pass the comparison below.
        Assert.Contains(heard, level => Math.Abs((int)level) > 1000);
        Assert.Equal(heard[..600], heard[^600..]);
    }

    [Fact]
    public void A_damaged_file_is_heard_as_far_as_it_goes()
    {
        byte[] file = File.ReadAllBytes(GameContent.Path("voices/TitleCall.ogg"));
        // Blanks 2000 bytes three quarters of the way in, so the beginning can still be unpacked.
        // A file cut to 500 bytes, or one that is no Ogg at all, is refused instead.
        file.AsSpan(file.Length * 3 / 4, 2000).Clear();

        short[] heard = Hear(Sound.FromOgg(file), Sound.Rate, loops: false);

        Assert.Contains(heard, level => Math.Abs((int)level) > 1000);
        Assert.Throws<InvalidDataException>(() => Sound.FromOgg(file[..500]));
        Assert.Throws<InvalidDataException>(() => Sound.FromOgg([1, 2, 3]));
    }

    private static short[] Hear(Sound sound, int samples, bool loops)
    {
        var mixer = new Mixer();
        Voice voice = mixer.AddVoice();
        var heard = new short[samples * 2];

        // The first time it waits for the worker that unpacks it.
        voice.Play(sound);
        // This pass must not loop, or the wait would not end; what it leaves in the buffer is
        // mixed over below.
        while (voice.IsPlaying)
            mixer.Mix(heard.AsSpan(0, 200));

        voice.Play(sound, loops);
        mixer.Mix(heard);
        return heard;
    }
}

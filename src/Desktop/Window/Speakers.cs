using Microsoft.Xna.Framework.Audio;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>
/// Lets the mixer be heard. Call <see cref="Update"/> once a frame. On a machine without a sound device the game goes on
/// in silence.
/// </summary>
public sealed class Speakers : IDisposable
{
    // 16 ms each. Few blocks in waiting let a sound follow its tap at once; more of them outlast a slow frame.
    private const int Block = Sound.Rate * 16 / 1000, FewBlocks = 4, ManyBlocks = 10;

    private readonly Mixer mixer;
    private readonly DynamicSoundEffectInstance? device;
    private readonly short[] samples = new short[Block * 2];
    private readonly byte[] bytes = new byte[Block * 2 * sizeof(short)];
    private int waiting = FewBlocks;
    private int steadyUpdates;

    public Speakers(Mixer mixer)
    {
        this.mixer = mixer;
        try
        {
            device = new DynamicSoundEffectInstance(Sound.Rate, AudioChannels.Stereo);
            Fill(device);
            device.Play();
            mixer.HasSpeakers = true;
        }
        catch (NoAudioHardwareException)
        {
            device = null;
        }
    }

    public void Update()
    {
        if (device == null)
            return;

        // When the device has run dry, it gets more in reserve, and less again after half a minute in peace.
        if (device.PendingBufferCount == 0)
            (waiting, steadyUpdates) = (Math.Min(waiting + 1, ManyBlocks), 0);
        else if (++steadyUpdates == 1800)
            (waiting, steadyUpdates) = (Math.Max(waiting - 1, FewBlocks), 0);

        Fill(device);
    }

    public void Dispose() => device?.Dispose();

    private void Fill(DynamicSoundEffectInstance device)
    {
        while (device.PendingBufferCount < waiting)
        {
            mixer.Mix(samples);
            Buffer.BlockCopy(samples, 0, bytes, 0, bytes.Length);
            device.SubmitBuffer(bytes);
        }
    }
}

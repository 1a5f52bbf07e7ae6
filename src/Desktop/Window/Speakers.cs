using Microsoft.Xna.Framework.Audio;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>
/// Feeds the mixer's stream to the audio device. Call <see cref="Update"/> once a frame. Without a device the game goes on in silence.
/// </summary>
public sealed class Speakers : IDisposable
{
    // Blocks of 16 ms. A short queue keeps the latency low; a longer one outlasts a slow frame.
    private const int Block = Sound.Rate * 16 / 1000, FewBlocks = 4, ManyBlocks = 10;

    private readonly Mixer mixer;
    private readonly DynamicSoundEffectInstance? device;
    private readonly short[] samples = new short[Block * 2];
    private readonly byte[] bytes = new byte[Block * 2 * sizeof(short)];
    private int queueLength = FewBlocks;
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

        // An underrun lengthens the queue, and half a minute without one shortens it again.
        if (device.PendingBufferCount == 0)
            SetQueueLength(queueLength + 1);
        else if (++steadyUpdates == 30 * 60)
            SetQueueLength(queueLength - 1);

        Fill(device);
    }

    public void Dispose() => device?.Dispose();

    private void SetQueueLength(int blocks)
    {
        queueLength = Math.Clamp(blocks, FewBlocks, ManyBlocks);
        steadyUpdates = 0;
    }

    private void Fill(DynamicSoundEffectInstance device)
    {
        while (device.PendingBufferCount < queueLength)
        {
            mixer.Mix(samples);
            Buffer.BlockCopy(samples, 0, bytes, 0, bytes.Length);
            device.SubmitBuffer(bytes);
        }
    }
}

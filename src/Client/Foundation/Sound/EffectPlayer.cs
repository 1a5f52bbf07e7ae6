namespace Rosette.Client;

/// <summary>
/// Plays effects on six channels, one jingle at a time on channels that no other effect takes, and a voice on two channels at once to
/// make it louder.
/// </summary>
internal sealed class EffectPlayer
{
    private const float Loudness = 0.5f, JingleFade = 0.15f;

    private const int EffectChannels = 6;

    /// <summary>An effect that follows its like within so many frames is half as loud.</summary>
    private const int RattleFrames = 6;

    // Two jingles take turns on the last two channels, so that one can fade while the next begins.
    private readonly Voice[] channels = [.. Enumerable.Range(0, EffectChannels + 2).Select(_ => App.Current.Mixer.AddVoice())];
    private readonly Dictionary<SeType, long> startFrames = [];
    private readonly Voice[] voices = [.. Enumerable.Range(0, 2).Select(_ => App.Current.Mixer.AddVoice())];
    private int jingle = EffectChannels;

    public static Sound Clip(SeType type) => GameContent.Sound($"sounds/{type}");

    public static Sound Clip(VoiceType type) => GameContent.Sound($"voices/{type}");

    /// <summary>Plays an effect and returns its channel, or -1.</summary>
    public int Play(SeType type, bool loops, float volume)
    {
        if (type == SeType.None)
            return -1;

        // The same effect twice in a frame would only be louder, and a wave of them, as of ten capsules that open, drowns all others.
        long now = App.Current.Clock.Frames, sinceLast = now - startFrames.GetValueOrDefault(type, -RattleFrames);
        int id = Array.FindIndex(channels, 0, EffectChannels, static channel => !IsBusy(channel));
        if (sinceLast == 0 || id < 0)
            return -1;

        startFrames[type] = now;
        channels[id].Volume = Loudness * SoundManager.SeVolume * (sinceLast < RattleFrames ? volume / 2 : volume);
        channels[id].Play(Clip(type), loops, isPaused: !SoundManager.IsSeEnabled);
        return id;
    }

    /// <summary>Plays a jingle in place of the last one, and returns its channel.</summary>
    public Voice PlayJingle(SeType type)
    {
        channels[jingle].FadeOut(JingleFade);
        jingle = jingle == EffectChannels ? EffectChannels + 1 : EffectChannels;
        Voice channel = channels[jingle];
        channel.Volume = Loudness * SoundManager.SeVolume;
        channel.Play(Clip(type), isPaused: !SoundManager.IsSeEnabled);
        return channel;
    }

    public void Stop(int id, float fadeTime)
    {
        if (IsPlaying(id))
            channels[id].FadeOut(fadeTime);
        else if (id >= 0 && id < channels.Length)
            channels[id].Stop();
    }

    public bool IsPlaying(int id) => id >= 0 && id < channels.Length && channels[id].IsPlaying;

    public void StopAll() => Array.ForEach(channels, channel => channel.Stop());

    /// <summary>Pauses looping effects and stops all others.</summary>
    public void PauseAll()
    {
        foreach (Voice channel in channels)
        {
            if (channel.Loops)
                channel.Pause();
            else
                channel.Stop();
        }

        StopVoices();
    }

    public void ResumeAll()
    {
        foreach (Voice channel in channels.Where(channel => channel.Loops))
            channel.Resume();
    }

    public void SetLevel()
    {
        foreach (Voice channel in channels)
            channel.Volume = Loudness * SoundManager.SeVolume;
    }

    /// <summary>Plays a voice and returns its last channel, or -1.</summary>
    public int PlayVoice(VoiceType type)
    {
        if (type == VoiceType.None || !SoundManager.IsSeEnabled)
            return -1;

        foreach (Voice voice in voices)
        {
            voice.Volume = SoundManager.SeVolume;
            voice.Play(Clip(type));
        }

        return voices.Length - 1;
    }

    public bool IsPlayingVoice(int id) => id >= 0 && id < voices.Length && voices[id].IsPlaying;

    public void StopVoice(int id)
    {
        if (IsPlayingVoice(id))
            voices[id].Stop();
    }

    public void StopVoices() => Array.ForEach(voices, voice => voice.Stop());

    /// <summary>A paused loop keeps its channel until effects are switched on again.</summary>
    private static bool IsBusy(Voice channel) => channel.IsPlaying || (channel.IsPaused && channel.Loops);
}

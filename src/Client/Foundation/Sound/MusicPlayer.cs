namespace Rosette.Client;

/// <summary>Plays one music track at a time, cross-fading from the old to the new.</summary>
internal sealed class MusicPlayer
{
    private const float Loudness = 0.3f, DuckedLoudness = 0.1f, DefaultFade = 1;

    private Voice track = App.Current.Mixer.AddVoice();
    private Voice fadingOut = App.Current.Mixer.AddVoice();
    private Routine? loading;
    private Func<bool>? jingle;

    /// <summary>The track that is playing; None while the next one is loading.</summary>
    public BgmType Type { get; private set; } = BgmType.None;

    public bool IsPlaying => track.IsPlaying;

    public void Play(BgmType type, bool loops, float fadeTime, (float Start, float End)? loop = null)
    {
        // Hold a running fade until the new track has loaded.
        track.HoldFade();
        Type = BgmType.None;

        // Only the latest request may start, whichever track finishes loading first.
        loading?.Stop();
        loading = App.Current.Root.Run(Start(type, loops, fadeTime < 0 ? DefaultFade : fadeTime, loop));
    }

    public void Stop(float fadeTime)
    {
        loading?.Stop();
        if (!track.IsPlaying)
            return;

        Type = BgmType.None;
        track.FadeOut(fadeTime);
    }

    public void Pause()
    {
        fadingOut.Stop();
        track.Pause();
    }

    public void Resume() => track.Resume();

    /// <summary>Ducks the music while a jingle plays.</summary>
    public void DuckWhile(Func<bool> jinglePlays)
    {
        jingle = jinglePlays;
        SetLevel();
        App.Current.Root.Run(RaiseAfter(jinglePlays));
    }

    public void SetLevel() =>
        track.Volume = fadingOut.Volume = (jingle?.Invoke() == true ? DuckedLoudness : Loudness) * SoundManager.BgmVolume;

    private async Routine RaiseAfter(Func<bool> jinglePlays)
    {
        await Routine.Until(() => !jinglePlays());

        SetLevel();
    }

    private async Routine Start(BgmType type, bool loops, float fadeTime, (float Start, float End)? loop)
    {
        // However quickly a track loads, a later request of the same frame still takes its place.
        Routine<Sound?> fetching = Fetch(type);
        await Wait.Frame;
        Sound? sound = await fetching;

        (track, fadingOut) = (fadingOut, track);
        fadingOut.FadeOut(SoundManager.IsBgmEnabled ? fadeTime : 0);
        Type = type;
        if (sound == null)
            return;

        SetLevel();
        track.Play(sound, loops, fadeTime, isPaused: !SoundManager.IsBgmEnabled);
        if (loop is { Start: >= 0, End: >= 0 } points)
            track.LoopBetween(points.Start, points.End);
    }

    private static async Routine<Sound?> Fetch(BgmType type)
    {
        if (type == BgmType.None)
            return null;

        string name = Path.GetFileName(AssetBundleManager.GetBaseFileName(AssetType.BGM, (int)type));
        int version = NwCmdBasicInfo.Known?.GetBGMVersion(name) ?? AssetBundleManager.DefaultImageVersion;
        return await AssetBundleManager.LoadAudioClip(AssetType.BGM, (int)type, version);
    }
}

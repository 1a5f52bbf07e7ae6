namespace Rosette.Client;

/// <summary>Plays one music track at a time, cross-fading from the old to the new.</summary>
internal sealed class MusicPlayer
{
    private const float Loudness = 0.3f, DuckedLoudness = 0.1f, DefaultFade = 1;

    /// <summary>For so many seconds a jingle dies away.</summary>
    private const float Echo = 1;

    private Voice track = App.Current.Mixer.AddVoice();
    private Voice fadingOut = App.Current.Mixer.AddVoice();
    private Routine? loading;
    private Routine? ducking;
    private Voice? jingle;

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

    /// <summary>Ducks the music while a jingle plays. It swells again while the jingle dies away.</summary>
    public void DuckUnder(Voice jingle)
    {
        this.jingle = jingle;
        ducking?.Stop();
        ducking = App.Current.Root.Run(FollowJingle(jingle));
    }

    public void SetLevel()
    {
        float ducked = Math.Clamp((float)(jingle?.Remaining ?? 0) / Echo, 0, 1);
        track.Volume = fadingOut.Volume = float.Lerp(Loudness, DuckedLoudness, ducked) * SoundManager.BgmVolume;
    }

    private async Routine FollowJingle(Voice jingle)
    {
        while (jingle.IsPlaying)
        {
            SetLevel();
            await Wait.Frame;
        }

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

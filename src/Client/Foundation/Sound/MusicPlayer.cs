namespace Rosette.Client;

/// <summary>Plays one music track at a time, cross-fading from the old to the new.</summary>
internal sealed class MusicPlayer
{
    private const float Loudness = 0.3f, UnderJingle = 0.1f, UsualFade = 1;

    private Voice tune = App.Current.Mixer.AddVoice();
    private Voice leaving = App.Current.Mixer.AddVoice();
    private Routine? coming;
    private Func<bool>? jingle;

    /// <summary>The track that is playing; None while the next one is loading.</summary>
    public BgmType Type { get; private set; } = BgmType.None;

    public bool IsPlaying => tune.IsPlaying;

    public void Play(BgmType type, bool loops, float fadeTime, (float Start, float End)? loop = null)
    {
        // Hold a running fade until the new track has loaded.
        tune.HoldFade();
        Type = BgmType.None;

        // Only the latest request may start, whichever track finishes loading first.
        coming?.Stop();
        coming = App.Current.Root.Run(Start(type, loops, fadeTime < 0 ? UsualFade : fadeTime, loop));
    }

    public void Stop(float fadeTime)
    {
        coming?.Stop();
        if (!tune.IsPlaying)
            return;

        Type = BgmType.None;
        tune.FadeOut(fadeTime);
    }

    public void Pause()
    {
        leaving.Stop();
        tune.Pause();
    }

    public void Resume() => tune.Resume();

    /// <summary>Ducks the music while a jingle plays.</summary>
    public void LowerWhile(Func<bool> jinglePlays)
    {
        jingle = jinglePlays;
        SetLevel();
        App.Current.Root.Run(RaiseAfter(jinglePlays));
    }

    public void SetLevel() =>
        tune.Volume = leaving.Volume = (jingle?.Invoke() == true ? UnderJingle : Loudness) * SoundManager.BgmVolume;

    private async Routine RaiseAfter(Func<bool> jinglePlays)
    {
        await Routine.Until(() => !jinglePlays());

        SetLevel();
    }

    private async Routine Start(BgmType type, bool loops, float fadeTime, (float Start, float End)? loop)
    {
        Sound? sound = await Fetch(type);

        (tune, leaving) = (leaving, tune);
        leaving.FadeOut(fadeTime);
        Type = type;
        if (sound == null)
            return;

        SetLevel();
        tune.Play(sound, loops);
        tune.FadeIn(fadeTime);
        if (loop is { Start: >= 0, End: >= 0 } points)
            tune.LoopBetween(points.Start, points.End);
        if (!SoundManager.IsBgmEnabled)
            Pause();
    }

    private static async Routine<Sound?> Fetch(BgmType type)
    {
        if (type == BgmType.None)
            return null;

        string name = Path.GetFileName(AssetBundleManager.GetBaseFileName(AssetType.BGM, (int)type));
        return await AssetBundleManager.LoadAudioClip(AssetType.BGM, (int)type, NwCmdBasicInfo.Known?.GetBGMVersion(name) ?? AssetBundleManager.DefaultImageVersion);
    }
}

namespace Rosette.Client;

/// <summary>
/// The game's audio: one music track, six sound effects, the crowd's voices, and jingles that duck the music. The player can switch
/// off the music, and effects together with voices.
/// </summary>
public static class SoundManager
{
    private const string BgmVolumeName = "SoundManager_bgm_volume", SeVolumeName = "SoundManager_se_volume";

    /// <summary>
    /// The master gain. Effects play at half volume and music at a third; this raises the mix to the level of other programs.
    /// </summary>
    public const float Volume = 2;

    /// <summary>The clips to decode in advance: all effects and voices.</summary>
    public static IEnumerable<Sound> Clips =>
        Enum.GetValues<SeType>().Where(type => type != SeType.None).Select(EffectPlayer.Clip)
            .Concat(Enum.GetValues<VoiceType>().Where(type => type != VoiceType.None).Select(EffectPlayer.Clip));

    public static bool IsBgmEnabled
    {
        get => SaveData.BgmFlag;
        set
        {
            SaveData.BgmFlag = value;
            if (value)
                ResumeBgm();
            else
                PauseBgm();
        }
    }

    /// <summary>Effects and voices.</summary>
    public static bool IsSeEnabled
    {
        get => SaveData.SeFlag;
        set
        {
            SaveData.SeFlag = value;
            if (value)
                Effects.ResumeAll();
            else
                Effects.PauseAll();
        }
    }

    /// <summary>From 0 to 1, as chosen by the player.</summary>
    public static float BgmVolume
    {
        get => App.Current.Preferences.GetNumber(BgmVolumeName, 1);
        set
        {
            App.Current.Preferences.Set(BgmVolumeName, Math.Clamp(value, 0, 1));
            Music.SetLevel();
        }
    }

    /// <summary>From 0 to 1, as chosen by the player, for effects and voices.</summary>
    public static float SeVolume
    {
        get => App.Current.Preferences.GetNumber(SeVolumeName, 1);
        set
        {
            App.Current.Preferences.Set(SeVolumeName, Math.Clamp(value, 0, 1));
            Effects.SetLevel();
        }
    }

    private static MusicPlayer Music => App.Current.Service<MusicPlayer>();
    private static EffectPlayer Effects => App.Current.Service<EffectPlayer>();

    /// <summary>Cross-fades to a track, unless it is already playing.</summary>
    /// <param name="fadeTime">In seconds; negative for the default.</param>
    public static void PlayBgm(BgmType type, bool isLoop = true, float fadeTime = -1)
    {
        if (type != Music.Type)
            Music.Play(ForRace(type), isLoop, fadeTime);
    }

    /// <summary>Cuts to a track that loops between two points, in seconds.</summary>
    public static void PlayBgmAtLoopPoint(BgmType type, float startSecond, float endSecond, float fadeTime = -1)
    {
        if (type == Music.Type)
            return;

        Music.Stop(0);
        Music.Play(type, loops: true, fadeTime, (startSecond, endSecond));
    }

    public static void StopBgm(float fadeTime = 0) => Music.Stop(fadeTime);

    public static void PauseBgm() => Music.Pause();

    public static void ResumeBgm() => Music.Resume();

    public static bool IsPlayingBgm() => Music.IsPlaying;

    /// <summary>Plays an effect and returns its channel; -1 if all are busy or the same effect has just started.</summary>
    public static int PlaySe(SeType type, bool isLoop = false, float seVolume = 1) => Effects.Play(type, isLoop, seVolume);

    /// <summary>The sound of one thing in a row of them, from 0. Each sounds a step higher, up to the eighth.</summary>
    public static void PlayStep(int index) =>
        PlaySe(SeType.PuzzleBanish1 + Math.Min(index, SeType.PuzzleBanish8 - SeType.PuzzleBanish1));

    public static async Routine PlaySeDelay(SeType type, float delayTime)
    {
        await new Wait(delayTime);
        PlaySe(type);
    }

    public static void StopSe(int channelId, float fadeOutTime = 0) => Effects.Stop(channelId, fadeOutTime);

    public static bool IsPlayingSe(int channelId) => Effects.IsPlaying(channelId);

    public static void StopSeAll() => Effects.StopAll();

    /// <summary>Plays a voice and returns its channel; -1 when effects are off.</summary>
    public static int PlayVoice(VoiceType type) => Effects.PlayVoice(type);

    public static void StopVoice(int channelId) => Effects.StopVoice(channelId);

    public static bool IsPlayingVoice(int channelId) => Effects.IsPlayingVoice(channelId);

    public static void StopVoiceAll() => Effects.StopVoices();

    /// <summary>Plays a jingle in place of the last one, and ducks the music until it ends.</summary>
    public static void PlayJingle(SeType type) => Music.DuckUnder(Effects.PlayJingle(type));

    private static BgmType ForRace(BgmType type)
    {
        if (type is not (BgmType.Battle or BgmType.BossBattle))
            return type;

        int variant = TutorialManager.CurPhase is TutorialPhase.Phase1 or TutorialPhase.Phase2 ? 2
            : RaceData.IsMultiBgm ? RaceData.MultiBgm
            : RaceData.SingleBgm;
        return type + variant switch { 2 => 2, 3 => 6, 4 => 4, _ => 0 };
    }
}

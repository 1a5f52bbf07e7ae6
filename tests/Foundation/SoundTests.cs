using Rosette.Client.Puzzle;
using Rosette.Client.Startup;

namespace Rosette.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(BgmType.Battle, 1, "bgm01")]
    [InlineData(BgmType.Battle, 2, "bgm03")]
    [InlineData(BgmType.Battle, 3, "bgm07")]
    [InlineData(BgmType.BossBattle, 3, "bgm08")]
    [InlineData(BgmType.BossBattle, 4, "bgm06")]
    [InlineData(BgmType.BossBattle, 5, "bgm02")]
    [InlineData(BgmType.Menu, 2, "bgm00")]
    public void Each_race_has_its_own_music(BgmType type, int variant, string tune)
    {
        game.Do(() =>
        {
            App.Current.Preferences.Set("TutorialManager_phase", (int)TutorialPhase.End);
            RaceData.SingleBgm = variant;
            SoundManager.PlayBgm(type);
        });
        game.Seconds(2);

        Assert.Equal([$"{tune} 0.30"], Heard());
    }

    [Fact]
    public void The_track_requested_last_plays_and_cross_fades()
    {
        game.Do(() => SoundManager.PlayBgm(BgmType.Menu));
        game.Seconds(2);
        game.Do(() =>
        {
            SoundManager.PlayBgm(BgmType.Title);
            SoundManager.PlayBgm(BgmType.Opening, isLoop: false, fadeTime: 2);
        });

        game.Seconds(1);
        Assert.Equal(["bgm00 0.15", "bgm10 0.15"], Heard());

        game.Seconds(1.1f);
        Assert.Equal(["bgm10 0.30"], Heard());
    }

    [Fact]
    public void A_track_that_was_stopped_while_loading_never_starts()
    {
        game.Do(() =>
        {
            SoundManager.PlayBgm(BgmType.Menu);
            SoundManager.StopBgm();
        });
        game.Seconds(1);

        Assert.Empty(Heard());
    }

    [Fact]
    public void A_jingle_lowers_the_music_until_it_ends_whatever_else_begins()
    {
        game.Do(() => SoundManager.PlayBgm(BgmType.Menu, fadeTime: 0));
        game.Frames(3);
        game.Do(() => SoundManager.PlayJingle(SeType.JingleHorseLevelUp));
        game.Seconds(0.5f);
        game.Do(() => SoundManager.PlayJingle(SeType.JingleUserLevelUp));
        game.Seconds(1);
        Assert.Equal(["JingleUserLevelUp 0.50", "bgm00 0.10"], Heard());

        game.WaitFor(() => game.App.Mixer.Voices.Count(voice => voice.IsPlaying) == 1);
        game.Do(() => SoundManager.PlaySe(SeType.RaceShout, isLoop: true));
        game.Frames(1);
        Assert.Equal(["RaceShout 0.50", "bgm00 0.30"], Heard());

        game.Do(() => SoundManager.PlayBgm(BgmType.Title, fadeTime: 0));
        game.Frames(3);
        Assert.Equal(["RaceShout 0.50", "bgm09 0.30"], Heard());
    }

    [Fact]
    public void Music_that_is_switched_off_waits()
    {
        game.Do(() => SoundManager.PlayBgm(BgmType.Menu, fadeTime: 0));
        game.Seconds(1);
        game.Do(() => SoundManager.IsBgmEnabled = false);
        Assert.Empty(Heard());

        game.Do(() => SoundManager.PlayBgm(BgmType.Title, fadeTime: 0));
        game.Seconds(1);
        Assert.Empty(Heard());

        game.Do(() => SoundManager.IsBgmEnabled = true);
        Assert.Equal(["bgm09 0.30"], Heard());
    }

    [Fact]
    public void Effects_that_are_switched_off_end_and_only_loops_come_back()
    {
        game.Do(() =>
        {
            SoundManager.PlaySe(SeType.RaceHorseShoe, isLoop: true, seVolume: 0.5f);
            SoundManager.PlaySe(SeType.RaceClear);
            SoundManager.PlayVoice(VoiceType.TitleCall);
        });
        Assert.Equal(["RaceClear 0.50", "RaceHorseShoe 0.25", "TitleCall 1.00", "TitleCall 1.00"], Heard());

        game.Do(() =>
        {
            SoundManager.IsSeEnabled = false;
            Assert.Equal(-1, SoundManager.PlayVoice(VoiceType.Good));
            Assert.Equal(1, SoundManager.PlaySe(SeType.RaceShout, isLoop: true));
        });
        Assert.Empty(Heard());

        game.Do(() => SoundManager.IsSeEnabled = true);
        Assert.Equal(["RaceHorseShoe 0.25", "RaceShout 0.50"], Heard());

        game.Do(() =>
        {
            SoundManager.IsSeEnabled = false;
            SoundManager.StopSe(0);
            SoundManager.IsSeEnabled = true;
        });
        Assert.Equal(["RaceShout 0.50"], Heard());
    }

    [Fact]
    public void Six_effects_play_at_once_but_none_twice_in_a_frame_and_a_wave_of_one_is_softer()
    {
        SeType[] asked =
        [
            SeType.Sell, SeType.Sell, SeType.GetItem, SeType.GaugeUp,
            SeType.RaceLose, SeType.RaceClear, SeType.RaceSkill, SeType.RaceWhip,
        ];

        Assert.Equal([0, -1, 1, 2, 3, 4, 5, -1], game.Do(() => asked.Select(type => SoundManager.PlaySe(type)).ToArray()));

        game.Seconds(1);
        Assert.Equal(0, game.Do(() => SoundManager.PlaySe(SeType.Sell)));
        game.Frames(3);
        Assert.Equal(1, game.Do(() => SoundManager.PlaySe(SeType.Sell)));
        Assert.Equal(["Sell 0.25", "Sell 0.50"], Heard().Where(static sound => sound.StartsWith("Sell")));
    }

    [Theory]
    [InlineData(PuzzleRankVoice.VoiceType.TypeMan, "Great ")]
    [InlineData(PuzzleRankVoice.VoiceType.TypeWoman, "Great_Woman ")]
    public void The_chosen_voice_calls_the_sixth_combo(PuzzleRankVoice.VoiceType voice, string call)
    {
        game.Do(() =>
        {
            PuzzleRankVoice.Voice = voice;
            new PuzzleRankVoice().PlayComboVoice(5, isSpecial: false);
        });

        Assert.StartsWith(call, Heard().First());
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.75f, true)]
    public void Skipping_the_opening_calls_the_title_and_ends_the_music_unless_the_logo_is_there(float seconds, bool keepsMusic)
    {
        TitleOpening opening = game.Open<TitleLogic>().Find<TitleOpening>()!;
        game.Seconds(seconds);

        game.Do(opening.Skip);
        game.Frames(3);

        Assert.Contains("TitleCall 1.00", Heard());
        Assert.Equal(keepsMusic, game.Do(SoundManager.IsPlayingBgm));
    }

    /// <summary>The sounds that are playing, with their volumes.</summary>
    private IEnumerable<string> Heard() => game.App.Mixer.Voices
        .Where(voice => voice.IsPlaying)
        .Select(voice => $"{Name(voice.Sound!)} {voice.Volume * voice.Fade:0.00}")
        .Order(StringComparer.Ordinal);

    private static string Name(Sound sound) =>
        Directory.GetFiles(GameContent.Folder, "*.ogg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(GameContent.Folder, file), null).Replace('\\', '/'))
            .Where(name => GameContent.Sound(name) == sound)
            .Select(Path.GetFileName).First()!;
}

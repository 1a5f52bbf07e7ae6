/*
 * Builds one scrolling column of options, each row made from a text key, a way to read the current
 * value and a way to set it. Switch and Choice set a value directly, while Asking starts a routine
 * that may first ask the player or talk to the server. The push option is kept in SettingsMain,
 * which sends it later. Values are handled as indexes into the texts of their key, so the order of
 * those texts must match the enums and arrays used here.
 */
using Rosette.Client.Puzzle;
using static Rosette.Client.LayoutAdjuster;

namespace Rosette.Client.Options;

/// <summary>The list of options. Those of this machine are stored as soon as they are chosen.</summary>
internal sealed class SettingsBasic : Node
{
    private static readonly Vector2 RowSize = new(282, 40);

    // In the order of their buttons.
    private static readonly ScreenType[] Shapes = [ScreenType.Screen_16_9, ScreenType.Screen_4_3];
    /// <summary>
    /// The index of a hint is its button: the getter looks it up with Array.IndexOf, the setter
    /// reads it back from here.
    /// </summary>
    private static readonly NaviType[] Hints = [NaviType.Auto, NaviType.Manual, NaviType.None];

    public SettingsBasic(SettingsMain screen, Vector2 size)
    {
        // Three rows turn a flag into an index, with the first button for true: play data that is
        // public, and effects that are skipped, both give 0. The push row captures the screen and
        // so can't be static.
        var rows = new Column(
            Switch("music", static () => SoundManager.IsBgmEnabled, static on => SoundManager.IsBgmEnabled = on),
            Switch("sounds", static () => SoundManager.IsSeEnabled, static on => SoundManager.IsSeEnabled = on),
            Switch("element", static () => SaveData.ElementFlag, static on => SaveData.ElementFlag = on),
            Switch("push", () => screen.IsPush, on => screen.IsPush = on).WithNote(TextManager.GetText("mypage/settings/push/note")),
            Asking("shape", static () => Array.IndexOf(Shapes, screenType), index => SetScreenType(screen, Shapes[index])),
            Choice("voice", static () => (int)PuzzleRankVoice.Voice, static i => PuzzleRankVoice.Voice = (PuzzleRankVoice.VoiceType)i),
            Choice("model", static () => (int)SaveData.ModelType, static index => SaveData.ModelType = (ModelType)index),
            Asking("records", static () => NwCmdBasicInfo.Known!.IsPlayDataPublic ? 0 : 1, static index => SetPlayDataPublic(index == 0)),
            Asking("navi", static () => Array.IndexOf(Hints, SaveData.NaviStatus), static index => SetNavi(Hints[index])),
            Choice("growth", static () => SaveData.SkipEffectAnimation ? 0 : 1, static index => SaveData.SkipEffectAnimation = index == 0),
            Choice(
                "drops",
                static () => SaveData.SkipRaceResultDropEffectAnimation ? 0 : 1,
                static index => SaveData.SkipRaceResultDropEffectAnimation = index == 0),
            Choice(
                "leaderSkill",
                static () => (int)SaveData.LeaderSkillViewPattern,
                static index => SaveData.LeaderSkillViewPattern = (LeaderSkillViewPattern)index))
        {
            Gap = 3,
        };

        // The list gets a single item, the whole column, so its row length is the column's full
        // height.
        var list = new ScrollList { Size = size - new Vector2(12), RowLength = LayoutGroup.Bounds(rows).Height, Padding = 4 };
        list.Fill([rows], static rows => rows);
        Add(list, new ScrollBar { At = new(RowSize.X / 2 + 5, list.Height / 2), Area = list });
    }

    private static OptionRow Switch(string key, Func<bool> isOn, Action<bool> set) => OptionRow.OnOff(NameOf(key), RowSize, isOn, set);

    private static OptionRow Choice(string key, Func<int> current, Action<int> set) =>
        OptionRow.Of(NameOf(key), RowSize, ValuesOf(key), current, set);

    /// <summary>
    /// The routine decides whether the choice takes effect. SetScreenType, for example, returns
    /// without a change if the player declines.
    /// </summary>
    private static OptionRow Asking(string key, Func<int> current, Func<int, Routine> choose) =>
        new(NameOf(key), RowSize, ValuesOf(key), current, choose);

    private static string NameOf(string key) => TextManager.GetText($"mypage/settings/{key}/name");

    private static IReadOnlyList<string> ValuesOf(string key) => TextManager.GetTexts($"mypage/settings/{key}/values");

    // Screens are laid out for one shape, so the game starts again from its title.
    private static async Routine SetScreenType(SettingsMain screen, ScreenType shape)
    {
        if (await CommonWindow.Ask("BackTitleForChangeScreen") != 0)
            return;

        // A changed push setting is sent and awaited first, because the way to the title does not
        // wait for this screen's Out. With nothing to save, SaveChanges may return null.
        if (screen.SaveChanges() is { } saving)
            await saving;

        // The shape is set inside the callback, directly before the title is made, and not while
        // this screen is still being used.
        await App.Current.FadeTo(
            () =>
            {
                screenType = shape;
                return App.Current.Title();
            },
            FadeControl.UsualTime);
    }

    private static async Routine SetPlayDataPublic(bool isPublic)
    {
        // The first button, index 0, arrives here as true and is sent as 1; the second is sent as
        // 0. Only after NoError is the known info updated from the reply. Otherwise the basic info
        // is fetched again, so that the row can show what the server holds.
        var command = NetworkManager.GetCmd<NwCmdOpenPlayData>();
        if (await Requests.Try(() => command.ExecCmd(isPublic ? 1 : 0)) == NetworkError.NoError)
            NetworkManager.GetCmd<NwCmdBasicInfo>().UpdateOpenPlayDataFlg(command.GetData());

        // Perhaps only the reply was lost.
        else
            await NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd(CallKind.Silent);
    }

    // A route is only ever shown when the player asks for it.
    private static async Routine SetNavi(NaviType type)
    {
        // Auto is never stored: choosing it saves Manual and explains this with NoAutomaticRoutes,
        // after which the getter gives index 1 instead of 0. Manual is saved as it is and brings a
        // caution, None is saved without a dialog.
        SaveData.NaviStatus = type == NaviType.Auto ? NaviType.Manual : type;
        if (type != NaviType.None)
            await CommonWindow.Ask(type == NaviType.Auto ? "NoAutomaticRoutes" : "CautionAboutNaviFunction");
    }
}

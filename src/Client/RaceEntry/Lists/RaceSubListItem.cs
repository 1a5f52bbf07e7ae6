using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The row of a stage: its name, its rules, what it costs, and a button for its page in the guide.</summary>
public sealed class RaceSubListItem : RacePlate
{
    /// <param name="dontPlay">The player hasn't come as far yet.</param>
    public RaceSubListItem(ListedRace race, NwDataStageData stage, bool dontPlay, Action tapped)
        : base(race, stage.Status, dontPlay || LacksRank(stage), tapped)
    {
        Data = stage;
        string rules = ConditionTexts.GetLimitName(stage);
        string detail = TextManager.Format("race/stageBoardDetailFormat", stage.UseEntryPoint, stage.MaxBattleNum, stage.Difficulty);
        AddLine(ConditionTexts.GetStageName(stage), Styles.Name, y: 14, maxWidth: 180);
        Label terms = rules.Length > 0
            ? AddLine(rules, Styles.SmallValue.In(Colors.Claret), y: -1, maxWidth: 174)
            : AddLine(ConditionTexts.GetGroundConditionText(stage), Styles.Small.In(Colors.Quiet), y: -1, maxWidth: 174);

        // What keeps the player out doesn't fade with the other words.
        if (!dontPlay && LacksRank(stage))
            Add(terms);

        Words.Add(new Sprite("energy") { At = new(Left + 6, -15), Size = new(14) });
        AddLine(detail, Styles.SmallValue, y: -15, maxWidth: 174, indent: 14);
        AddElement(stage.StageElement, x: 105);
        AddFriends((race.Progress?.StageList.FirstOrDefault(listed => listed.Id == stage.Id) ?? stage).Friends);
        Add(new Button { At = new(133, -10), Size = new(26, 28), Look = "button-info", Tapped = TouchJumpBtn });

        if (stage.IsKeepOut || UserDataManager.GetMaxEntryPoint() < stage.UseEntryPoint)
            Enabled = false;
        if (!Enabled || UserDataManager.GetEntryPoint() < stage.UseEntryPoint)
            Grey();
    }

    public NwDataStageData Data { get; }

    private static bool LacksRank(NwDataStageData stage) => !stage.Condition.IsRunnableByUserRank(UserDataManager.GetRank());

    private void TouchJumpBtn() => MainMenuLogic.OpenAddress(string.Format(GlobalConfig.CaptureRace, Data.RaceDetailId));
}

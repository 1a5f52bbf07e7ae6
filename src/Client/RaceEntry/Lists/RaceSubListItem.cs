/*
 * Builds one plate of the stage list, wholly within its constructor. WhatOpens runs first, because
 * its answer goes to the base plate as the reason why the row is closed, or null. Then the words,
 * the friends and the guide button are laid out, and a row that is still enabled is checked
 * against the day and the entry points. Rank and points are read while the row is built.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The row of a stage: its name, its rules, what it costs, and a button for its page in the guide.</summary>
public sealed class RaceSubListItem : RacePlate
{
    private const int MostNames = 2;

    /// <param name="dontPlay">The player hasn't come as far yet.</param>
    public RaceSubListItem(ListedRace race, NwDataStageData stage, bool dontPlay, Action tapped)
        : base(race, stage.Status, WhatOpens(race, stage, dontPlay), tapped)
    {
        Data = stage;
        string rules = GameContent.StageWords.RulesOf(stage, mostNames: MostNames);
        (string icon, string price) =
            race.IsTicketRace ? ("race-ticket", TextManager.GetText("race/oneTicket")) : ("energy", $"{stage.UseEntryPoint}");
        string detail = TextManager.Format("race/stageBoardDetailFormat", price, stage.MaxBattleNum, stage.Difficulty);

        // Up to the element, or without one up to the button.
        float width = stage.StageElement > 0 ? 170 : 196;
        AddLine(GameContent.StageWords.NameOf(stage), Styles.Name, y: 14, maxWidth: 180);
        // The middle line has room for one thing: a missing rank comes before the rules, and the
        // rules before the course.
        if (MissingRank(stage.Condition) is { } rank)
            AddDemand(rank);
        else if (rules.Length > 0)
            AddLine(rules, Styles.SmallValue, y: -1, width);
        else
            AddLine(GameContent.StageWords.CourseOf(stage), Styles.Small.In(Colors.Quiet), y: -1, width);
        Words.Add(new Sprite(icon) { At = new(Left + 6, -15), Size = new(14) });
        AddLine(detail, Styles.SmallValue, y: -15, width, indent: race.IsTicketRace ? 17 : 14);
        if (stage.StageElement > 0)
        {
            Words.Add(
                new Label(TextManager.GetText("race/rivals"), Styles.Fine.In(Colors.Quiet)) { At = new(105, 7) },
                ElementOf(stage.StageElement, new(105, -11)));
        }

        // The race's progress may hold its own copy of this stage. Its friends are preferred, and
        // those of the given stage are the fallback.
        AddFriends((race.Progress?.StageList.FirstOrDefault(listed => listed.Id == stage.Id) ?? stage).Friends);
        Add(new Button { At = new(133, -10), Size = new(26, 28), Look = "button-info", Tapped = TouchJumpBtn });

        // A closed row is pale already.
        if (!Enabled)
            return;

        if (stage.IsKeepOut)
            this.Close(TextManager.GetText("race/closed/today"));
        else if (UserDataManager.GetMaxEntryPoint() < stage.UseEntryPoint)
            this.Close(TextManager.Format("race/closed/entryPoints", stage.UseEntryPoint, UserDataManager.GetMaxEntryPoint()));
        // Too few points at the moment only pale the row, while too low a maximum closes it. With
        // a cost of 30, a maximum of 25 closes it; a maximum of 40 with 10 left leaves it to
        // RaceSubList.Tap to offer the refill.
        if (!Enabled || UserDataManager.GetEntryPoint() < stage.UseEntryPoint)
            Pale();
    }

    public NwDataStageData Data { get; }

    private static string? WhatOpens(ListedRace race, NwDataStageData stage, bool dontPlay)
    {
        // The rank is asked before the order of stages, so a stage that is closed for both reasons
        // names the rank.
        if (!stage.Condition.IsRunnableByUserRank(UserDataManager.GetRank()))
            return MissingRank(stage.Condition) ?? GameContent.StageWords.DemandOf(stage.Condition);

        // The newest stands first.
        NwDataStageData? before = race.AllStages.SkipWhile(other => other.Id != stage.Id).ElementAtOrDefault(1);
        // With the stages 3, 2, 1 and this one being 2, SkipWhile leaves 2, 1, and the element at
        // index 1 is stage 1. The last stage has none after it, so the name is null.
        return dontPlay ? TextManager.Format("race/closed/stage", before?.Name) : null;
    }

    /// <summary>
    /// Null for other kinds of condition, for an empty list of values and for a rank that suffices:
    /// a least rank of 20 gives a text at rank 19, but none at 20.
    /// </summary>
    private static string? MissingRank(RaceCondition condition) =>
        condition is { Category: NwDataStageData.Category.UserRankMoreEquals, Values: [int least, ..] } && least > UserDataManager.GetRank()
            ? TextManager.Format("race/rankNeeded", least, UserDataManager.GetRank())
            : null;

    // It doesn't fade with the other words: it is what the player has to know.
    private void AddDemand(string text)
    {
        var words = new Label(text, Styles.SmallValue.OnCloth().In(Colors.GoldLight)) { MaxWidth = 160 };
        // The cloth grows with the text: words 86 wide make it 100 wide, placed at Left + 48.
        float width = words.TextExtent.X + 14;
        Add(new Sprite("purse") { At = new(Left + width / 2 - 2, -1), Size = new(width, 15), Nodes = [words] });
    }

    private void TouchJumpBtn() => MainMenuLogic.OpenAddress(string.Format(GlobalConfig.CaptureRace, Data.RaceDetailId));
}

using Rosette.Client.Menus;
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Client.Horses;

/// <summary>
/// The member list on the way into a race. It opens with the horses that suit the race, marks those that break its rule, and saves
/// the teams whenever it leaves. If that fails it comes back or the choice is discarded, so that no race starts with a team which the
/// server doesn't know.
/// </summary>
public sealed class TeamSelectInConfirm() : TeamSelect(HorseSortCategory.SetTeamInRaceConfirm)
{
    private int place;
    private RaceCondition? rule;
    private NwDataUserHorse?[] others = [];

    /// <summary>A limit of the stage counts beside the player's own.</summary>
    protected override int RestCost => rule is { Category: Category.Cost, Values: [int most, ..] }
        ? Math.Min(base.RestCost, most - others.Sum(static horse => horse?.Master.Cost ?? 0))
        : base.RestCost;

    protected override string InfoText =>
        !Listed.All(MayRun) ? "TeamSelectByRule"
        : RaceData.EnableAptitude && Sort.ShowsSuited ? nameof(TeamSelectInConfirm)
        : RestCost < base.RestCost && Listed.Any(IsTooCostly) ? "TeamSelectByStageCost"
        : base.InfoText;

    /// <param name="rule">What the stage asks; null as long as there is none.</param>
    /// <param name="team">All horses that would run, by place.</param>
    public void ShowList(int place, RaceCondition? rule, IEnumerable<NwDataUserHorse?> team)
    {
        this.place = place;
        this.rule = rule;
        others = [.. team.Where((_, index) => index != place)];
        ShowList(place);
    }

    public override void ShowList(int place)
    {
        Sort.SetInitializeForAptitude();
        TeamSave.Begin();
        base.ShowList(place);
    }

    public override void Out()
    {
        base.Out();
        Run(SaveTeamDatas());
    }

    protected override CardMarks Marks(NwDataUserHorse horse)
    {
        CardMarks marks = base.Marks(horse);
        return marks.IsFree && !MayRun(horse) ? CardMarks.NoRace : marks;
    }

    /// <summary>Those that may run come first.</summary>
    protected override IReadOnlyList<NwDataUserHorse?> Arrange(IReadOnlyList<NwDataUserHorse> listed) =>
        [.. listed.OrderByDescending(MayRun)];

    // One that changes places doesn't run twice.
    private bool MayRun(NwDataUserHorse horse) =>
        rule?.Admits(horse, place, others.Where(other => other?.HorseId != horse.HorseId)) != false;

    private async Routine SaveTeamDatas()
    {
        if (await SaveBeforeLeaving(TeamSave.Send, TeamSave.Discard))
            return;

        MainMenuLogic.Instance?.LockFooterHeader();
        Refresh();
    }
}

namespace Rosette.Client.RaceEntry;

/// <summary>The stages of a race, the newest first. One that the player lacks the entry points for offers a refill.</summary>
public sealed class RaceSubList() : PlateListScreen<NwDataStageData>(roomAbove: 0)
{
    private ListedRace? race;
    private Action<NwDataStageData>? chosen;

    public RaceType Type => race!.Type;

    /// <param name="stageId">The stage to scroll to. Without one the list starts at the next stage that is still closed.</param>
    public void Open(ListedRace race, Action<NwDataStageData> chosen, int? stageId = null)
    {
        this.race = race;
        this.chosen = chosen;
        List<NwDataStageData> stages =
        [
            .. from listed in race.AllStages
               let stage = race.Data.StageList.FirstOrDefault(open => open.Id == listed.Id) ?? listed
               where Type is not (RaceType.Normal or RaceType.Special) || stage.Condition.IsShowableByUserRank(UserDataManager.GetRank())
               select stage,
        ];
        int sought = stages.FindIndex(stage => stage.Id == stageId);
        int firstRow = sought >= 0 ? sought : stages.FindLastIndex(IsClosed);
        Show(stages, stages.Count(IsClosed), firstRow, fromTheSide: Type == RaceType.Normal);
    }

    /// <summary>Taps a row for the player. One that is closed stays where it is, and says why.</summary>
    public void Choose(int stageId) => this.All<RaceSubListItem>().FirstOrDefault(row => row.Data.Id == stageId)?.Tap();

    public override void In()
    {
        // Entry points may have come back meanwhile.
        List.Redraw();
        base.In();
        TitleBoardManager.Instance.SetTitleText(race!.Data.Name, isTextManager: false);
    }

    protected override Node Row(NwDataStageData stage) => new RaceSubListItem(race!, stage, IsClosed(stage), () => Run(Tap(stage)));

    private bool IsClosed(NwDataStageData stage) => !race!.Data.StageList.Contains(stage);

    private async Routine Tap(NwDataStageData stage)
    {
        if (UserDataManager.GetUsableEntryPoint() >= stage.UseEntryPoint)
        {
            chosen!(stage);
            return;
        }

        await RaceEntryPoint.Check(RaceEntryPoint.Purpose.ShortEntryPointBeforeRace);
        List.Redraw();
    }
}

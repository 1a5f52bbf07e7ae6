namespace Rosette.Client.RaceEntry;

/// <summary>The stages of a race, the newest first. One that the player lacks the entry points for offers a refill.</summary>
public sealed class RaceSubList() : PlateListScreen<NwDataStageData>(roomAbove: 0)
{
    private ListedRace? race;
    private Action<NwDataStageData>? chosen;

    public RaceType Type => race!.Type;

    public void Open(ListedRace race, Action<NwDataStageData> chosen)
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
        Show(stages, stages.Count(IsClosed), stages.FindLastIndex(IsClosed), fromTheSide: Type == RaceType.Normal);
    }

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

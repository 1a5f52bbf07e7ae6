using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// The member list: the player chooses the horse for one place of the active team. One that is in the team already changes places.
/// The choice goes into the account copy, and the back step is taken. Header and footer are locked meanwhile.
/// <code>Run(Enter&lt;TeamSelect&gt;(list => list.ShowList(place)))</code>
/// </summary>
public class TeamSelect : HorseListManageBase
{
    private int place;
    private int limitCost;

    public TeamSelect() : this(HorseSortCategory.SetTeam)
    {
    }

    protected TeamSelect(HorseSortCategory category) : base(category) => TextLines = 2;

    /// <summary>The cost that is left for the horse.</summary>
    protected virtual int RestCost => limitCost;

    protected override string InfoText => Listed.Any(IsTooCostly) ? "TeamSelectByCost" : nameof(TeamSelect);

    /// <summary>Call it before the list comes in. The leader can be replaced, but not removed.</summary>
    public virtual void ShowList(int place)
    {
        this.place = place;
        limitCost = UserDataManager.GetRestCost(place);
        Remove = place == 0 ? null : () => Choose(NwDataTeamDetail.EmptyPlace);
        List.Turn(0);
    }

    public override void In()
    {
        MainMenuLogic.Instance?.LockFooterHeader();
        base.In();
    }

    public override void Out()
    {
        MainMenuLogic.Instance?.UnlockFooterHeader();
        base.Out();
    }

    protected override CardMarks Marks(NwDataUserHorse horse)
    {
        bool isTooCostly = IsTooCostly(horse);
        CardStatus status = !horse.Master.CanRace || isTooCostly ? CardStatus.Unavailable
            : UserDataManager.IsUsedTeam(horse.HorseId) && !MayJoin(horse) ? CardStatus.Used
            : CardStatus.Default;

        // A member of this team or another one wears the label too, but may be chosen.
        return horse.IsOrganized ? new(status, CardLabelType.Used)
            : !horse.Master.CanRace ? new(status, CardLabelType.NoSelect)
            : isTooCostly ? new(status, CardLabelType.CostOver)
            : new(status);
    }

    /// <summary>The second line of a card tells what the horse costs, or by how much that is too much.</summary>
    protected override HorseCardSprite MakeCard(NwDataUserHorse horse)
    {
        HorseCardSprite card = base.MakeCard(horse);
        string cost =
            IsTooCostly(horse) ? TextManager.Format("farm/team/excessCost", horse.Master.Cost - RestCost)
            : Sort.Param == ParamType.Cost ? ""
            : horse.GetParamText(ParamType.Cost);
        card.Add(new Label(cost, Styles.FineValue) { Y = Card.SecondLineY, MaxWidth = Card.Side });
        return card;
    }

    protected override void ShowCount(NumPanel panel, int all)
    {
        panel.SetHorseNumText(Listed.Count, all);
        panel.Note = TextManager.Format("farm/team/restCost", RestCost);
        MenuFrame.Current?.SetInfoText(InfoText);
    }

    protected override async Routine Tap(NwDataUserHorse horse)
    {
        if (!MayJoin(horse))
            await ShowDetail(horse);
        else if (await HorseSelectWindow.Ask(horse))
            Choose(horse.HorseId);
    }

    protected bool IsTooCostly(NwDataUserHorse horse) =>
        horse.Master.CanRace && horse.Master.Cost > RestCost && !UserDataManager.IsUsedTeam(horse.HorseId);

    // The rule of a stage only marks: it is tested with the whole team, at the gate.
    private bool MayJoin(NwDataUserHorse horse) => UserDataManager.CanTakePlace(place, horse);

    private void Choose(long horseId)
    {
        UserDataManager.TakePlace(place, horseId);
        TitleBoardManager.Instance.TouchBack();
    }
}

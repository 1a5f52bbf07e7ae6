/*
 * Offers the player's horses as materials and toggles the free ones in a selection that the caller
 * owns and passes to SetData. That call has to come before the list is shown: the marks, the cost
 * text, the taps and Remove read the two fields it sets, which are null until then.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>Picks several materials for a horse at once, where <see cref="ReincarnationMaterialSelect"/> fills one place.</summary>
public sealed class ReincarnationMultiSelect : HorseListManageBase
{
    private const int CostPerLevel = 100;

    private NwDataUserHorse horse = null!;
    private Selection<NwDataUserHorse> picks = null!;

    public ReincarnationMultiSelect() : base(HorseSortCategory.ReincarnationMaterial)
    {
        Panel = new SelectPanel("", TouchClear, TouchSelect);
        Remove = () => picks.RemoveLast();
    }

    /// <summary>
    /// The cost grows with the horse's level and the number of picks: level 30 with 4 picks gives
    /// 12,000.
    /// </summary>
    protected override (string? Name, string Value) SelectTexts =>
        (TextManager.Format("farm/enhance/costFormat", horse.Level * picks.Count * CostPerLevel), $"{picks.Count} / {picks.Places}");

    /// <summary>A horse at its highest level only takes what trains its first skill or adds a plus value.</summary>
    public static bool CanSelect(NwDataUserHorse horse, NwDataUserHorse material) =>
        !horse.IsMaxLevelAndFillExceedLevel()
        || (horse.Master.Skills[0] is { } skill && skill.Id == material.Master.Skills[0]?.Id)
        || horse.IsUsableInPlus(material);

    public void SetData(NwDataUserHorse forHorse, Selection<NwDataUserHorse> into)
    {
        horse = forHorse;
        Selection = picks = into;
    }

    /// <summary>
    /// Team members and favourites are checked first, so they keep their label even where CanSelect
    /// would refuse them too.
    /// </summary>
    protected override CardMarks Marks(NwDataUserHorse material) =>
        ReincarnationMaterialSelect.StaysAtHome(material) is { } stays ? stays
        : material.HorseId == horse.HorseId || !CanSelect(horse, material) ? new(CardStatus.Unavailable)
        : CardMarks.None;

    protected override async Routine Tap(NwDataUserHorse material)
    {
        // Marks ignores the picks, so a picked horse stays free and a second tap takes it out.
        if (Marks(material).IsFree)
            picks.Toggle(material);
        else
            await ShowDetail(material);
    }
}

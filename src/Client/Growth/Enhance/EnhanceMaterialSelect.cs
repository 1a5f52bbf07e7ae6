/*
 * Lists horses as material for the one chosen in the EnhanceConfirm above, which also holds the
 * picks. In takes over its materials and its horse, so both must be set before this opens. Marks
 * decides how a card looks, and Tap asks it again, so what can be picked follows from what is
 * shown.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The horses that can be fed to another. Labels tell which would lift its limit or may lift a skill.</summary>
public sealed class EnhanceMaterialSelect : HorseListManageBase
{
    public EnhanceMaterialSelect() : base(HorseSortCategory.EnhanceMaterial)
    {
        Panel = new SelectPanel("", TouchClear, TouchSelect);
        Remove = () => Confirm.Materials.RemoveLast();
        Add(MaterialTabs.Of(this, EnhanceSelectType.NormalHorse));
    }

    protected override float RoomAbove => TutorialManager.IsExecutingTutorialType() ? 0 : TabRow.Room;

    protected override (string? Name, string Value) SelectTexts => Confirm.CostAndExp;

    private EnhanceConfirm Confirm => Above<EnhanceConfirm>()!;

    public override void In()
    {
        Selection = Confirm.Materials;
        // Looked up at each opening, in step with RoomAbove, which keeps no room for the tabs in a
        // tutorial.
        Find<TabRow>()!.Active = !TutorialManager.IsExecutingTutorialType();
        Sort.BaseHorse = Confirm.Horse;
        base.In();
    }

    protected override CardMarks Marks(NwDataUserHorse material)
    {
        NwDataUserHorse horse = Confirm.Horse;
        bool isBase = material.HorseId == horse.HorseId;
        bool isOfUse = horse.CanGainFrom(material);
        CardStatus taken = isBase || !isOfUse ? CardStatus.Unavailable : CardStatus.Used;
        // The first match wins. A useful favorite gets Used with its label, and the base horse
        // stays unavailable even if it is a favorite, but then shows that label too.
        if (material.IsOrganized || material.IsFavorite)
            return new(taken, material.IsOrganized ? CardLabelType.Used : CardLabelType.Favorite);
        if (!isOfUse)
            return new(taken, CardLabelType.NoSelect);
        if (isBase)
            return new(taken);
        if (TutorialManager.IsExecutingTutorialType())
            return CardMarks.None;

        List<CardLabelType> gains = [];
        if (horse.CanExceedWith(material))
            gains.Add(CardLabelType.GetExceed);
        if (horse.SharesTrainableSkill(material))
            gains.Add(CardLabelType.GetSkillup);
        return new(CardStatus.Default, gains);
    }

    protected override async Routine Tap(NwDataUserHorse material)
    {
        if (Marks(material).IsFree)
            Confirm.Materials.Toggle(material);
        else
            await ShowDetail(material);
    }
}

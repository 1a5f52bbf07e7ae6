using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The power-up horses that can be fed to a horse. One at its level cap takes only those that add plus values.</summary>
public sealed class EnhancePowerupSelect : PowerupShelf
{
    public EnhancePowerupSelect()
    {
        Panel = new SelectPanel("", TouchClear, TouchSelect);
        Add(MaterialTabs.Of(this, EnhanceSelectType.PowerupHorse));
    }

    protected override float RoomAbove => TabRow.Room;

    protected override string SelectNameText => Confirm.CostText;

    protected override string SelectValueText => Confirm.ExpText;

    private EnhanceConfirm Confirm => Above<EnhanceConfirm>()!;

    public override void In()
    {
        Selection = Confirm.Materials;
        base.In();
    }

    protected override CardMarks Marks(NwDataUserHorse stack) =>
        Confirm.Horse.IsMaxLevelAndFillExceedLevel() && !Confirm.Horse.IsUsableInPlus(stack)
            ? new(CardStatus.Unavailable, CardLabelType.NoSelect)
            : base.Marks(stack);

    protected override Routine Tap(NwDataUserHorse stack)
    {
        bool hasSlot = !Confirm.Materials.IsFull || Confirm.Materials.NumberOf(stack) > 0;
        return hasSlot && Marks(stack).IsFree ? PickSome(stack) : ShowDetail(stack);
    }
}

using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The power-up horses that can be fed to a horse. One at its level cap takes only those for its plus values or skills.</summary>
public sealed class EnhancePowerupSelect : PowerupShelf
{
    public EnhancePowerupSelect()
    {
        Panel = new SelectPanel("", TouchClear, TouchSelect);
        Add(MaterialTabs.Of(this, EnhanceSelectType.PowerupHorse));
    }

    protected override float RoomAbove => TabRow.Room;

    protected override (string? Name, string Value) SelectTexts => Confirm.CostAndExp;

    private EnhanceConfirm Confirm => Above<EnhanceConfirm>()!;

    public override void In()
    {
        Selection = Confirm.Materials;
        base.In();
    }

    protected override CardMarks Marks(NwDataUserHorse stack) =>
        Confirm.Horse.CanGainFrom(stack) ? base.Marks(stack) : new(CardStatus.Unavailable, CardLabelType.NoSelect);

    protected override Routine Tap(NwDataUserHorse stack)
    {
        bool hasSlot = !Confirm.Materials.IsFull || Confirm.Materials.NumberOf(stack) > 0;
        if (!hasSlot || !Marks(stack).IsFree)
            return ShowDetail(stack);

        // A slot adds to the chance for a skill only once, so a second skill-up horse in it would be wasted.
        return stack.Master.IsSkillUpHorse ? PickSome(stack, limit: 1) : PickSome(stack);
    }
}

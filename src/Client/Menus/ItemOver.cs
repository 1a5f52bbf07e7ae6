namespace Rosette.Client.Menus;

/// <summary>Says that the horse box or the Lei box is full, and leads to the screens that make room.</summary>
[TopMenu(MenuType.OverItem)]
public sealed class ItemOver : CommonWindowManageBase
{
    private OverType overType;

    public ItemOver() => SetData(OverType.Horse);

    public enum OverType { Horse, Item }

    public void SetData(OverType box)
    {
        overType = box;
        SetWindow(format: box == OverType.Horse ? "OverHorse" : "OverEvolutionItem");
    }

    protected override void TouchBtn(int index)
    {
        bool isHorse = overType == OverType.Horse;
        if (index == 0)
            MainMenuLogic.TouchShop(isHorse ? ShopPhase.HorseExtension : ShopPhase.LeiExtension);
        else if (index == 1)
            MainMenuLogic.TouchFarm(isHorse ? FarmPhase.Enhance : FarmPhase.Evolution);
        else
            MainMenuLogic.TouchFarm(FarmPhase.Sell);
    }
}

namespace Rosette.Client.Menus;

/// <summary>Says that the horse box or the Lei box is full, and leads to the screens that make room.</summary>
[TopMenu(MenuType.OverItem)]
public sealed class ItemOver : MenuBase
{
    public enum OverType { Horse, Item }

    public OverType Box { get; set; }

    public override void In()
    {
        Clear();
        Add(new WindowPanel(Box == OverType.Horse ? "OverHorse" : "OverEvolutionItem") { At = Area.Middle, Chosen = TouchBtn });
        base.In();
    }

    private void TouchBtn(int index)
    {
        bool isHorse = Box == OverType.Horse;
        if (index == 0)
            MainMenuLogic.TouchShop(isHorse ? ShopPhase.HorseExtension : ShopPhase.LeiExtension);
        else if (index == 1)
            MainMenuLogic.TouchFarm(isHorse ? FarmPhase.Enhance : FarmPhase.Evolution);
        else
            MainMenuLogic.TouchFarm(FarmPhase.Sell);
    }
}

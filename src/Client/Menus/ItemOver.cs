namespace Rosette.Client.Menus;

/// <summary>Says that the horse box or the Lei box is full, and leads to the screens that make room.</summary>
[TopMenu(MenuType.OverItem)]
public sealed class ItemOver : MenuBase
{
    public enum OverType { Horse, Item }

    public OverType Box { get; set; }

    /// <summary>The box that holds rewards of a type.</summary>
    public static OverType BoxOf(PresentItemType reward) => reward == PresentItemType.Lei ? OverType.Item : OverType.Horse;

    /// <summary>Tells that something has found no room. True if the player leaves the screen to make some.</summary>
    /// <inheritdoc cref="WantsRoom"/>
    public static async Routine<bool> Offer(OverType box, string? detail = null)
    {
        bool leaves = await WantsRoom(detail);
        if (leaves)
            MainMenuLogic.TouchOverItem(box);
        return leaves;
    }

    /// <summary>The question alone, for a show that must end before <see cref="MainMenuLogic.TouchOverItem"/>.</summary>
    /// <param name="detail">By default it says that the rest waits among the presents.</param>
    public static async Routine<bool> WantsRoom(string? detail = null) => await CommonWindow.Ask("OverItem", detail) == 0;

    public override void In()
    {
        bool isHorse = Box == OverType.Horse;
        (int count, int places) = isHorse
            ? (UserDataManager.GetHorseList().Count, UserDataManager.GetMaxHorseNum())
            : (UserDataManager.GetLeiList().Count, UserDataManager.GetMaxLeiNum());
        var window = new WindowPanel(isHorse ? "OverHorse" : "OverEvolutionItem", size: new(298, 270))
        {
            At = Area.Middle,
            Chosen = TouchBtn,
        };
        var picture = new Sprite(isHorse ? "box/0" : "box/1") { Size = new(72) };
        var fill = new Label($"{count} / {places}", Styles.Large.In(Colors.Claret));
        float top = window.Paper.Top;
        window.Detail.Y -= 46;
        window.Add(
            new Sprite("glow") { Y = top - 42, Size = new(210, 110), Color = Colors.Gold },
            new Column(picture, fill) { Y = top - 53 });

        Clear();
        Add(window);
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

using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Shop;

/// <summary>A screen of the shop that lists offers. The banner on its footer tells how to come by more gold horse shoes.</summary>
public abstract class ShopCounter : MenuBase
{
    protected ShopCounter()
    {
        Panel = new SuggestPanel("shop/offerWall", () => Run(ExplainGold()), "shoe-gold");
        Add(List, new LayoutAdjuster(() => (List.Y, List.Height) = (Area.Top, Area.Height)));
    }

    protected ScrollList List { get; } =
        new() { Anchor = Anchor.Top, X = 160, Width = 306, RowLength = OfferBoard.BoardSize.Y, Gap = 5, Padding = 7 };

    public override void In()
    {
        CommonScrollBar.Instance.SetData(List);
        base.In();
    }

    /// <summary>Tells how much the player has after a purchase.</summary>
    protected static async Routine HandOver(string dialog, string picture, int amount)
    {
        SoundManager.PlayJingle(SeType.JingleGetItem);
        await RewardWindow.Ask(dialog, picture, TextManager.Format($"{dialog}/detail", TextType.CommonWindow, amount));
    }

    /// <summary>Tells where gold horse shoes come from.</summary>
    public static Routine<int> ExplainGold() =>
        PageWindow.Open("OfferWall", string.Format(GlobalConfig.OfferWallUrl, SaveData.UserId), new(298, 260));
}

using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>A screen that only tells the player that a box can be made larger.</summary>
public abstract class ExtensionNotice : MenuBase
{
    protected ExtensionNotice(string text)
    {
        var notice = new EmptyNotice(TextManager.GetText(text), way: null);
        Add(notice, new LayoutAdjuster(() => notice.At = Area.Middle));
    }
}

public sealed class NewExtentionMain() : ExtensionNotice("shop/horseExtension/notice");

public sealed class NewLeiExtentionMain() : ExtensionNotice("shop/leiExtension/notice");

namespace Rosette.Client.Shop;

/// <summary>A screen that only tells the player that a box can be made larger.</summary>
public abstract class ExtensionNotice : MenuBase
{
    protected ExtensionNotice(string icon, string text)
    {
        var board = new Sprite("panel") { Size = new(298, 170) };
        board.Add(new Sprite(icon) { Y = 32, Size = new(72) }, new Label(TextManager.GetText(text)) { Y = -38, WrapWidth = 250 });
        Add(board, new LayoutAdjuster(() => board.At = Area.Middle));
    }
}

public sealed class NewExtentionMain() : ExtensionNotice("box/0", "shop/horseExtension/notice");

public sealed class NewLeiExtentionMain() : ExtensionNotice("box/1", "shop/leiExtension/notice");

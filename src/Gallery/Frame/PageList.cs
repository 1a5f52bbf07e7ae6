/*
 * Fills the screen with a ground, a title and a scrolling list that holds one button for each page
 * given. A tap hands that button's page to the callback, which decides what opens.
 */
namespace Rosette.Gallery;

/// <summary>All pages to choose from.</summary>
internal sealed class PageList : Scene
{
    public PageList(List<Page> pages, Action<Page> chosen)
    {
        float height = Stage.Current.Height;
        var list = new ScrollList { At = new(160, -height / 2 - 20), Size = new(304, height - 56), RowLength = 32 };
        list.Fill(pages, page => new Button(page.Name, "row") { Size = new(296, 32), Tapped = () => chosen(page) });
        Add(
            new Sprite("ground-menu") { At = new(160, -height / 2), Size = new(320, height) },
            new Label("Gallery") { At = new(160, -24), TextSize = 24, Font = Font.Black, Color = Color.White, Edge = 2.4f },
            list);
    }
}

/*
 * Builds a pager around its own centre and leaves the paging to its owner, which supplies the tap
 * actions and sets the arrows and page text itself.
 */
namespace Rosette.Client;

/// <summary>The pager of a list: two arrows and the page number.</summary>
public sealed class ListArrows : Node
{
    private readonly Button left;
    private readonly Button right;
    private readonly Label page;

    public ListArrows(float width = 300)
    {
        // Both arrows share one look, mirrored on the left by the negative X scale; width 300 puts
        // them at -138 and 138.
        Add(
            left = new Button { X = -width / 2 + 12, Look = "button-arrow", Scale = new(-1, 1) },
            right = new Button { X = width / 2 - 12, Look = "button-arrow" },
            page = new Label(Styles.Value));
    }

    public void SetCallBack(Action onLeft, Action onRight) => (left.Tapped, right.Tapped) = (onLeft, onRight);

    public void ShowLeftArrow(bool show) => left.Active = show;

    public void ShowRightArrow(bool show) => right.Active = show;

    public void ShowPage(int number, int count) => page.Text = count > 1 ? $"{number}/{count}" : "";
}

/*
 * Keeps a pair of buttons hidden until Show is called, with the owner supplying their actions and
 * switching both on or off together.
 */
namespace Rosette.Client;

/// <summary>The two buttons under a multi-select list: clear the selection, or confirm it.</summary>
public sealed class ListMultipleOption : Node
{
    private readonly Button clear;
    private readonly Button select;

    public ListMultipleOption()
    {
        Add(
            clear = new Button("list/clear", "button-cream") { X = -60 },
            select = new Button("list/select") { X = 60 });
        Hide();
    }

    /// <summary>
    /// One button answers for both, since EnableBtn and DisableBtn set them alike.
    /// </summary>
    public bool IsEnable => select.Enabled;

    public void SetCallback(Action onClear, Action onSelect) => (clear.Tapped, select.Tapped) = (onClear, onSelect);

    public void Show() => Active = true;

    /// <summary>
    /// Leaves Enabled as it is, so a later Show brings the buttons back in the same state.
    /// </summary>
    public void Hide() => Active = false;

    public void EnableBtn() => clear.Enabled = select.Enabled = true;

    public void DisableBtn() => clear.Enabled = select.Enabled = false;
}

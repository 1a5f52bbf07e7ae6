namespace Rosette.Client;

/// <summary>Tabs: the current one can't be tapped, the others lead to their pages.</summary>
public sealed class MultipleToggleButtons : Node
{
    private readonly Button[] tabs;

    public MultipleToggleButtons(params Button[] tabs)
    {
        this.tabs = tabs;
        Add(tabs);
    }

    /// <summary>What each tab does. A tab without a callback keeps the one it had.</summary>
    public void SetDatas(params ReadOnlySpan<Action?> callbacks)
    {
        for (int i = 0; i < Math.Min(tabs.Length, callbacks.Length); i++)
            tabs[i].Tapped = callbacks[i] ?? tabs[i].Tapped;
    }

    public void SetCurrentButton(int index)
    {
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].Enabled = i != index;
    }
}

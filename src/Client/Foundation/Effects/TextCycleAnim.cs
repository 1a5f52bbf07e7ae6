namespace Rosette.Client;

/// <summary>One thing that a <see cref="TextCycleAnim"/> shows in turn.</summary>
/// <param name="Show">Called instead when the owner changes the text itself.</param>
public sealed record TextCycleAnimElement(string Text, Color Color, Action<int, Label>? Show = null);

/// <summary>A label that shows several things in turn and fades between them.</summary>
public sealed class TextCycleAnim : Label
{
    private static readonly Clip<TextCycleAnim> Cycle = new(2.4, Wrap.Loop)
    {
        { (text, alpha) => text.Alpha = alpha, (0, 0), (0.3, 1), (2.1, 1), (2.4, 0) },
        { 2.4, text => text.ShowNext() },
    };

    private IReadOnlyList<TextCycleAnimElement> elements = [];
    private int index;

    public void StartAnim(params IReadOnlyList<TextCycleAnimElement> all)
    {
        (elements, index) = (all, 0);
        Show();
        this.Play(Cycle);
    }

    /// <summary>Stands still with what it shows.</summary>
    public void StopAnim()
    {
        this.Stop(Cycle);
        Alpha = 1;
    }

    private void ShowNext()
    {
        index = elements.Count == 0 ? 0 : (index + 1) % elements.Count;
        Show();
    }

    private void Show()
    {
        if (elements.Count == 0)
            return;

        TextCycleAnimElement element = elements[index];
        (Text, Color) = (element.Text, element.Color);
        element.Show?.Invoke(index, this);
    }
}

namespace Rosette.Client;

/// <summary>A label that shows several things in turn and fades between them.</summary>
public sealed class TextCycleAnim : Label
{
    private static readonly Clip<TextCycleAnim> Cycle = new(2.4, Wrap.Loop)
    {
        { (text, alpha) => text.Alpha = alpha, (0, 0), (0.3, 1), (2.1, 1), (2.4, 0) },
        { 2.4, text => text.Show(text.index + 1) },
    };

    private IReadOnlyList<TextCycleAnimElement> elements = [];
    private Color? plain;
    private int index;

    /// <summary>Told which element has come, for what changes together with the text.</summary>
    public Action<int>? Shown { get; set; }

    public void StartAnim(params IReadOnlyList<TextCycleAnimElement> all)
    {
        elements = all;
        plain ??= Color;
        Show(0);
        this.Play(Cycle);
    }

    /// <summary>Stands still, in its own colour, with what it shows.</summary>
    public void StopAnim()
    {
        this.Stop(Cycle);
        (Alpha, Color, plain) = (1, plain ?? Color, null);
    }

    private void Show(int next)
    {
        if (elements.Count == 0)
            return;

        index = next % elements.Count;
        (Text, Color) = (elements[index].Text, elements[index].Color ?? plain!.Value);
        Shown?.Invoke(index);
    }
}

/// <summary>One thing that a <see cref="TextCycleAnim"/> shows in turn, in the label's own colour unless it has another.</summary>
public sealed record TextCycleAnimElement(string Text, Color? Color = null);

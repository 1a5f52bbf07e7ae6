namespace Rosette.Client;

/// <summary>A label that cycles through several texts, fading between them.</summary>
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

    /// <summary>Called with the index of each element as it is shown.</summary>
    public Action<int>? Shown { get; set; }

    /// <summary>Cycles through several texts. A single one stands still.</summary>
    public void SetTexts(params IReadOnlyList<TextCycleAnimElement> all)
    {
        StopAnim();
        Text = "";
        elements = all;
        plain = Color;
        Show(0);
        if (all.Count > 1)
            this.Play(Cycle);
    }

    public void StartAnim(params IReadOnlyList<TextCycleAnimElement> all)
    {
        elements = all;
        plain ??= Color;
        Show(0);
        this.Play(Cycle);
    }

    /// <summary>Stops cycling, keeps the current text and restores the label's colour.</summary>
    public void StopAnim()
    {
        this.Stop(Cycle);
        Alpha = 1;
        Color = plain ?? Color;
        plain = null;
    }

    private void Show(int next)
    {
        if (elements.Count == 0)
            return;

        index = next % elements.Count;
        Text = elements[index].Text;
        Color = elements[index].Color ?? plain!.Value;
        Shown?.Invoke(index);
    }
}

/// <summary>One text of a <see cref="TextCycleAnim"/>, with an optional colour.</summary>
public sealed record TextCycleAnimElement(string Text, Color? Color = null);

namespace Rosette.Client.Racing;

/// <summary>What a limited race has left: the time, or the turns. A race that no longer counts for its ranking says so here.</summary>
public sealed class LimitCounter : Counter
{
    private const int FewSeconds = 10;
    private const int FewTurns = 3;

    private int tenthsShown = -1;
    private bool isInterrupted;

    public LimitCounter() : base(width: 76, new Sprite("drag-clock") { Size = new(14, 15.4f) })
    {
        NarrowWidth = 61;
        Active = false;
    }

    /// <summary>Minutes, seconds and tenths.</summary>
    public void SetTimer(double seconds)
    {
        int tenths = (int)(seconds * 10);
        if (tenths != tenthsShown)
            Show($"{tenths / 600:00}:{tenths / 10 % 60:00}.{tenths % 10}", isUrgent: seconds < FewSeconds);
        tenthsShown = tenths;
    }

    public void SetTurns(int turns) => Show(TextManager.Format("puzzlemenu/limitTurn", turns), isUrgent: turns <= FewTurns);

    public void ShowInterrupted()
    {
        Show(TextManager.GetText("race/interrupted"), isUrgent: true);
        isInterrupted = true;
    }

    private void Show(string text, bool isUrgent)
    {
        if (isInterrupted)
            return;

        Active = true;
        Text = text;
        Value.Color = isUrgent ? Colors.ClaretLight : Color.White;
    }
}

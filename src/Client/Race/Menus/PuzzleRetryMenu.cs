namespace Rosette.Client.Racing;

/// <summary>Offers to continue a lost race for gold horse shoes. Without them, only giving up is left.</summary>
public sealed class PuzzleRetryMenu : PuzzleMenuBase
{
    private readonly Label haveLabel;
    private readonly string have;
    private int? secondsShown;

    /// <param name="isOrdered">This continue was ordered before and may be paid already, even with the last horse shoe.</param>
    public PuzzleRetryMenu(bool isOrdered) : base("PuzzleRetryMenu", height: 200)
    {
        int shoes = UserDataManager.GetGoldHorseShoe();
        bool canContinue = CanPay || isOrdered;
        have = shoes > 0 || isOrdered
            ? TextManager.Format("puzzlemenu/retryHaveFormat", shoes)
            : TextManager.GetText("puzzlemenu/retryNoHaveFormat");

        Box paper = Panel.Paper;
        var field = new Sprite("panel-inset") { Y = paper.Bottom + 15, Size = new(paper.Width, 28) };
        haveLabel = new(have, Styles.Value) { Color = canContinue ? Colors.Ink : Colors.Claret, MaxWidth = paper.Width - 16 };
        field.Add(haveLabel);
        Panel.Add(field, new Sprite("shoe-gold") { At = new(paper.Left + 32, paper.Top - 34), Size = new(50) });

        Panel.Detail.Anchor = Anchor.Left;
        Panel.Detail.Align = Align.Left;
        Panel.Detail.At = new(paper.Left + 72, paper.Top - 34);
        Panel.Detail.WrapWidth = paper.Width - 72;
        Panel.Detail.Text = isOrdered ? TextManager.GetText("common/unanswered") : string.Format(Panel.Detail.Text, Price);

        Panel.Buttons[0].Active = canContinue;
        if (!canContinue)
            Panel.Buttons[1].X = 0;
        AddBanner();
    }

    public static bool CanPay => UserDataManager.GetGoldHorseShoe() >= Price;

    private static int Price => NwCmdBasicInfo.Known!.GoldPrices.Continue;

    /// <summary>Shows how long the other players still wait for the answer; null when nobody does.</summary>
    public void MultiTimerUpdate(int? seconds)
    {
        if (seconds != secondsShown)
            haveLabel.Text = seconds == null ? have : TextManager.Format("puzzlemenu/multiTimerFormat", seconds, have);
        secondsShown = seconds;
    }
}

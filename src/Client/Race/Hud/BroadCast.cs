namespace Rosette.Client.Racing;

/// <summary>The ticker that announces a step: a band opens, the message slides through it, and the band closes.</summary>
public sealed class BroadCast : Node
{
    private const float LineWidth = 296;
    private const float BandTime = 0.5f;

    private static readonly Pace Usual = new(InTime: 0.7f, StayTime: 0, OutTime: 0.5f, StartX: 240);
    private static readonly Pace Slow = new(InTime: 0.8f, StayTime: 0.5f, OutTime: 0.7f, StartX: 280);

    private readonly Sprite band = new("band") { Size = new(328, 58) };
    private readonly Label message = new(Styles.Name.OnCloth()) { MaxWidth = LineWidth, Align = Align.Center };
    private readonly SkipSign skipLabel = new() { Y = -46 };

    public BroadCast()
    {
        Add(band, message, skipLabel);
        Active = false;
    }

    /// <summary>A normal roll opens and closes the band. Several messages share one: the first opens it, the last closes it.</summary>
    public enum RollMode { NormalWithSkip, Normal, Open, Close, Hold, SlowNormal, SlowOpen, SlowClose, SlowHold }

    /// <summary>Ends when the message has left, and the band too if it closes.</summary>
    public Routine StartRoll(string text, RollMode mode)
    {
        Hide();
        Active = true;
        skipLabel.Active = mode == RollMode.NormalWithSkip;
        message.Text = InOneOrTwoLines(text);
        return Run(Roll(
            mode >= RollMode.SlowNormal ? Slow : Usual,
            opens: mode is not (RollMode.Close or RollMode.Hold or RollMode.SlowClose or RollMode.SlowHold),
            closes: mode is not (RollMode.Open or RollMode.Hold or RollMode.SlowOpen or RollMode.SlowHold)));
    }

    public void Hide()
    {
        band.StopTweens();
        message.StopTweens();
        Active = false;
    }

    /// <summary>A long message breaks at the space nearest to its middle.</summary>
    private static string InOneOrTwoLines(string text)
    {
        int[] spaces = [.. Enumerable.Range(0, text.Length).Where(index => text[index] == ' ')];
        if (spaces.Length == 0 || new Label(text, Styles.Name).TextExtent.X <= LineWidth)
            return text;

        int middle = spaces.MinBy(index => Math.Abs(index - text.Length / 2));
        return $"{text[..middle]}\n{text[(middle + 1)..]}";
    }

    private async Routine Roll(Pace pace, bool opens, bool closes)
    {
        float outside = pace.StartX + message.TextExtent.X / 2;
        message.X = outside;
        band.Scale = new(1, opens ? 0 : 1);
        if (opens)
        {
            await Seconds(0.2f);
            await band.ScaleTo(1, BandTime, Ease.Linear).Done;
        }

        await message.MoveTo(default, pace.InTime, Ease.QuadOut).Done;
        await Seconds(pace.StayTime + (closes ? 0.5f : 0.2f));
        await message.MoveTo(new(-outside, 0), pace.OutTime, Ease.QuadIn).Done;
        if (!closes)
            return;

        await band.ScaleTo(new Vector2(1, 0), BandTime, Ease.Linear).Done;
        Hide();
    }

    private sealed record Pace(float InTime, float StayTime, float OutTime, float StartX);
}

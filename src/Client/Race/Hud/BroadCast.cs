namespace Rosette.Client.Racing;

/// <summary>The ticker that announces a step: a band opens, the message slides through it, and the band closes.</summary>
public sealed class BroadCast : Node
{
    private const float StartX = 240;
    private const float LineWidth = 296;
    private const float InTime = 0.7f;
    private const float ReadTime = 0.5f;
    private const float OutTime = 0.5f;
    private const float BandTime = 0.5f;

    private readonly Sprite band = new("band") { Size = new(328, 58) };
    private readonly Label message = new(Styles.Name.OnCloth()) { MaxWidth = LineWidth, Align = Align.Center };

    public BroadCast()
    {
        Add(band, message, new SkipSign { Y = -46 });
        Active = false;
    }

    public void StartRoll(string text)
    {
        Hide();
        Active = true;
        message.Text = InOneOrTwoLines(text);
        message.X = StartX + message.TextExtent.X / 2;
        band.Scale = new(1, 0);
        Run(Roll());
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

    private async Routine Roll()
    {
        await Seconds(0.2f);
        await band.ScaleTo(1, BandTime, Ease.Linear).Done;
        await message.MoveTo(default, InTime, Ease.QuadOut).Done;
        await Seconds(ReadTime);
        await message.MoveTo(new(-StartX - message.TextExtent.X / 2, 0), OutTime, Ease.QuadIn).Done;
        await band.ScaleTo(new Vector2(1, 0), BandTime, Ease.Linear).Done;
        Hide();
    }
}

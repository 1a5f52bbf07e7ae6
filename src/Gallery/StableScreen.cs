/*
 * Lists horses, lets the player pick some and sells them after a question. StableScreen owns the
 * horses and the picked set; a tap on a HorseRow goes to Pick, which updates the set first and
 * then the rows and the count from it. Sell waits for Question, plays the rows out, and only then
 * changes the list and fills it anew.
 */
namespace Rosette.Gallery;

/// <summary>
/// As a record it is compared by its values, and the picked set, the marks on the rows and the
/// removal after a sale all go by that.
/// </summary>
public sealed record SampleHorse(string Name, int Level, int Price);

/// <summary>A stable to sell horses from: one screen that uses a bit of everything.</summary>
public sealed class StableScreen : Scene
{
    private readonly List<SampleHorse> horses;
    private readonly HashSet<SampleHorse> picked = [];
    private readonly ScrollList list;
    private readonly Label count;
    private readonly Button sell;

    public StableScreen(IEnumerable<SampleHorse> horses)
    {
        this.horses = [.. horses];
        Add(
            new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Size = new(320, 569) },
            new Sprite("panel") { At = new(160, -300), Size = new(304, 420) },
            new Label("Stable") { At = new(160, -30), TextSize = 26, Font = Font.Black, Color = Color.White, Edge = 2.4f },
            count = new Label { At = new(304, -66), Anchor = Anchor.Right },
            list = new ScrollList { At = new(160, -300), Size = new(292, 404), RowLength = 44 },
            sell = new Button("Sell") { At = new(160, -540), Tapped = () => Run(Sell()) });
        Show();
    }

    private void Show()
    {
        list.Fill(horses, horse => new HorseRow(horse, picked.Contains(horse)) { Tapped = () => Pick(horse) });
        ShowCount();
    }

    private void ShowCount()
    {
        count.Text = $"{horses.Count} horses, {picked.Count} picked";
        // With nothing picked the button is off, so Sell has at least one horse to ask about.
        sell.Enabled = picked.Count > 0;
    }

    private void Pick(SampleHorse horse)
    {
        // Remove returns false for a horse that was not picked, so one tap picks it and the next
        // one lets it go.
        if (!picked.Remove(horse))
            picked.Add(horse);
        foreach (HorseRow row in list.Rows.Values.Cast<HorseRow>())
            row.Picked = picked.Contains(row.Horse);
        ShowCount();
    }

    private async Routine Sell()
    {
        if (!await Question.Ask(this, $"Sell {picked.Count} for {picked.Sum(horse => horse.Price):N0}?"))
            return;

        using IDisposable hold = Stage.Current.InputLock.Hold("selling");
        // Sorted by key, so that the rows leave in the order of the list.
        foreach (HorseRow row in list.Rows.OrderBy(row => row.Key).Select(row => (HorseRow)row.Value).Where(row => row.Picked))
        {
            // Not awaited: the next row follows while this one leaves.
            row.Play(HorseRow.Leave);
            await Seconds(0.08f);
        }

        // Leave takes 0.4 seconds, so the last row is gone before Show replaces the rows. Three
        // rows take 3 * 0.08 + 0.4 = 0.64 seconds in all.
        await Seconds(0.4f);
        // Must come before the clearing, because picked decides what is removed.
        horses.RemoveAll(picked.Contains);
        picked.Clear();
        Show();
    }
}

public sealed class HorseRow : Button
{
    /// <summary>
    /// The row draws back from 146 to 134 and then shoots to 480, beyond the screen's width of 320.
    /// It fades only in the second half.
    /// </summary>
    public static readonly Clip<HorseRow> Leave = new(0.4)
    {
        { (row, x) => row.X = x, (0, 146), (0.1, 134), (0.4, 480) },
        { (row, alpha) => row.Alpha = alpha, (0.2, 1), (0.4, 0) },
        { 0.1, row => row.star.Tint = new(255, 255, 160) },
    };

    private readonly Sprite star;

    public HorseRow(SampleHorse horse, bool picked)
    {
        Horse = horse;
        Size = new(284, 42);
        Look = "row";
        Add(
            new Label(horse.Name) { At = new(-130, 8), Anchor = Anchor.Left, Font = Font.Black, TextSize = 14 },
            new Label($"Level {horse.Level}   {horse.Price:N0} coins") { At = new(-130, -9), Anchor = Anchor.Left, TextSize = 10 },
            star = new Sprite("star") { At = new(122, 0), Size = new(24, 24) });
        Picked = picked;
    }

    public SampleHorse Horse { get; }

    /// <summary>
    /// The star's alpha is the only store of this state, so the star must exist before the
    /// constructor sets it. Fading the whole row leaves it alone.
    /// </summary>
    public bool Picked { get => star.Alpha == 1; set => star.Alpha = value ? 1 : 0.25f; }
}

/// <summary>A window over everything that asks for yes or no.</summary>
public sealed class Question : Node
{
    /// <summary>
    /// Null until a button is tapped, which is what Ask waits for.
    /// </summary>
    private bool? answer;

    private Question(string text)
    {
        Z = -100;
        Add(
            new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, 569), Color = new(38, 12, 40, 150), Touchable = true },
            new Sprite("panel") { At = new(160, -280), Size = new(260, 130) },
            new Label(text) { At = new(160, -250), TextSize = 14 },
            new Button("No", "button-cream") { At = new(100, -310), Tapped = () => answer = false },
            new Button("Yes") { At = new(220, -310), Tapped = () => answer = true });
    }

    public static async Routine<bool> Ask(Node over, string text)
    {
        var window = new Question(text);
        over.Add(window);
        try
        {
            await Routine.Until(() => window.answer != null);
            return window.answer!.Value;
        }
        finally
        {
            // Also runs when the wait ends with an exception, so the window does not stay behind.
            window.Destroy();
        }
    }
}

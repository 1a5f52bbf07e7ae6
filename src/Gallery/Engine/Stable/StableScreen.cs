/*
 * Lists horses, lets the player pick some, and sells them after a question. The sets horses and
 * picked hold the truth; the rows and the counter are drawn from them. Pick updates the rows in
 * place, while Sell plays their leaving first, then changes the data and calls Show to fill the
 * list anew.
 */
namespace Rosette.Gallery;

/// <summary>A stable to sell horses from: one screen that uses a bit of everything.</summary>
public sealed class StableScreen : Scene
{
    private readonly List<SampleHorse> horses;
    /// <summary>
    /// SampleHorse is a record and compared by value, so two horses alike in name, level and price
    /// would count as one.
    /// </summary>
    private readonly HashSet<SampleHorse> picked = [];
    private readonly ScrollList list;
    private readonly Label count;
    private readonly Button sell;

    public StableScreen(IEnumerable<SampleHorse> horses)
    {
        // A copy of its own, so that a sale doesn't reach into the caller's collection.
        this.horses = [.. horses];
        Add(
            new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Size = new(320, 569) },
            new Sprite("panel") { At = new(160, -300), Size = new(304, 420) },
            new Label("Stable") { At = new(160, -30), TextSize = 26, Font = Font.Black, Color = Color.White, Edge = 2.4f },
            count = new Label { At = new(304, -66), Anchor = Anchor.Right },
            list = new ScrollList { At = new(160, -300), Size = new(292, 404), RowLength = 44 },
            sell = new Button("Sell") { At = new(160, -540), Tapped = () => Run(Sell()) });
        // Last, because it uses the list, the label and the button assigned in Add.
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
        sell.Enabled = picked.Count > 0;
    }

    /// <summary>
    /// Remove returns false for a horse that wasn't picked, and then it is added: a second tap
    /// undoes the first.
    /// </summary>
    private void Pick(SampleHorse horse)
    {
        if (!picked.Remove(horse))
            picked.Add(horse);
        foreach (HorseRow row in list.Rows.Values.Cast<HorseRow>())
            row.Picked = picked.Contains(row.Horse);
        ShowCount();
    }

    private async Routine Sell()
    {
        // Only the answer 0 goes on; any other leaves horses and picks as they were.
        if (await CommonWindow.Ask("Select", $"Sell {picked.Count} for {picked.Sum(horse => horse.Price):N0}?") != 0)
            return;

        using IDisposable hold = Stage.Current.InputLock.Hold("selling");
        // Sorted by key so that the rows leave from top to bottom. The sorting also takes in all
        // rows before the first one leaves.
        foreach (HorseRow row in list.Rows.OrderBy(row => row.Key).Select(row => (HorseRow)row.Value).Where(row => row.Picked))
        {
            // Not awaited: the next row follows while this one leaves.
            row.Play(HorseRow.Leave);
            await Seconds(0.08f);
        }

        // Leave lasts 0.4, so the last row is gone before the list is refilled.
        await Seconds(0.4f);
        // Before the clearing, since picked decides which horses go.
        horses.RemoveAll(picked.Contains);
        picked.Clear();
        Show();
    }
}

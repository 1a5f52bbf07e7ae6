namespace Rosette.Client.Startup;

/// <summary>A dialog with the stables of this machine, for a player to find their own.</summary>
public sealed class StableWindow : CommonWindow
{
    private const int MostRowsInSight = 4;
    private const float RowHeight = 36;
    private const float Gap = 4;

    private StableWindow(KnownStable[] stables) : base(new("YourStable", besides: HeightOf(stables)))
    {
        Box paper = Panel.Paper;
        float height = HeightOf(stables);
        var list = new ScrollList
        {
            Y = paper.Bottom + height / 2, Size = new(paper.Width, height), RowLength = RowHeight, Gap = Gap, Padding = Gap / 2,
        };
        list.Fill(stables.Length, index => new Button(Describe(stables[index]), "button-claret")
        {
            Size = new(paper.Width - 20, RowHeight),

            // Answer 0 is the dialog's own button.
            Tapped = () => Panel.Chosen?.Invoke(index + 1),
        });
        Panel.Buttons[0].Look = "button-cream";
        Panel.Detail.Y += height / 2;
        Panel.Add(list, new ScrollBar { At = new(paper.Right + 4, paper.Bottom + height), Area = list });
    }

    /// <summary>The stable that the player has chosen; null if it is none of them.</summary>
    public static async Routine<KnownStable?> Ask(KnownStable[] stables)
    {
        while (await new StableWindow(stables).Ask() is > 0 and int answer)
        {
            // A wrong tap would open somebody else's for good: the next start doesn't ask again.
            KnownStable chosen = stables[answer - 1];
            if (await Ask("Select", TextManager.Format("YourStable/confirm", TextType.CommonWindow, Describe(chosen))) == 0)
                return chosen;
        }

        return null;
    }

    private static float HeightOf(KnownStable[] stables) => Math.Min(stables.Length, MostRowsInSight) * (RowHeight + Gap);

    private static string Describe(KnownStable stable) =>
        TextManager.Format("YourStable/row", TextType.CommonWindow, stable.Nickname, stable.Rank);
}

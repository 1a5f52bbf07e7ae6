/*
 * Builds one button per text in the filter's "choices", so a button's index is the number it
 * stores. A tap writes that number, then restyles the buttons from the filter, which alone holds
 * the state. The list itself is not refreshed here.
 */
namespace Rosette.Client.Menus;

/// <summary>A group of filters in the sort window. A tap saves the choice at once; the buttons of what no longer passes fade.</summary>
public sealed class FilterButtons<T> : Column
{
    private const float ButtonHeight = 28;
    private const float Between = 4;
    private const float FadedAlpha = 0.5f;

    private readonly ListFilter<T> filter;
    private readonly Button[] buttons;

    public FilterButtons(ListFilter<T> filter, float width)
    {
        this.filter = filter;
        Gap = 2;
        Align = Align.Left;
        // Columns share the width less the gaps between them: at width 272 with 4 columns, 276 / 4
        // - 4 = 65.
        var size = new Vector2((width + Between) / filter.Columns - Between, ButtonHeight);
        buttons = [.. TextManager.GetTexts($"{filter.Texts}/choices").Select((words, choice) => MakeButton(words, choice, size))];
        Add(
            new Label(TextManager.GetText($"{filter.Texts}/title"), Styles.SmallValue.In(Colors.Quiet)),
            new Row(buttons) { Gap = Between, WrapWidth = width + 1, Align = Align.Left });
        ShowChoice();
    }

    private Button MakeButton(string words, int choice, Vector2 size)
    {
        Button button = SortPanel.SmallButton(words, size, () => Choose(choice));
        if (filter.Icon(choice) is { } icon)
        {
            button.Caption!.Active = false;
            button.Add(new Sprite(icon) { Y = 1.5f });
        }

        return button;
    }

    private void Choose(int choice)
    {
        filter.Choice.Value = choice;
        ShowChoice();
    }

    private void ShowChoice()
    {
        foreach ((int choice, Button button) in buttons.Index())
        {
            // Compares with Chosen, not the raw saved number, so an out-of-range one marks button
            // 0.
            button.Look = choice == filter.Chosen ? "button-claret" : "button-cream";
            button.Alpha = filter.Chosen == 0 || choice == filter.Chosen ? 1 : FadedAlpha;
        }
    }
}

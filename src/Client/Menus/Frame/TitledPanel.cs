namespace Rosette.Client.Menus;

/// <summary>The picture of a dialog as a part of a screen: a title on cloth, and under it lines on paper that decide its height.</summary>
public sealed class TitledPanel : Sprite
{
    /// <summary>The room for the lines.</summary>
    public const float PaperWidth = 272;

    /// <param name="title">The key of the title in the texts.</param>
    public TitledPanel(string title, params IEnumerable<Node> lines) : base("window")
    {
        var column = new Column(lines) { Y = -14, Gap = 9 };
        Size = new(308, LayoutGroup.Bounds(column).Height + 60);
        Add(column, new Label(TextManager.GetText(title), Styles.Title.OnCloth()) { Y = Height / 2 - 17, MaxWidth = PaperWidth });
    }

    /// <summary>A line of running text.</summary>
    public static Label Paragraph(string text) => new(text, Styles.Text) { WrapWidth = PaperWidth, Align = Align.Center };
}

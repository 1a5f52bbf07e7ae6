using Rosette.Client.Menus;

namespace Rosette.Client.Multiplayer;

/// <summary>The host chooses the comment with which the lobby is listed.</summary>
public sealed class MultiComment : MenuBase
{
    private readonly MultiCommentItem[] rows;
    private int commentId;

    public MultiComment()
    {
        rows = [.. LobbyComments.Texts.Select((text, index) => new MultiCommentItem(text) { Tapped = () => Choose(index) })];
        var decide = new Button("multi/multicomment/decide") { Size = new(190, 40), Tapped = () => Decided?.Invoke(commentId) };
        decide.Caption!.TextSize = Styles.Title.Size;
        var window = new TitledPanel("multi/multicomment/title", new Column(rows) { Gap = 3 }, decide);
        Add(window, new LayoutAdjuster(() => window.At = Area.Middle));
    }

    /// <summary>Called with the index of the comment.</summary>
    public Action<int>? Decided { get; set; }

    public override void In()
    {
        Choose(0);
        base.In();
    }

    private void Choose(int index)
    {
        commentId = index;
        foreach ((int place, MultiCommentItem row) in rows.Index())
            row.HiliteButton(place == index);
    }
}

/// <summary>The row of a comment, which wears a mark while it is the one chosen.</summary>
public sealed class MultiCommentItem : Button
{
    private readonly Sprite mark = new("chosen") { X = 116 };

    public MultiCommentItem(string comment)
    {
        Size = new(TitledPanel.PaperWidth, 33);
        Add(mark, new Label(comment, Styles.Value) { X = -122, Anchor = Anchor.Left, MaxWidth = 220 });
    }

    public void HiliteButton(bool isHilite)
    {
        Look = isHilite ? "row-pressed" : "row";
        mark.Active = isHilite;
    }
}

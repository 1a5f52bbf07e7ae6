using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// A row of the growth lists: a flag with the kind of route and a name, and under them a card and what the route takes.
/// The whole row is a button.
/// </summary>
public sealed class RouteBoard : Button
{
    public static readonly Vector2 BoardSize = new(304, 92);

    private const float HeadY = 33;
    private const float ContentZoom = 0.84f;
    private const float ContentLeft = -80;
    private const float Edge = 144;

    private readonly Label name;

    /// <param name="content">As large as a <see cref="MaterialRow"/>.</param>
    public RouteBoard(GrowthKind kind, string flagText, string name, Card card, Node content)
    {
        Size = BoardSize;
        Look = "row";
        var words = new Label(flagText, Styles.SmallValue.OnCloth()) { At = new(-Edge + 4, HeadY), Anchor = Anchor.Left };
        var flag = new Sprite(FlagOf(kind)) { At = new(-Edge - 2, HeadY), Anchor = Anchor.Left, Size = new(words.TextExtent.X + 19, 17) };
        float left = flag.X + flag.Width + 4;
        this.name = new(name, Styles.Value) { At = new(left, HeadY), Anchor = Anchor.Left, MaxWidth = Edge - left };
        card.At = new(Card.Side / 2 - Edge, -4);
        content.Anchor = Anchor.Left;
        content.At = new(ContentLeft, -9);
        content.Zoom = ContentZoom;
        Add(flag, words, this.name, card, content);
    }

    /// <summary>A quiet word at the upper right, such as what a branch is good for, and an arrow that invites a tap.</summary>
    public string Note
    {
        init
        {
            var note = new Label(value, Styles.Small.In(Colors.Quiet)) { At = new(Edge - 16, HeadY), Anchor = Anchor.Right };
            name.MaxWidth -= note.TextExtent.X + 20;
            Add(note, new Sprite("button-arrow") { At = new(Edge - 6, HeadY), Zoom = 0.65f });
        }
    }

    /// <summary>The words on the flag. Several reincarnations of a horse are told apart by a letter.</summary>
    public static string FlagText(GrowthRoute route) =>
        route.IsReincarnation && route.Horse.Master.Reincarnations.Skip(1).Any(static other => other.Exists)
            ? TextManager.GetTexts("farm/evolution/patterns")[route.Number - 1]
            : FlagText(route.Kind);

    public static string FlagText(GrowthKind kind) => TextManager.GetText($"farm/evolution/kind/{kind}");

    public override bool Covers(Vector2 point) => Tapped != null && base.Covers(point);

    private static string FlagOf(GrowthKind kind) => kind switch
    {
        GrowthKind.Normal => "mark-clear",
        GrowthKind.Ultimate => "mark-new",
        _ => "mark-plain",
    };
}

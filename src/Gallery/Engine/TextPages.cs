/*
 * Shows text in its sizes, outlines, line breaks and scripts, and fields to type in. Most pages
 * repeat one text with a single setting changed, so that differences come from the setting and not
 * from the words. The fields page also gives one field the focus, after the page around it is
 * built.
 */
namespace Rosette.Gallery;

public static class TextPages
{
    /// <summary>
    /// Long enough to need several lines at the widths used in Lines.
    /// </summary>
    private const string Sentence = "Seven horses wait behind the gate, and only one of them knows the way home.";

    /// <summary>
    /// Sizes up to 12 use the bold font, larger ones the black: 12 is still bold, 16 is black.
    /// </summary>
    [Gallery("Engine/Text sizes")]
    public static Node Sizes() => new Column(new[] { 7.5f, 10, 12, 16, 22, 36 }.Select(size =>
        new Label($"Morning Star {size}") { TextSize = size, Font = size > 12 ? Font.Black : Font.Bold }));

    /// <summary>
    /// The first three labels share word, size and font and differ in colour, edge and shadow. The
    /// fourth draws the same word through the older-style pattern class with several colours, and
    /// the last two show outlines on small and on half transparent text.
    /// </summary>
    [Gallery("Engine/Text outlines")]
    public static Node Outlines() => new Column(
        new Label("Winner!") { TextSize = 44, Font = Font.Black, Color = Color.White, Edge = 4 },
        new Label("Winner!") { TextSize = 44, Font = Font.Black, Color = Colors.Gold, Edge = 3, EdgeColor = Colors.Claret },
        new Label("Winner!") { TextSize = 44, Font = Font.Black, Color = Color.White, Edge = 2, Shadow = new(0, -3) },
        new SpriteTextWithColorPattern("Winner!", Styles.Large.OnCloth(), Color.White, Colors.GoldLight, Colors.Gold, Colors.GoldDeep)
        {
            Zoom = 2.2f,
        },
        new Label("On cloth and pictures") { TextSize = 13, Color = Color.White, Edge = 2 },
        new Label("Half of it can be seen") { TextSize = 20, Color = Color.White, Edge = 2, Alpha = 0.5f });

    /// <summary>
    /// WrapWidth breaks the sentence into lines, MaxLines limits how many remain, and MaxWidth
    /// makes the text narrower instead. In the last label a colour in brackets holds until [-].
    /// </summary>
    [Gallery("Engine/Text lines")]
    public static Node Lines() => new Column(
        new Named("wrapped at 200", new Label(Sentence) { WrapWidth = 200 }),
        new Named("to the right", new Label(Sentence) { WrapWidth = 200, Align = Align.Right }),
        new Named("cut to two lines", new Label(Sentence) { WrapWidth = 160, MaxLines = 2 }),
        new Named("squeezed to 200", new Label(Sentence) { MaxWidth = 200 }),
        new Named("lines and letters further apart", new Label(Sentence) { WrapWidth = 240, LineHeight = 1.4f, Spacing = 1 }),
        new Named("colours within", new Label("Speed [#CC1740]+12[-], stamina [#0D7A48]+4[-]")));

    /// <summary>
    /// Goes through accented Latin, Greek, Cyrillic, Japanese and symbols. The last line ends in a
    /// Thai letter, to show what appears for a character the font lacks.
    /// </summary>
    [Gallery("Engine/Text scripts")]
    public static Node Scripts() => new Column(
        new Label("Éclair, Łódź, Ærø, İzmir") { TextSize = 16 },
        new Label("Αργώ και Πήγασος") { TextSize = 16 },
        new Label("Утренняя звезда") { TextSize = 16 },
        new Label("あさひ サクラ 疾風") { TextSize = 16 },
        new Label("0123456789 %+-×÷ ★ ♪ …") { TextSize = 16 },
        new Label("Not in the font: \u0E01") { TextSize = 16 });

    /// <summary>
    /// Validate drops other characters before it counts to eight, so they use up no room:
    /// ab12345678 becomes 12345678, where counting first would leave 123456. Only the digits 0 to 9
    /// pass, not those of other scripts.
    /// </summary>
    [Gallery("Engine/Text fields")]
    public static Node Fields()
    {
        var focused = new TextField { Text = "Morning Star" };
        var page = new Column(
            new Named("empty", new TextField("Name of your stable")),
            new Named("with the focus", focused),
            new Named("longer than the field", new TextField { Text = "A stable with a name that nobody can remember" }),
            new Named("takes digits only, eight at most", new TextField
            {
                Text = "2468",
                Validate = text => new([.. text.Where(char.IsAsciiDigit).Take(8)]),
            }));
        // Only once the field is part of the page.
        focused.TakeFocus();
        return page;
    }
}

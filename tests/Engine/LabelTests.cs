/*
 * Measures labels to check how text is wrapped, cut, squeezed, coloured and outlined. Widths are
 * taken from other labels where possible, so these tests don't depend on the exact size of the
 * letters. Only the outline test adds its label to the stage and draws it.
 */
namespace Rosette.Tests;

public sealed class LabelTests : EngineTest
{
    [Fact]
    public void Text_wraps_at_words_is_cut_with_a_suffix_and_squeezed()
    {
        var label = new Label("A horse! A horse!\nMy kingdom for a horse!") { WrapWidth = 100, TextSize = 12 };
        Assert.Equal(4, label.Lines);
        Assert.True(label.TextExtent.X <= 100);

        label.MaxLines = 1;
        Assert.Equal(1, label.Lines);
        Assert.True(label.TextExtent.X <= 100);

        // Zero lifts a limit, so only the line break in the text still divides it, and MaxWidth
        // squeezes the wider line to 50.
        label.WrapWidth = 0;
        label.MaxLines = 0;
        label.MaxWidth = 50;
        Assert.Equal(50, label.TextExtent.X, 0.01);
        Assert.Equal(2, label.Lines);
    }

    [Fact]
    public void A_word_that_can_be_squeezed_is_not_cut()
    {
        // Just enough for the short word. The long one fits only when MaxWidth allows squeezing;
        // otherwise it is cut and takes further lines.
        float room = new Label("Jack").TextExtent.X + 1;

        Assert.Equal(2, new Label("Thistledown Jack") { WrapWidth = room, MaxWidth = room }.Lines);
        Assert.True(new Label("Thistledown Jack") { WrapWidth = room }.Lines > 2);
    }

    [Theory]
    [InlineData(Align.Center, "one two three")]
    [InlineData(Align.Left, "one two three one two")]
    public void Centred_lines_are_made_equally_long(Align align, string widestLine)
    {
        // Filling the first line leaves a lone "three" for the second. Centred text moves "one
        // two" down instead, which gives two equal lines.
        float room = new Label("one two three one two").TextExtent.X + 1;

        var label = new Label("one two three one two three") { WrapWidth = room, Align = align, MaxLines = 2 };

        Assert.Equal(2, label.Lines);
        Assert.Equal(new Label(widestLine).TextExtent.X, label.TextExtent.X, 0.01);
    }

    [Fact]
    public void A_non_breaking_space_keeps_its_words_on_one_line()
    {
        float widest = new Label("two three").TextExtent.X;

        // The break must fall after "one"; the pair stays whole and sets the width.
        Assert.Equal(widest, new Label("one two\u00A0three") { WrapWidth = widest + 1 }.TextExtent.X, 0.01);
    }

    [Fact]
    public void All_outlines_lie_under_all_glyphs()
    {
        Canvas canvas = new();
        Root.Add(new Label("oe") { Edge = 1 });

        Stage.Draw(canvas);

        // A quad has four vertices, so every fourth one tells its kind. Outlines drawn letter by
        // letter would alternate with glyphs and cover the neighbour before.
        Assert.Equal([true, true, false, false], Enumerable.Range(0, canvas.Quads).Select(quad => canvas.VertexArray[4 * quad].Edge != 0));
    }

    [Theory]
    [InlineData("[#FF0000]red[-] plain", "red plain")]
    [InlineData("[#FF00]no colour", null)]
    public void Colours_take_no_room(string text, string? same)
    {
        Assert.Equal(new Label(same ?? text).TextExtent, new Label(text).TextExtent);
        // A broken tag has no counterpart, so it must show as text and make the label wider.
        Assert.Equal(same == null, new Label(text).TextExtent.X > new Label("no colour").TextExtent.X);
    }

    [Fact]
    public void Names_from_everywhere_have_their_letters()
    {
        foreach (System.Text.Rune letter in "Žofie Ωμέγα Кентавр 疾風 さくら ロゼット".EnumerateRunes())
            Assert.True(Stage.Glyphs.Has(letter), $"{letter} is missing");
    }

    [Theory]
    [InlineData(Font.Black)]
    [InlineData(Font.Bold)]
    public void Letters_that_no_font_has_and_broken_ones_take_their_room(Font font) =>
        Assert.True(new Label("กᚠ🦄\ud83d") { Font = font }.TextExtent.X > 40);
}

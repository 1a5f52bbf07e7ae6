/*
 * Lays out one skill as texts with an optional offer beside them. The caller picks the offer from
 * the static methods, which build a button, a countdown or a warning to fit OfferWidth, and passes
 * it to the constructor, which fits the texts into the remaining width and takes its height from
 * them.
 */
namespace Rosette.Client.Racing;

/// <summary>One skill in a horse's window: its name, words and charge on the left, and on the right what can be done with it.</summary>
internal sealed class SkillRow : Sprite
{
    private const float OfferWidth = 78;
    private const float Margin = 9;

    /// <summary>
    /// Rests until 0.35, swells and brightens until 0.7, and ends on the values it rested at, so
    /// the loop shows no jump.
    /// </summary>
    private static readonly Clip<Button> Beckon = new(1.05, Wrap.Loop)
    {
        { (button, light) => button.Tint = Color.White.WithAlpha(light), (0.35, 0), (0.7, 0.12), (1.05, 0) },
        { (button, zoom) => button.Zoom = zoom, (0.35, 1), (0.7, 1.05), (1.05, 1) },
    };

    /// <param name="offer">What stands on the right, if anything.</param>
    public SkillRow(PuzzlePlayerHorse horse, int index, float width, Node? offer) : base("panel-inset")
    {
        // With a width of 280, the texts get 280 - 18 - 82 = 180 beside an offer, and 262 without
        // one.
        float textWidth = width - 2 * Margin - (offer == null ? 0 : OfferWidth + 4);
        Column texts = new(Texts(horse, index, textWidth)) { Gap = 0, Align = Align.Left, Anchor = Anchor.Left, X = Margin - width / 2 };
        // The texts wrap, so the height follows them, but it never falls below 58, which leaves
        // room for the offer.
        Size = new(width, MathF.Max(58, LayoutGroup.Bounds(texts).Height + 10));
        Add(texts);
        if (offer == null)
            return;

        // Puts the offer's right edge 7 from the row's: with a width of 280, its middle is at 94
        // and its edge at 133 of 140.
        offer.X = (width - OfferWidth) / 2 - Margin + 2;
        Add(offer);
    }

    public static Node UseButton(Action use)
    {
        var button = new Button("puzzlemenu/skillwindow/use") { Size = new(OfferWidth, 42), Tapped = use };
        button.Play(Beckon);
        return button;
    }

    /// <summary>For a skill that would do nothing now, but may be used for what is still to come.</summary>
    public static Node PlainButton(string reason, Action use) => new Column(
        new Label(reason, Styles.FineValue.In(Colors.Claret)) { MaxWidth = OfferWidth },
        new Button("puzzlemenu/skillwindow/use", "button-cream") { Size = new(OfferWidth, 30), Tapped = use })
    { Gap = 2 };

    /// <summary>
    /// Only exactly 1 takes the singular text.
    /// </summary>
    public static Node Countdown(int turns) => new Column(
        new Label($"{turns}", Styles.Large.In(Colors.Claret)),
        new Label(TextManager.GetText(turns == 1 ? "puzzlemenu/skillwindow/turnLeft" : "puzzlemenu/skillwindow/turnsLeft"), Styles.Small))
    { Gap = -3 };

    public static Node Warning(string text) =>
        new Label(text, Styles.SmallValue.In(Colors.Claret)) { WrapWidth = OfferWidth, Align = Align.Center };

    private static Node[] Texts(PuzzlePlayerHorse horse, int index, float width)
    {
        // A horse without skills still gets one row, so this case must be settled before the skill
        // is read below.
        if (!horse.HasSkill(index))
            return [new Label(TextManager.GetText("puzzlemenu/skillwindow/none"), Styles.Text.In(Colors.Quiet))];

        MasterSkillData skill = horse.Data.Master.Skills[index]!;
        string charge = TextManager.Format("puzzlemenu/skillwindow/charge", horse.Data.GetSkillTurnString(index));
        return
        [
            new Label(skill.Name, Styles.Name) { MaxWidth = width },
            new Label(skill.DescribeFor(horse.GetRecovery()), Styles.Small) { WrapWidth = width, Align = Align.Left },
            new Label(charge, Styles.Fine.In(Colors.Quiet)),
        ];
    }
}

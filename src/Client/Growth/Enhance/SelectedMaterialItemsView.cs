/*
 * Shows what is about to be fed to a horse: a row of cards, and around it the texts that follow
 * from the preview. Show rebuilds it all from its arguments, and no pick is kept here, so it has
 * to be called again after each change. Taps and holds go to the two callbacks from the
 * constructor.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The five slots of an enhancement, with the experience, plus values or harness in them and the events that add to it.</summary>
public sealed class SelectedMaterialItemsView : Sprite
{
    private const float Edge = 140;
    private const float Pitch = 57;

    private readonly Action tapped;
    private readonly Action<NwDataUserHorse> held;
    private readonly Node cards = new() { Y = 8 };
    private readonly Label heading = new(Styles.Name) { At = new(-Edge, 47), Anchor = Anchor.Left };
    private readonly Label exp = new(Styles.Name.In(Colors.Link)) { At = new(Edge, 47), Anchor = Anchor.Right, MaxWidth = 124 };
    private readonly Label plus = new(Styles.SmallValue) { Y = -30, MaxWidth = 2 * Edge };
    private readonly Label note = new(Styles.Small.In(Colors.Claret)) { Y = -46, MaxWidth = 2 * Edge };

    /// <param name="tapped">Called for any slot, filled or not.</param>
    public SelectedMaterialItemsView(Action tapped, Action<NwDataUserHorse> held) : base("panel")
    {
        this.tapped = tapped;
        this.held = held;
        Size = new(304, 128);
        heading.Text = TextManager.GetText("farm/enhance/materialLabel");
        Add(heading, exp, cards, plus, note);
    }

    /// <summary>The card of a horse or a piece of harness.</summary>
    public static Card CardOf(object material) =>
        material is NwDataUserHorse horse ? new HorseCardSprite(horse) { Text = "" } : new HarnessIconSprite((MasterHarnessData)material);

    /// <param name="givesHints">Whether it names running events, or else what teaches best.</param>
    public void Show(SelectedMaterialItems materials, NwDataUserHorse horse, Enhancement preview, bool givesHints)
    {
        cards.Clear();
        for (int place = 0; place < materials.Places; place++)
        {
            Card card = Slot(materials[place]);
            // Integer division centres an odd number of places: with five, the offsets run from -2
            // to 2, so the cards stand at -114, -57, 0, 57 and 114.
            card.X = (place - materials.Places / 2) * Pitch;
            card.Tapped = tapped;
            cards.Add(card);
        }

        exp.Text = preview.Exp == 0 ? "" : TextManager.Format("farm/enhance/expFormat", preview.Exp);
        // Needs the new experience text, so it comes after it. Both labels share 280 of width: a
        // text 100 wide leaves 174 for the heading.
        heading.MaxWidth = 2 * Edge - exp.TextExtent.X - 6;
        // There is one line for both, and plus values win over the purpose of the harness.
        plus.Text =
            preview.Plus != default
                ? TextManager.Format("farm/enhance/plusFormat", preview.Plus.Speed, preview.Plus.Stamina, preview.Plus.Recovery)
            : materials.Harnesses.Count > 0 ? Purpose.OfHarness(Dressed(horse, materials.Harnesses))
            : "";
        // The warning of a surplus comes before any hint, even when hints are wanted.
        note.Text = preview.IsMoreThanEnough ? TextManager.GetText("farm/enhance/limitHint") : givesHints ? HintFor(horse) : "";
    }

    /// <summary>
    /// Stays only until the next Show, which writes the same label.
    /// </summary>
    public void SayReplyIsLost() => note.Text = TextManager.GetText("farm/unanswered");

    private static NwDataUserHorse Dressed(NwDataUserHorse horse, IReadOnlyList<MasterHarnessData> pieces)
    {
        // The preview dresses a copy, so that the horse itself keeps its harness until the
        // enhancement is done.
        NwDataUserHorse dressed = horse.Clone();
        dressed.Harness = HarnessEnhanceUsecase.EnhanceHarness(horse, pieces);
        return dressed;
    }

    private static string HintFor(NwDataUserHorse horse)
    {
        NwDataLimitedEvent[] running = [.. EnhanceConfirm.Events];
        // At most two texts: the skill bonus is named only if there are no words for an experience
        // bonus, and the training bonus joins either. Events that aren't running give null, which
        // OfType drops, and with none left a general hint takes their place.
        string?[] words =
        [
            WordsOf(LimitedEventType.EnhanceExpBonus) ?? WordsOf(LimitedEventType.EnhanceSkillBonus),
            WordsOf(LimitedEventType.EnhanceTrainingBonus),
        ];
        string events = string.Join(' ', words.OfType<string>());
        return events.Length > 0
            ? events
            : TextManager.GetText(horse.IsMaxLevelAndFillExceedLevel() ? "farm/enhance/capHint" : "farm/enhance/elementHint");

        string? WordsOf(LimitedEventType type) => Array.Find(running, one => one.EventType == type)?.GetWords();
    }

    private Card Slot((object Thing, int Count)? pick)
    {
        if (pick is not (var material, var count))
            return Card.Plus();

        Card card = CardOf(material);
        if (material is NwDataUserHorse horse)
        {
            // A count is shown only for power-up horses, which can be stacked in one slot; for
            // others 0 stands for no number.
            card.Marks = new() { Count = horse.Master.IsPowerupHorse ? count : 0 };
            card.Held = () => held(horse);
        }

        return card;
    }
}

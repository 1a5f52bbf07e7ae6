/*
 * Builds a banner whose parts wait hidden or small until Appear plays them in, and which removes
 * itself in Vanish, so each banner serves for one gain.
 */
namespace Rosette.Client.Growth;

/// <summary>Celebrates one gain of an enhancement: a large word in a burst of sparks, and then a board under it with the numbers.</summary>
public sealed class GainBanner : Node
{
    private const float Inner = 208;
    private const float WordZoom = 0.75f;
    private const float WordTime = 0.35f;
    private const float BoardTime = 0.2f;

    private readonly Node word;
    private readonly Sprite board = new("panel-night") { Y = -19, Anchor = Anchor.Top, Scale = new(1, 0) };
    private readonly Particles sparks = new("spark") { Speed = new(120, 340), Drag = 3, StartSize = new(10, 24), To = Colors.Gold };

    public GainBanner(Node word, string headline, string detail)
    {
        this.word = word;
        var words = new Column(
            new Label(headline, Styles.Name.OnCloth().In(Colors.GoldLight)) { MaxWidth = Inner },
            new Label(detail, Styles.SmallValue.OnCloth())
            {
                WrapWidth = Inner, Align = Align.Center, IsBalanced = true, LineHeight = 0.85f,
            })
        { Gap = 1 };
        // The panel follows the height of the wrapped text, with 4 to spare above and below. It
        // hangs from its top edge, so half its height down is its middle.
        board.Size = new(Inner + 20, LayoutGroup.Bounds(words).Height + 8);
        words.Y = -board.Height / 2;
        board.Add(words);
        Add(sparks, board, word);
    }

    public async Routine Appear()
    {
        SoundManager.PlayJingle(SeType.JingleHorseLevelUp);
        sparks.Emit(30);
        word.Zoom = 0.2f;
        await word.ScaleTo(WordZoom, WordTime, Ease.BackOut).Done;
        // The panel starts with no height and unfolds downwards, only after the word has landed.
        await board.ScaleTo(1, BoardTime, Ease.BackOut).Done;
    }

    public async Routine Vanish()
    {
        await FadeTo(0, BoardTime / 2, Ease.Linear).Done;
        // Leaving the parent matters: EnhanceStage shows grade and experience again only when it
        // has no banner left.
        Destroy();
    }
}

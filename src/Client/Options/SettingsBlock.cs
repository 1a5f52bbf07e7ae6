/*
 * Lists the block designs named in the texts and stores the chosen one in SaveData.BlockId. A
 * design's position in that list is its saved id and also part of its sprites' names, so
 * reordering the names would change what a saved choice means. A tap saves the id and builds the
 * rows again.
 */
namespace Rosette.Client.Options;

/// <summary>The designs of the blocks, each in all its colours. The chosen one is golden and ticked, the others are dimmed.</summary>
public sealed class SettingsBlock : Node
{
    private const int BlockColors = 6;
    private const float BlockPitch = 43;
    private const float OthersAlpha = 0.7f;

    private readonly Vector2 rowSize;

    public SettingsBlock(Vector2 size)
    {
        // The rows share the height but grow no taller than 96: with 400 to fill, four designs get
        // 92 each, three get 96.
        rowSize = new(282, MathF.Min(96, (size.Y - 32) / Names.Count));
        ShowDesigns();
    }

    private static IReadOnlyList<string> Names => TextManager.GetTexts("mypage/settings/blocks");

    private void ShowDesigns()
    {
        Clear();
        Add(new Column(Names.Select(Design)) { Gap = 6 });
    }

    private Sprite Design(string name, int design)
    {
        bool isChosen = design == SaveData.BlockId;
        var blocks = new Node { Y = -12, Alpha = isChosen ? 1 : OthersAlpha };
        // Centred around 0: six colours lie from -107.5 to 107.5, 43 apart.
        for (int color = 0; color < BlockColors; color++)
            blocks.Add(new Sprite($"block-{design}/{color}") { X = (color - (BlockColors - 1) / 2f) * BlockPitch, Size = new(41) });

        // The chosen row is a plain sprite, so it can't be chosen again.
        Sprite row = isChosen ? new Sprite("row-pressed") : new Button { Look = "row", Tapped = () => Choose(design) };
        row.Size = rowSize;
        row.Add(
            new Sprite("chosen") { At = new(116, 22), Active = isChosen },
            new Label(name, Styles.Name) { At = new(-122, 22), Anchor = Anchor.Left },
            blocks);
        return row;
    }

    private void Choose(int design)
    {
        // Saved first, because Design reads the id to mark the chosen row.
        SaveData.BlockId = design;
        ShowDesigns();
    }
}

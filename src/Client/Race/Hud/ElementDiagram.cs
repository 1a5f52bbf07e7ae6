/*
 * Builds a row of blocks and arrows once, in the constructor: a ring laid out flat, then a pair.
 * Only the ring's arrows are kept in a field, because IsReverse turns them later.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>Which element beats which, in the player's blocks: fire, wind and water in a ring, light and earth each other.</summary>
public sealed class ElementDiagram : Sprite
{
    private const float Spacing = 13;
    private const float RingStart = 7.5f;
    private const float PairStart = 58;

    /// <summary>
    /// Red stands at both ends, so that the third arrow can show the step from blue back to red.
    /// </summary>
    private static readonly PieceColor[] Ring = [PieceColor.Red, PieceColor.Green, PieceColor.Blue, PieceColor.Red];

    private readonly List<Sprite> ringArrows = [];

    public ElementDiagram(int design) : base("panel-night")
    {
        Anchor = Anchor.Left;
        Size = new(82, 21);
        for (int i = 0; i < Ring.Length; i++)
        {
            Add(Block(Ring[i], RingStart + i * Spacing, design));
            // Halfway between two blocks: for i = 1 at 14, between those at 7.5 and 20.5.
            if (i > 0)
                ringArrows.Add(Arrow(RingStart + (i - 0.5f) * Spacing, angle: 0));
        }

        Add([.. ringArrows]);

        Add(
            Block(PieceColor.Yellow, PairStart, design),
            Arrow(PairStart + 6.5f, angle: 180),
            Arrow(PairStart + 10, angle: 0),
            Block(PieceColor.Brown, PairStart + 16.5f, design));
    }

    /// <summary>The ring turns the other way.</summary>
    public bool IsReverse
    {
        set
        {
            // The pair's two arrows already point opposite ways, so turning them would change
            // nothing.
            foreach (Sprite arrow in ringArrows)
                arrow.Angle = value ? 180 : 0;
        }
    }

    private static Sprite Block(PieceColor color, float x, int design)
    {
        var block = new Sprite { X = x, Size = new(11) };
        block.ShowBlock(color, isDark: false, design);
        return block;
    }

    private static Sprite Arrow(float x, float angle) => new("beats") { X = x, Angle = angle };
}

namespace Rosette.Client.Puzzle;

/// <summary>How the colours of the blocks look.</summary>
public static class PieceLook
{
    /// <summary>The design whose blocks are sweets. They all burst into the same crumbs.</summary>
    private const int Treats = 2;

    /// <summary>Shows a block in one of the designs that a player can choose from.</summary>
    public static void ShowBlock(this Sprite sprite, PieceColor color, bool isDark, int design)
    {
        if (isDark)
            sprite.Show("block-dark");
        else
            sprite.Show($"block-{design}", (int)color);
    }

    /// <summary>What flies when a block bursts. Hearts, poison and the special block only fade.</summary>
    public static string? Burst(PieceColor color, int design) => color switch
    {
        PieceColor.Pink or PieceColor.Poison or PieceColor.Special => null,
        _ when design == Treats => "burst-5",
        PieceColor.Clear => "burst-6",
        _ => $"burst-{(int)color - 1}",
    };

    /// <summary>The colour of light that belongs to a block.</summary>
    public static Color GetColor(PieceColor color) => color switch
    {
        PieceColor.Pink => new(255, 130, 190),
        PieceColor.Red => new(255, 90, 50),
        PieceColor.Blue => new(60, 190, 255),
        PieceColor.Green => new(120, 255, 90),
        PieceColor.Yellow => new(255, 222, 60),
        PieceColor.Brown => new(255, 170, 90),
        PieceColor.Poison => new(200, 120, 255),
        _ => Color.White,
    };
}

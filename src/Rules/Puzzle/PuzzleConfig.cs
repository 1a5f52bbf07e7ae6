namespace Rosette.Rules;

/// <summary>What combos are worth, and which colour belongs to which horse.</summary>
public static class PuzzleConfig
{
    /// <summary>How many blocks in line make a combo, unless a skill changes it.</summary>
    public const int DefaultMatchCount = 3;

    /// <summary>A combo of this many blocks leaves the special block behind.</summary>
    public const int SpecialTotalThreshold = 10;

    /// <summary>Seconds that a drag may last, unless a skill changes it.</summary>
    public const float PuzzleDragIntervalTime = 4;

    /// <summary>Blocks as races and skills number them: 0 is none, 1 to 5 the elements, 6 pink, 7 clear, 8 poison.</summary>
    public static PieceColor ConvertUnuseBlockToPieceColor(int block) => block switch
    {
        < 1 => PieceColor.None,
        6 => PieceColor.Pink,
        > 6 => (PieceColor)(block - 1),
        _ => (PieceColor)block,
    };

    public static PieceColor GetPieceColor(HorseElement element) =>
        element is >= HorseElement.Fire and <= HorseElement.Earth ? (PieceColor)element : PieceColor.Red;

    public static HorseElement GetElement(PieceColor color) =>
        color is >= PieceColor.Red and <= PieceColor.Brown ? (HorseElement)color : HorseElement.Earth;

    /// <summary>How festive a combo looks, from 0 to 2.</summary>
    public static int GetComboEffectIndex(int comboCount) => comboCount switch { <= 1 => 0, <= 3 => 1, _ => 2 };

    /// <summary>Points, raised by the factor of this many combos.</summary>
    public static int GetComboAdjust(int point, int comboCount) => (int)(point * ComboFactor(comboCount));

    /// <summary>Each combo that counts adds a quarter, from the second on.</summary>
    public static float ComboFactor(int comboCount) => 1 + 0.25f * (comboCount - 1);

    /// <summary>The worth of a combo by its number of blocks.</summary>
    public static float GetMultiAdjust(int multiCount) => multiCount switch
    {
        1 => 0.33f,
        2 => 0.66f,
        _ => 1 + 0.2f * (multiCount - 3),
    };
}

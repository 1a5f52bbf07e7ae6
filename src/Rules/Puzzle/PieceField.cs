using System.Runtime.CompilerServices;

namespace Rosette.Rules;

/// <summary>
/// The colours of a board, a set of cells for each. It is a value: copying it takes a snapshot, and the route search
/// plays thousands of drags on such copies by the same rules as the board itself.
/// </summary>
public struct PieceField
{
    private const int Colors = (int)PieceColor.Special + 1;

    [InlineArray(Colors)]
    private struct Sets
    {
        private CellSet first;
    }

    private Sets sets;

    /// <summary>The colour that never makes a run, however many stand in line.</summary>
    public PieceColor InterferenceColor = PieceColor.None;

    /// <summary>Dark blocks match as ever, but hide their colour until they are moved or cleared.</summary>
    public CellSet Dark;

    public PieceField() { }

    public PieceColor this[Cell cell]
    {
        readonly get
        {
            for (int color = 0; color < Colors; color++)
            {
                if (sets[color].Contains(cell))
                    return (PieceColor)color;
            }

            return PieceColor.None;
        }
        set
        {
            var there = new CellSet(cell);
            foreach (ref CellSet set in sets)
                set -= there;

            if (value != PieceColor.None)
                sets[(int)value] |= there;
        }
    }

    public readonly CellSet this[PieceColor color] => sets[(int)color];

    public readonly CellSet Gaps
    {
        get
        {
            CellSet gaps = CellSet.All;
            foreach (CellSet set in sets)
                gaps -= set;

            return gaps;
        }
    }

    /// <summary>Whether dragging can have made this of the other: as many blocks of each colour, and none newly dark.</summary>
    public readonly bool IsRearrangementOf(in PieceField before)
    {
        for (int color = 0; color < Colors; color++)
        {
            if (sets[color].Count != before.sets[color].Count)
                return false;
        }

        return (Dark - before.Dark).IsEmpty;
    }

    public void Remove(CellSet cells)
    {
        foreach (ref CellSet set in sets)
            set -= cells;

        Dark -= cells;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Swap(Cell a, Cell b)
    {
        CellSet both = new CellSet(a) | new CellSet(b);
        foreach (ref CellSet set in sets)
        {
            // A colour that stands in just one of the two cells changes to the other.
            if ((set & both).Count == 1)
                set = new(set.Bits ^ both.Bits);
        }

        Dark -= both;
    }

    /// <summary>Lets every column fall into its gaps. Nothing comes after.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fall()
    {
        const ulong bottomRow = 0x01_0101_0101_0101;

        ulong gaps = Gaps.Bits;
        for (int row = Board.Height - 1; row >= 0; row--)
        {
            ulong columns = (gaps >> row & bottomRow) * 0xFF;
            if (columns == 0)
                continue;

            var above = new CellSet(columns & bottomRow * (0xFFu << row & 0xFF));
            foreach (ref CellSet set in sets)
                set = set.Lower(above);

            Dark = Dark.Lower(above);
        }
    }

    /// <summary>The cells where runs of this colour begin: to the right, and upwards.</summary>
    public readonly (CellSet Right, CellSet Up) Runs(PieceColor color, int shortestRun)
    {
        if (color == InterferenceColor)
            return default;

        CellSet set = this[color];
        return (set.RunsRight(shortestRun), set.RunsUp(shortestRun));
    }
}

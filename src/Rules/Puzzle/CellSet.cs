using System.Numerics;
using System.Runtime.CompilerServices;

namespace Rosette.Rules;

/// <summary>
/// A set of cells, one bit each: a byte for every column, its lowest bit the bottom row. The two top bits of a byte
/// stay free, so that no run leads from one column into the next. Cells just beyond the edge are in no set.
/// </summary>
public readonly record struct CellSet(ulong Bits)
{
    private const int Up = 1;
    private const int Right = 8;

    public static readonly CellSet All = new(0x3F_3F3F_3F3F_3F3F);

    public CellSet(Cell cell) : this(1UL << cell.X * Right + cell.Y) { }

    public int Count => BitOperations.PopCount(Bits);
    public bool IsEmpty => Bits == 0;

    public bool Contains(Cell cell) => (Bits >> cell.X * Right + cell.Y & 1) != 0;

    /// <summary>The cells from which a run of at least this length leads to the right.</summary>
    public CellSet RunsRight(int length) => Runs(length, Right);

    /// <summary>The cells from which a run of at least this length leads upwards.</summary>
    public CellSet RunsUp(int length) => Runs(length, Up);

    /// <summary>What hangs together with one cell of <paramref name="seeds"/>, whichever comes first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public CellSet GroupOf(CellSet seeds)
    {
        ulong group = seeds.Bits & (0 - seeds.Bits);
        ulong smaller;
        do
        {
            smaller = group;
            group |= (group << Up | group >> Up | group << Right | group >> Right) & Bits;
        }
        while (group != smaller);

        return new(group);
    }

    /// <summary>The set after some of its cells have moved down by one.</summary>
    public CellSet Lower(CellSet falling) => new(Bits & ~falling.Bits | (Bits & falling.Bits) >> Up);

    private CellSet Runs(int length, int step)
    {
        ulong starts = Bits;
        for (int i = 1; i < length; i++)
            starts &= Bits >> i * step;

        return new(starts);
    }

    public static CellSet operator |(CellSet a, CellSet b) => new(a.Bits | b.Bits);
    public static CellSet operator &(CellSet a, CellSet b) => new(a.Bits & b.Bits);
    public static CellSet operator -(CellSet a, CellSet b) => new(a.Bits & ~b.Bits);
}

namespace Rosette.Shared;

/// <summary>
/// The random generator of the race rules: Knuth's subtractive generator. Every player of a race seeds it alike and draws in the
/// same order, so all see the same race. Its second index starts at 31, which sets it apart from <see cref="Random"/>.
/// </summary>
public sealed class SeededRandom
{
    private const int Limit = int.MaxValue;

    private readonly int[] table = new int[56];
    private int first;
    private int second = 31;

    public SeededRandom(int seed)
    {
        int last = 161803398 - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
        int next = 1;

        table[55] = last;
        for (int i = 1; i < 55; i++)
        {
            int place = 21 * i % 55;
            table[place] = next;
            next = Wrap(last - next);
            last = table[place];
        }

        for (int pass = 0; pass < 4; pass++)
        {
            for (int i = 1; i < 56; i++)
                table[i] = Wrap(table[i] - table[1 + (i + 30) % 55]);
        }
    }

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public double Sample()
    {
        first = first % 55 + 1;
        second = second % 55 + 1;
        table[first] = Wrap(table[first] - table[second]);
        return table[first] / (double)Limit;
    }

    /// <summary>A number between the two.</summary>
    public float Range(float min, float max) => min + (max - min) * (float)Sample();

    /// <summary>A whole number from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public int Range(int min, int max) => max - min < 2 ? min : min + (int)(Sample() * (max - min));

    private static int Wrap(int value) => value < 0 ? value + Limit : value;
}

using System.Numerics;

namespace Rosette.Rules;

/// <summary>
/// The drags of one turn as they travel to the other players: where the finger was, frame by frame. Points are in
/// percent of the screen, x from the left and y from the bottom.
/// </summary>
public sealed class MultiDragData
{
    /// <summary>Longer records come from nobody who plays.</summary>
    private const int MostPoints = 100_000;

    private const float Steps = 100;
    private const float Margin = 50;

    private readonly List<List<uint>> drags = [];
    private bool isOpen;

    /// <summary>Nobody dragged: the turn ran out of time.</summary>
    public bool IsEmpty => drags.Count == 0;

    /// <summary>How many frames a replay lasts at most.</summary>
    public int Points => drags.Sum(drag => drag.Count);

    public IEnumerable<IEnumerable<Vector2>> Drags => drags.Select(drag => drag.Select(Unpack));

    /// <summary>Adds a point to the current drag, or begins one. Returns it as the others will read it.</summary>
    public Vector2 Add(Vector2 point)
    {
        if (!isOpen)
            drags.Add([]);

        isOpen = true;
        drags[^1].Add(Pack(point));
        return Unpack(drags[^1][^1]);
    }

    /// <summary>The finger is up; the next point begins another drag.</summary>
    public void Release() => isOpen = false;

    /// <summary>The number of drags, then each with its number of points and the points.</summary>
    public int[] Serialize() => [drags.Count, .. drags.SelectMany(drag => drag.Select(point => (int)point).Prepend(drag.Count))];

    /// <summary>Reads a received record; null when it is none.</summary>
    public static MultiDragData? Deserialize(ReadOnlySpan<int> source)
    {
        if (source.Length is 0 or > MostPoints)
            return null;

        var data = new MultiDragData();
        int left = source[0];
        for (source = source[1..]; !source.IsEmpty; left--)
        {
            int points = source[0];
            if (points < 0 || points >= source.Length)
                return null;

            if (points > 0)
                data.drags.Add([.. source.Slice(1, points).ToArray().Select(point => (uint)point)]);
            source = source[(points + 1)..];
        }

        return left == 0 ? data : null;
    }

    private static uint Pack(Vector2 point) => PackOne(point.X + Margin) | PackOne(point.Y) << 16;

    private static Vector2 Unpack(uint point) => new((point & 0xFFFF) / Steps - Margin, (point >> 16) / Steps);

    private static uint PackOne(float percent) => (uint)Math.Clamp(percent * Steps, 0, ushort.MaxValue);
}

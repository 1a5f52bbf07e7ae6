namespace Rosette.Shared;

public static class IntExtensions
{
    /// <summary>Saturating addition: the sum stops at the limits of <see cref="int"/> instead of overflowing.</summary>
    public static int AddClampMax(this int source, int addValue) => int.CreateSaturating((long)source + addValue);
}

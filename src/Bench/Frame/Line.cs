using System.Diagnostics;
using System.Reflection;

namespace Rosette.Bench;

/// <summary>A line of the bench: name, figure, unit, yardstick and ratio, separated by tabs.</summary>
internal sealed record Line(BenchAttribute Mark, MethodInfo Method)
{
    // Odd, so that there is a median.
    private const int Fewest = 3, Most = 101;

    public static IEnumerable<Line> All =>
        from type in typeof(Line).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<BenchAttribute>()
        where mark != null
        orderby mark.Name
        select new Line(mark, method);

    /// <summary>Measures both in turns, so that whatever slows the machine down slows both, and compares the medians.</summary>
    public string Measure()
    {
        Pair pair = Method.CreateDelegate<Func<Pair>>()();
        long start = Stopwatch.GetTimestamp();

        // A warm-up for the JIT compiler.
        pair.Figure();
        pair.Yardstick();

        List<double> figures = [], yardsticks = [];
        while (figures.Count < Fewest || figures.Count < Most && Stopwatch.GetElapsedTime(start).TotalSeconds < Mark.Budget)
        {
            figures.Add(pair.Figure());
            yardsticks.Add(pair.Yardstick());
        }

        (double figure, double yardstick) = (Timing.Median(figures), Timing.Median(yardsticks));
        double ratio = figure == yardstick ? 1 : figure / yardstick;
        return string.Join('\t', Mark.Name, Short(figure), Mark.Unit, Short(yardstick), Short(ratio));
    }

    private static string Short(double value) => value.ToString(value >= 100 ? "0" : "G3");
}

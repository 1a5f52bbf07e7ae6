using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Rosette.Desktop;

/// <summary>
/// Even a method that was compiled ahead of time loads its types when it is first called, which adds up to a frame or two when a screen
/// first opens. This does that for the whole game on another thread, in a third of a second.
/// </summary>
internal static class CodeWarmUp
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Covers an assembly and those of the game that it refers to. A debug build would have to compile them all.</summary>
    [Conditional("RELEASE")]
    public static void Begin(Assembly game) => Task.Run(() =>
    {
        IEnumerable<MethodBase> methods =
            from assembly in game.GetReferencedAssemblies().Where(IsOurs).Select(Assembly.Load).Prepend(game)
            from type in assembly.GetTypes()
            where !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMembers(Own).OfType<MethodBase>()
            where !method.IsAbstract && !method.ContainsGenericParameters
            select method;
        foreach (MethodBase method in methods)
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    });

    private static bool IsOurs(AssemblyName assembly) => assembly.Name!.StartsWith(nameof(Rosette), StringComparison.Ordinal);
}

using System.Runtime.CompilerServices;

namespace Rosette.Tests;

/// <summary>A missing text fails the test that meets it.</summary>
internal static class StrictTexts
{
    [ModuleInitializer]
    internal static void Enable() => TextManager.ThrowsOnMissing = true;
}

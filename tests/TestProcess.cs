using System.Net;
using System.Runtime.CompilerServices;

namespace Rosette.Tests;

/// <summary>What holds for all tests.</summary>
internal static class TestProcess
{
    [ModuleInitializer]
    internal static void Prepare()
    {
        // A missing text fails the test that meets it.
        TextManager.ThrowsOnMissing = true;

        // A game does the same, but some tests have none.
        HttpClient.DefaultProxy = new WebProxy();
    }
}

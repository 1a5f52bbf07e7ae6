using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Rosette.Tests;

/// <summary>The log of a test's server. The runner shows it only if the test fails.</summary>
public sealed class TestLog : ILogger
{
    private readonly ITestOutputHelper? output = TestContext.Current.TestOutputHelper;

    public ConcurrentQueue<string> Lines { get; } = [];

    public IDisposable? BeginScope<T>(T state) where T : notnull => null;

    public bool IsEnabled(LogLevel level) => true;

    public void Log<T>(LogLevel level, EventId id, T state, Exception? error, Func<T, Exception?, string> format)
    {
        Lines.Enqueue(format(state, error));
        output?.WriteLine($"{level}: {format(state, error)}");
    }
}

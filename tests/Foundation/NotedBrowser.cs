namespace Rosette.Tests;

/// <summary>A fake browser that records the addresses it is asked to open.</summary>
public sealed class NotedBrowser : Browser
{
    public List<string> Opened { get; } = [];

    protected override void Show(Uri address) => Opened.Add(address.AbsoluteUri);
}

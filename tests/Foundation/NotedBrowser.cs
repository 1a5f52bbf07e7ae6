namespace Rosette.Tests;

/// <summary>Notes which addresses a player would see in the browser.</summary>
public sealed class NotedBrowser : Browser
{
    public List<string> Opened { get; } = [];

    protected override void Show(Uri address) => Opened.Add(address.AbsoluteUri);
}

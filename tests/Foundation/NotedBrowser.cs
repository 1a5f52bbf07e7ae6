namespace Rosette.Tests;

/// <summary>A fake browser that records the addresses it is asked to open.</summary>
public sealed class NotedBrowser : Browser
{
    public List<string> Opened { get; } = [];

    /// <summary>It fails as on a machine without a browser.</summary>
    public bool IsMissing { get; set; }

    protected override Task<bool> Show(Uri address)
    {
        if (!IsMissing)
            Opened.Add(address.AbsoluteUri);
        return Task.FromResult(!IsMissing);
    }
}

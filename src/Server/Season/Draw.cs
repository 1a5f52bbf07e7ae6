namespace Rosette.Server;

/// <summary>A draw of the season: what it costs and what it holds.</summary>
public sealed record Draw(
    int Id,
    GachaType Currency,
    string Title,
    string Detail,
    Dictionary<string, double>? Weights,
    int[] Colors,
    DrawButton? Single = null,
    DrawButton? Plural = null,
    DrawTickets? Ticket = null,
    DrawButton[]? Steps = null,
    BoxItem[]? Box = null,
    int Resets = 0,
    bool OneTime = false)
{
    /// <summary>What the <see cref="Weights"/> stand for.</summary>
    public DrawPool[] Pools { get; init; } = [];

    /// <summary>The things of the full box, each copy for itself.</summary>
    public Reward[] BoxContents => [.. (Box ?? []).SelectMany(item => Enumerable.Repeat(item.Gives, item.Copies))];
}

/// <summary>One way to draw: so many things for so much. The last of them can be sure to be something good.</summary>
public sealed record DrawButton(int Price, int Count, string Button, string? Sure = null);

public sealed record DrawTickets(int Id, DrawButton Single, DrawButton Plural);

/// <summary>A thing that lies in a box so many times.</summary>
public sealed record BoxItem(Reward Gives, int Copies);

/// <param name="KeptAway">Horses that no draw by weights ever brings.</param>
public sealed record DrawList(Draw[] Draws, MasterHorseData[] KeptAway)
{
    public Draw[] WithPools(MasterTables tables) =>
    [
        .. Draws.Select(draw => draw with
        {
            Pools = [.. (draw.Weights ?? []).Select(weight => DrawPool.Of(weight.Key, weight.Value, tables, KeptAway))],
        }),
    ];
}

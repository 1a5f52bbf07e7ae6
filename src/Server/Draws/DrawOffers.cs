namespace Rosette.Server;

/// <summary>How the season's draws are offered to a player.</summary>
public static class DrawOffers
{
    /// <summary>What is offered only once comes first: it is the best draw that a newcomer can pay for.</summary>
    public static NwDataGachaCategory For(Account? player, World world)
    {
        ILookup<bool, NwDataGachaData> offers = world.Season.Draws
            .Select(draw => new PlayerDraw(draw, player))
            .Where(mine => mine.IsOffered)
            .OrderByDescending(mine => mine.Draw.OneTime)
            .ToLookup(mine => mine.Draw.Currency is GachaType.Rare or GachaType.Platinum, mine => Offer(mine, world.Season));
        return new([.. offers[true]], [.. offers[false]]);
    }

    /// <summary>The page about one draw; for any other id the page about all of them.</summary>
    [Page("event_detail", ReadOnly = true)]
    public static string Detail(DrawPageRequest request, World world)
    {
        if (Array.Find(world.Season.Draws, draw => draw.Id == request.EventId) is not { } draw)
            return Page.Plain("gatya")!;

        IEnumerable<string> box = (draw.Box ?? []).Select(item => (item.Gives with { Count = item.Copies }).Describe(world.Season.Tables));
        string things = Chances(draw, world.Season) + string.Join('\n', box);
        return Page.Write("draw_detail", ("name", draw.Title), ("detail", draw.Detail), ("things", things));
    }

    private static NwDataGachaData Offer(PlayerDraw mine, Season season)
    {
        Draw draw = mine.Draw;
        DrawButton? single = mine.Single;
        NwDataBoxGacha? box = mine.Box;
        return new()
        {
            GachaId = draw.Id,
            ImageId = draw.Id,
            ImageVersion = season.Archives.Version($"Gacha/gacha_{draw.Id}"),
            UseType = draw.Currency,
            UseValue = single?.Price ?? 0,
            Colors = draw.Colors,
            Term = "Open all season",
            Title = draw.Title,
            Detail = draw.Detail,
            OnetimeFlag = draw.OneTime,
            IsStepGacha = draw.Steps != null,
            StepId = mine.Step,
            NextStepId = mine.NextStep,
            HorseShoeNumSingle = single?.Price ?? 0,
            GetItemNumSingle = single?.Count ?? 0,
            ButtonNameSingle = single?.Button ?? "",
            CapsulesExplainSingle = Explain(draw, single),
            HorseShoeNumPlural = mine.Plural?.Price ?? 0,
            GetItemNumPlural = mine.Plural?.Count ?? 0,
            ButtonNamePlural = mine.Plural?.Button ?? "",
            CapsulesExplainPlural = Explain(draw, mine.Plural),
            EventId = draw.Id,
            GachaTicketId = draw.Ticket?.Id ?? 0,
            OwnTicketNum = mine.OwnTickets,
            GachaTicketNumSingle = draw.Ticket?.Single.Price ?? 0,
            GetItemNumTicketSingle = draw.Ticket?.Single.Count ?? 0,
            ButtonNameTicketSingle = draw.Ticket?.Single.Button ?? "",
            GachaTicketNumPlural = mine.TicketPlural?.Price ?? 0,
            GetItemNumTicketPlural = mine.TicketPlural?.Count ?? 0,
            ButtonNameTicketPlural = mine.TicketPlural?.Button ?? "",
            EmissionRate = Chances(draw, season),
            BoxResetLimit = draw.Resets,
            BoxResetCount = box?.BoxResetCount ?? 0,
            BoxResetFlg = box?.BoxResetFlg ?? 0,
            BoxGachaInfo = box?.BoxGachaInfo ?? [],
        };
    }

    private static string Explain(Draw draw, DrawButton? button) =>
        button?.Sure is { } sure ? $"One of the horses is sure to be of rank {DrawPool.RankOf(sure)} or better." : draw.Detail;

    /// <summary>The chances of each thing, then those of the one that is sure to be good, then all things by name.</summary>
    private static string Chances(Draw draw, Season season)
    {
        IEnumerable<string> sure =
            from button in draw.Steps ?? [.. new[] { draw.Single, draw.Plural }.OfType<DrawButton>()]
            where button.Sure != null
            from line in Rates(DrawPool.ForLast(draw.Pools, button)).Prepend(Heading($"The sure horse of \"{button.Button}\""))
            select line;
        IEnumerable<string> things =
            from pool in draw.Pools.Reverse()
            select $"{Heading(pool.Caption)}\n{string.Join(", ", pool.Things.Select(thing => thing.NameIn(season.Tables)))}";
        return string.Join('\n', [.. Rates(draw.Pools), .. sure, .. things]);
    }

    private static string Heading(string text) => $"\n[#CC1740]{text}[-]";

    private static IEnumerable<string> Rates(DrawPool[] pools) =>
        pools.Select(pool => $"{pool.Caption}: {100 * pool.Weight / pools.Sum(static other => other.Weight):0.##}%");
}

public sealed record DrawPageRequest(int EventId = 0);

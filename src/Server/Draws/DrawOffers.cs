namespace Rosette.Server;

/// <summary>How the season's draws are offered to a player.</summary>
public static class DrawOffers
{
    public static NwDataGachaCategory For(Account? player, World world)
    {
        ILookup<bool, NwDataGachaData> offers = world.Season.Draws.ToLookup(
            draw => draw.Currency is GachaType.Rare or GachaType.Platinum,
            draw => Offer(draw, player, world.Season));
        return new([.. offers[true]], [.. offers[false]]);
    }

    private static NwDataGachaData Offer(Draw draw, Account? player, Season season)
    {
        DrawButton? single = draw.Steps?[0] ?? draw.Single;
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
            StepId = draw.Steps == null ? 0 : 1,
            NextStepId = draw.Steps == null ? 0 : 2,
            HorseShoeNumSingle = single?.Price ?? 0,
            GetItemNumSingle = single?.Count ?? 0,
            ButtonNameSingle = single?.Button ?? "",
            CapsulesExplainSingle = draw.Detail,
            HorseShoeNumPlural = draw.Plural?.Price ?? 0,
            GetItemNumPlural = draw.Plural?.Count ?? 0,
            ButtonNamePlural = draw.Plural?.Button ?? "",
            CapsulesExplainPlural = draw.Detail,
            EventId = draw.Id,
            GachaTicketId = draw.Ticket?.Id ?? 0,
            OwnTicketNum = player?.GachaTickets.GetValueOrDefault(draw.Ticket?.Id ?? 0) ?? 0,
            GachaTicketNumSingle = draw.Ticket?.Single.Price ?? 0,
            GetItemNumTicketSingle = draw.Ticket?.Single.Count ?? 0,
            ButtonNameTicketSingle = draw.Ticket?.Single.Button ?? "",
            GachaTicketNumPlural = draw.Ticket?.Plural.Price ?? 0,
            GetItemNumTicketPlural = draw.Ticket?.Plural.Count ?? 0,
            ButtonNameTicketPlural = draw.Ticket?.Plural.Button ?? "",
            EmissionRate = Chances(draw),
            BoxResetLimit = draw.Resets,
            BoxGachaInfo = [.. Box(draw)],
        };
    }

    private static string Chances(Draw draw) => draw.Weights == null
        ? ""
        : string.Join('\n', draw.Weights.Select(weight => $"{weight.Key}: {weight.Value} %"));

    private static IEnumerable<NwDataBoxGachaElement> Box(Draw draw) => (draw.Box ?? [])
        .SelectMany(item => Enumerable.Repeat(item.Gives, item.Copies))
        .Select((thing, i) => new NwDataBoxGachaElement { Id = i + 1, ItemTypeId = thing.Type, ItemId = thing.Id });
}

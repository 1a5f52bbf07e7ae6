namespace Rosette.Server;

/// <summary>A draw as it stands for one player: its step, what is left in its box, and the buttons that follow from that.</summary>
public sealed class PlayerDraw(Draw draw, Account? player)
{
    public Draw Draw => draw;

    public DrawProgress Progress { get; } = player?.Draws.GetValueOrDefault(draw.Id) ?? new();

    public bool IsOffered => !draw.OneTime || Progress.Times == 0;

    /// <summary>From 1; after the last step the first comes again. 0 for a draw without steps.</summary>
    public int Step => StepAfter(Progress.Times);

    public int NextStep => StepAfter(Progress.Times + 1);

    public int OwnTickets => player?.GachaTickets.CountOf(draw.Ticket?.Id ?? 0) ?? 0;

    public DrawButton? Single => draw.Steps?[Step - 1] ?? draw.Single;

    public DrawButton? Plural => ForWhatIsLeft(draw.Plural);

    public DrawButton? TicketPlural => ForWhatIsLeft(draw.Ticket?.Plural);

    public bool CanReset => Left == 0 && Progress.Resets < draw.Resets;

    /// <summary>Null for a draw without a box.</summary>
    public NwDataBoxGacha? Box => draw.Box == null
        ? null
        : new(draw.Resets, Progress.Resets, CanReset ? 1 : 0, [.. draw.BoxContents.Select(BoxElement)]);

    private int? Left => draw.Box?.Sum(item => item.Copies) - Progress.Taken.Count;

    /// <summary>The button that a request means; null if the player has no such button now.</summary>
    public DrawButton? ButtonFor(GachaRequest request)
    {
        if (!IsOffered || Left == 0 || (request.StepId ?? 0) != Step)
            return null;
        if (request.GachaTicketId > 0)
            return request.GachaTicketId == draw.Ticket?.Id ? Find(draw.Ticket!.Single, TicketPlural) : null;
        if (draw.Currency == GachaType.Normal && request.Num is > 1 and <= NwDataGachaData.MostForFriendPoints)
            return Single! with { Count = request.Num, Price = request.Num * Single.Price };
        return Find(Single, Plural);

        DrawButton? Find(params DrawButton?[] buttons) => Array.Find(buttons, button => button?.Count == request.Num);
    }

    /// <summary>Draws what a button brings, and moves on: to the next step, or to an emptier box.</summary>
    public Reward[] Take(DrawButton button, Random random)
    {
        Progress.Times++;
        player!.Draws[draw.Id] = Progress;
        if (draw.Box == null)
            return [.. DrawPool.Draw(draw.Pools, button, random)];

        Reward[] contents = draw.BoxContents;
        int[] places = [.. Enumerable.Range(0, contents.Length).Except(Progress.Taken)];
        random.Shuffle(places);
        Progress.Taken.UnionWith(places.Take(button.Count));
        return [.. places.Take(button.Count).Select(place => contents[place])];
    }

    private int StepAfter(int times) => draw.Steps == null ? 0 : times % draw.Steps.Length + 1;

    // The last things in a box cost their share of the price. The very last one is left to the single button.
    private DrawButton? ForWhatIsLeft(DrawButton? button)
    {
        if (button == null || Left is not { } left || left >= button.Count)
            return button;

        return left < 2 ? null : new((int)Math.Ceiling((double)button.Price * left / button.Count), left, $"Draw the last {left}");
    }

    private NwDataBoxGachaElement BoxElement(Reward thing, int place) =>
        new() { Id = place + 1, ItemTypeId = thing.Type, ItemId = thing.Id, GetFlg = Progress.Taken.Contains(place) ? 1 : 0 };
}

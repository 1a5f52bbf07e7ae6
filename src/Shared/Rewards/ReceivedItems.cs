namespace Rosette.Shared;

/// <summary>The things that a reply hands over, beside its balances.</summary>
public abstract record ReceivedItems
{
    public NwDataUserHorse[] Horses { get; init; } = [];
    public NwDataUserLei[] Leis { get; init; } = [];
    public GachaTicket[] GachaTickets { get; init; } = [];
    public RaceTicket[] RaceTickets { get; init; } = [];
    public RecoveryItem[] RecoveryItems { get; init; } = [];
    public NwDataUserHarness[] Harnesses { get; init; } = [];
}

/// <summary>One ticket that was received.</summary>
public sealed record GachaTicket(int GachaTicketId);

/// <inheritdoc cref="GachaTicket"/>
public sealed record RaceTicket(int RaceTicketId);

/// <summary>One carrot that was received.</summary>
public sealed record RecoveryItem(int RecoveryItemId);

namespace Rosette.Shared;

/// <summary>The carrots that a player has, which refill entry points.</summary>
public sealed record NwDataRecoveryItems(NwDataCarrot[] RecoveryItems)
{
    public enum ItemId
    {
        Carrot100 = 2000,
        Carrot50 = 2001,
    }

    public int GetQuantity(ItemId item) => RecoveryItems.FirstOrDefault(carrot => carrot.ItemId == item)?.Quantity ?? 0;
}

public sealed record NwDataCarrot(NwDataRecoveryItems.ItemId ItemId, int Quantity);

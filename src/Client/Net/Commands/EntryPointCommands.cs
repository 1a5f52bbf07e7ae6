using static Rosette.Shared.NwDataRecoveryItems;

namespace Rosette.Client;

/// <summary>Fills the entry points up for a gold horse shoe.</summary>
public sealed class NwCmdEntryPointRecovery() : NwCmd<NwDataMyData, NwCmdEntryPointRecovery.ErrorType>("shop_point_recovery")
{
    public enum ErrorType
    {
        None,
        AlreadyRecovered,
        ShortHorseShoe,
    }

    public Payment ExecCmd() => new(NwCmdBasicInfo.Known!.GoldPrices.Refill, price => Exec(price: price));

    public override void MakeData(NwDataMyData reply)
    {
        base.MakeData(reply);
        UserDataManager.RecoveryOverEntryPoint();
        UserDataManager.UpdateGoldHorseShoe(reply.GoldHorseShoe);
    }
}

/// <summary>Fills the entry points up with a carrot.</summary>
public sealed class NwCmdItemPointRecovery() : NwCmd<NwDataCarrot, NwCmdItemPointRecovery.ErrorType>("item_point_recovery")
{
    public enum ErrorType
    {
        None,

        [ErrorName("item_id parameter error")]
        ItemIdParameterError,

        [ErrorName("database error")]
        DatabaseError,
        ShortRecoveryItem,
        AlreadyRecovered,
    }

    public Payment ExecCmd(ItemId item) => new(() => Exec(new ItemPointRecoveryRequest(item)));
}

/// <summary>Asks how many carrots the player has.</summary>
public sealed class NwCmdGetOwnRecoveryItem() : NwCmd<NwDataRecoveryItems, NwCmdGetOwnRecoveryItem.ErrorType>("get_own_recovery_item")
{
    public enum ErrorType
    {
        None,

        [ErrorName("database error")]
        DatabaseError,
    }

    public Routine<NetworkError> ExecCmd() => Exec();
}

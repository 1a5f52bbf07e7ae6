/*
 * Sells horses or Leis for the player. The server is asked first, and the account copy changes
 * only after NoError, so a refused sale leaves it as it was. NwCmdSellHorses holds the whole
 * sequence for horses, while its two subclasses supply just the API name and the request.
 */
namespace Rosette.Client;

/// <summary>Why the server refuses a sale.</summary>
public enum SellError
{
    None,
    InvalidRequest,
}

/// <summary>A sale of horses, on the server and then in the account copy.</summary>
public abstract class NwCmdSellHorses(string apiName) : NwCmd<NwDataHorseSell, SellError>(apiName)
{
    public Payment ExecCmd(IReadOnlyList<(NwDataUserHorse Horse, int Count)> horses, int sellPrice) => new(sellPrice, async price =>
    {
        // Both arrays are filled before the await and match by position, so a list changed during
        // the call can't alter what is removed.
        long[] ids = [.. horses.Select(static sold => sold.Horse.HorseId)];
        int[] counts = [.. horses.Select(static sold => sold.Count)];
        NetworkError result = await Exec(RequestFor(ids, counts, price), price: price);
        if (result != NetworkError.NoError)
            return result;

        foreach ((long id, int count) in ids.Zip(counts))
            UserDataManager.RemoveHorse(id, count);
        // The balances come from the reply; they aren't reckoned from the price.
        UserDataManager.UpdateMoney(GetData().Money);
        UserDataManager.UpdateHorsePoint(GetData().HorsePoint);
        return result;
    });

    protected abstract object RequestFor(long[] ids, int[] counts, int sellPrice);
}

public sealed class NwCmdHorseSell() : NwCmdSellHorses("farm_horse_sell")
{
    /// <summary>
    /// This request carries no counts, but the base class still passes them to RemoveHorse.
    /// </summary>
    protected override HorseSellRequest RequestFor(long[] ids, int[] counts, int sellPrice) => new(ids, sellPrice);
}

public sealed class NwCmdPowerupSell() : NwCmdSellHorses("farm_powerup_sell")
{
    protected override PowerupSellRequest RequestFor(long[] ids, int[] counts, int sellPrice) => new(ids, counts, sellPrice);
}

/// <summary>A sale of Leis, on the server and then in the account copy.</summary>
public sealed class NwCmdEvolutionItemSell() : NwCmd<NwDataEvolutionItemSell, SellError>("farm_lei_sell")
{
    /// <summary>
    /// The array is read again after the reply, so the caller must leave it unchanged until then.
    /// </summary>
    public Payment ExecCmd(long[] sellLeiIds, int sellPrice) => new(sellPrice, async price =>
    {
        NetworkError result = await Exec(new LeiSellRequest(sellLeiIds, price), price: price);
        if (result != NetworkError.NoError)
            return result;

        foreach (long id in sellLeiIds)
            UserDataManager.RemoveLei(id);
        UserDataManager.UpdateMoney(GetData().Money);
        return result;
    });
}

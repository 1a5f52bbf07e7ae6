namespace Rosette.Shared;

/// <summary>What a sale brings. The screen shows it, and the server pays it.</summary>
public static class Sale
{
    /// <summary>The most horses or Leis in one sale.</summary>
    public const int Most = 100;

    public static int Price(IEnumerable<(NwDataUserHorse Horse, int Count)> horses) =>
        horses.Sum(static sold => sold.Horse.GetSellCoin() * sold.Count);

    public static int Price(IEnumerable<NwDataUserLei> leis) => leis.Sum(static lei => lei.GetSellCoin());

    public static int HorsePoints(IEnumerable<(NwDataUserHorse Horse, int Count)> horses) =>
        horses.Sum(static sold => sold.Horse.Master.HorsePoint * sold.Count);
}

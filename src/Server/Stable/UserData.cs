namespace Rosette.Server;

/// <summary>The player's copy of the account.</summary>
public static class UserData
{
    [Api("user_data", ReadOnly = true)]
    public static Answer<NwDataMyData> All(Account player, World world) => player.ToMyData(world);

    [Api("horse_card_history", ReadOnly = true)]
    public static Answer<NwDataHorseHistory> KnownHorses(Account player) => new NwDataHorseHistory([.. player.KnownHorses]);
}

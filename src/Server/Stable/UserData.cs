namespace Rosette.Server;

/// <summary>The player's copy of the account.</summary>
public static class UserData
{
    [Api("user_data", ReadOnly = true)]
    public static Answer<NwDataMyData> All(UserDataRequest request, Account player, World world)
    {
        if (request.GivenUp != null && world.IsReadOnly)
            return Refusal.NeedsWriteLock;

        // What the player decides on now must stay true, even if one of these is still on its way.
        foreach (string call in request.GivenUp ?? [])
        {
            if (call.Split('/') is [string command, string id])
                new StoredAnswer(command, new(player.Id), id).Refuse(world.Store, player.Id);
        }

        return player.ToMyData(world);
    }

    [Api("horse_card_history", ReadOnly = true)]
    public static Answer<NwDataHorseHistory> KnownHorses(Account player) => new NwDataHorseHistory([.. player.KnownHorses]);
}

namespace Rosette.Server;

/// <summary>Favourite horses, which can be neither sold nor fed to others.</summary>
public static class Favorites
{
    /// <summary>Marks one of the player's horses or takes its mark away. Stacks of power-up horses have none.</summary>
    [Api("farm_horse_favorite")]
    public static Answer Mark(HorseFavoriteRequest request, Account player)
    {
        if (player.Horses.Find(horse => horse.HorseId == request.HorseId) is not { Master.IsPowerupHorse: false } horse)
            return Refusal.InvalidRequest;

        horse.IsFavorite = request.IsFavorite;
        return Answer.Done;
    }
}

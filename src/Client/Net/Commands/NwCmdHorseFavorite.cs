namespace Rosette.Client;

/// <summary>Marks a horse as a favourite or takes the mark away, on the server and then in the account copy.</summary>
public sealed class NwCmdHorseFavorite() : NwCmd<NoReply, NwCmdHorseFavorite.ErrorType>("farm_horse_favorite")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
    }

    public async Routine<NetworkError> ExecCmd(long horseId, bool isFavorite)
    {
        NetworkError result = await Exec(new HorseFavoriteRequest(horseId, isFavorite));

        // By its id: the account copy may have been reloaded on the way.
        if (result == NetworkError.NoError)
            UserDataManager.GetHorse(horseId)?.IsFavorite = isFavorite;
        return result;
    }
}

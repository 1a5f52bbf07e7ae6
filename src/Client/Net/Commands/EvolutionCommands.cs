namespace Rosette.Client;

/// <summary>Evolves a horse, on the server and then in the account copy.</summary>
public sealed class NwCmdHorseEvolution() : NwCmd<NwDataHorseEvolution, NwCmdHorseEvolution.ErrorType>("farm_horse_evolution")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
        NotMatchMaterial,
        ShortMoney,
    }

    public Payment ExecCmd(long baseHorseId, long[] itemIds, int useMoney, int evolutionTypeId) => new(useMoney, async price =>
    {
        NetworkError result = await Exec(new HorseEvolutionRequest(baseHorseId, itemIds, price, evolutionTypeId), price: price);
        if (result != NetworkError.NoError)
            return result;

        UserDataManager.UpdateMoney(GetData().Money);
        UserDataManager.RenewHorse(GetData().EvolutionHorse);
        foreach (long lei in itemIds)
        {
            BadgeManager.RemoveNewLeiId(lei);
            UserDataManager.RemoveLei(lei);
        }

        return result;
    });
}

/// <summary>Reincarnates a horse, on the server and then in the account copy.</summary>
public sealed class NwCmdHorseReincarnation() : NwCmd<NwDataHorseReincarnation, FeedingError>("farm_horse_reincarnation")
{
    public Payment ExecCmd(long baseHorseId, long[] matHorseIds, int useMoney) => new(useMoney, async price =>
    {
        NetworkError result = await Exec(new HorseReincarnationRequest(baseHorseId, matHorseIds, price), price: price);
        if (result != NetworkError.NoError)
            return result;

        UserDataManager.UpdateMoney(GetData().Money);
        UserDataManager.RenewHorse(GetData().ReincarnationHorse);
        foreach (long horse in matHorseIds)
        {
            BadgeManager.RemoveNewHorseId(horse);
            UserDataManager.RemoveHorse(horse);
        }

        return result;
    });
}

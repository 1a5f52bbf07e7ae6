namespace Rosette.Client;

/// <summary>Why the server doesn't let a horse take in others, in an enhancement or a reincarnation.</summary>
public enum FeedingError
{
    None,
    InvalidRequest,
    ShortMoney,
}

/// <summary>Enhances a horse, on the server and then in the account copy.</summary>
public sealed class NwCmdHorseEnhance() : NwCmd<NwDataHorseEnhance, FeedingError>("farm_horse_powerup")
{
    /// <param name="outfit">All harness that the horse wears afterwards.</param>
    public Payment ExecCmd(
        long baseHorseId,
        SelectedMaterialItems materials,
        int useMoney,
        IEnumerable<MasterHarnessData> outfit) => new(useMoney, async price =>
    {
        long[] ids = [.. materials.Horses.Select(static slot => slot.Horse.HorseId)];
        int[] counts = [.. materials.Horses.Select(static slot => slot.Count)];
        var request = new HorseEnhanceRequest(baseHorseId, ids, counts, price, [.. outfit.Select(one => one.Id)]);
        NetworkError result = await Exec(request, price: price);
        if (result != NetworkError.NoError)
            return result;

        foreach ((long id, int count) in ids.Zip(counts))
            UserDataManager.RemoveHorse(id, count);
        foreach (MasterHarnessData piece in materials.Harnesses)
            UserDataManager.RemoveHarness(piece.Id);
        UserDataManager.UpdateHorse(GetData().EnhanceHorse);
        UserDataManager.UpdateMoney(GetData().Money);
        UserDataManager.UpdateBreakthroughPoint(int.CreateSaturating(GetData().TotalBreakthroughPoint));
        return result;
    });
}

namespace Rosette.Client.Startup;

/// <summary>A team to begin with: its leader and four friends.</summary>
public sealed record StarterSet(string Name, int[] HorseCardIds)
{
    // The fallback for a server that sends no starter teams: fire, water and wind.
    private static readonly int[][] BuiltIn = [[126, 131, 104, 120, 1], [104, 34, 120, 107, 126], [120, 62, 126, 1, 107]];

    /// <summary>The three teams, as the server offers them.</summary>
    public static StarterSet[] All() => [.. Enumerable.Range(0, BuiltIn.Length).Select(Of)];

    private static StarterSet Of(int index)
    {
        NwDataInitHorse[] offered = NwCmdBasicInfo.Known?.InitHorses ?? [];
        if (index < offered.Length && Array.Find(offered, one => one.DeckType == index + 1) is { } set)
            return new(set.SetName, set.HorseCardIds);

        string leader = MasterDataManager.Instance.GetHorseData(BuiltIn[index][0]).Name;
        return new(TextManager.Format("register/setNameFormat", leader), BuiltIn[index]);
    }
}

namespace Rosette.Client;

/// <summary>The versions in which this machine has fetched the master tables last. They are stored under the tables' names.</summary>
public static class UserDataExtentions
{
    private static HashSet<AssetMasterType> Unchanged => App.Current.Service<HashSet<AssetMasterType>>();

    /// <summary>0 for a table that was never fetched.</summary>
    public static int GetUserAssetBundleVersion(AssetMasterType table) => App.Current.Preferences.GetInt($"{table}", 0);

    /// <summary>Whether the last download of this run has found the table in its stored version.</summary>
    public static bool GetIsVersionEqual(AssetMasterType table) => Unchanged.Contains(table);

    /// <summary>Compares the server's version with the stored one, and stores it.</summary>
    public static void SaveMasterAssetBundleVersion(AssetMasterType table, int version)
    {
        if (version == GetUserAssetBundleVersion(table))
        {
            Unchanged.Add(table);
            return;
        }

        Unchanged.Remove(table);
        App.Current.Preferences.Set($"{table}", version);
    }

    public static void Reset()
    {
        Unchanged.Clear();
        foreach (AssetMasterType table in Enum.GetValues<AssetMasterType>())
            App.Current.Preferences.Set($"{table}", 0);
    }
}

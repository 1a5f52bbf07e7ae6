namespace Rosette.Client.RaceEntry;

/// <summary>Fetches the plates of an event's guests into the disk cache, so that the helper list needn't wait for them.</summary>
public static class JockeyEventVersionLoader
{
    public static async Routine Load(IEnumerable<NwDataJockeyEventVersion> plates)
    {
        foreach (NwDataJockeyEventVersion plate in plates)
            await AssetBundleManager.LoadAssetBundle(AssetType.HelperPlate, plate.ImageId, plate.ImageVersion);
    }
}

namespace Rosette.Client.Startup;

/// <summary>
/// The code that reads and writes a record as JSON is generated at its first use, which takes several frames for a large one. This has
/// it generated on another thread.
/// </summary>
internal static class WarmUp
{
    public static void Begin() => Task.Run(static () =>
    {
        Wire.Prepare<NwDataBasicInfo>();
        Wire.Prepare<NwDataMyData>();
        Wire.Prepare<NwDataRaceList>();
        Wire.Prepare<NwDataRaceAction>();
        Wire.Prepare<NwDataRaceResult>();
        Wire.Prepare<RaceSaveData>();
        _ = Wire.Write(new RaceSaveData());
    });
}

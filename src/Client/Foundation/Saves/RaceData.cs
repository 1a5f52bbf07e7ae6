using System.Text.Json;

namespace Rosette.Client;

/// <summary>
/// The race in progress and its place on the disk. It is stored at fixed points together with the server's answer to its
/// start, so a game that dies at any moment finds the race again as the last of these points left it.
/// </summary>
public static partial class RaceData
{
    /// <summary>The player wants to go on with the stored race.</summary>
    public static bool IsReloadRace { get => Current.IsReloadRace; set => Current.IsReloadRace = value; }

    /// <summary>A stage has been chosen, so lists can show how the horses like its ground.</summary>
    public static bool IsSetRaceData { get => Current.IsSetRaceData; set => Current.IsSetRaceData = value; }

    private static RaceState Current => App.Current.Service<RaceState>();

    private static RaceSaveData Race => Current.Race;

    /// <summary>The record itself, for those who store or rebuild a whole turn.</summary>
    public static RaceSaveData LoadGameStatus() => Race;

    /// <summary>Stores the race. When this returns, it lies on the disk.</summary>
    public static void Save(int id)
    {
        Race.Id = id;
        SaveData.GameStatus = Wire.Write(Race);
        SaveData.RaceCode = GetRecoveryCode();
        App.Current.Preferences.Flush();
    }

    /// <summary>The code that fits the stored texts as they are now.</summary>
    public static string GetRecoveryCode() =>
        SaveData.Md5($"{SaveData.GameStatus}::{SaveData.RaceActionCmd}=={SaveData.PrivateKey("RaceKey")}");

    /// <summary>Takes up the stored race. One that is damaged or was changed by another hand ends here.</summary>
    public static void LoadStatus()
    {
        RaceSaveData? stored = ReadStored();
        Current.Race = stored ?? new();
        if (stored == null)
            Reset();
    }

    /// <summary>Whether there is a race to go on with.</summary>
    public static bool IsContinue() => Race is { CurStep: not -1, RaceId: not -1, MyOrder: < 0, RaceExecId: not -1 };

    /// <summary>
    /// Ends the stored race. The disk learns of it at the end of the frame or with the next <see cref="Save"/>, so a
    /// result that is stored right after it can't get lost in between.
    /// </summary>
    public static void Reset()
    {
        Race.CurStep = -1;
        Race.IsAbortTurnEnd = false;
        SaveData.ResetGameStatus();
        SaveData.ResetActionCmd();
    }

    private static RaceSaveData? ReadStored()
    {
        if (SaveData.GameStatus.Length == 0 || SaveData.RaceCode != GetRecoveryCode())
            return null;

        try
        {
            return Wire.Read<RaceSaveData>(SaveData.GameStatus, MasterDataManager.Instance);
        }
        catch (JsonException)
        {
            // Written by another version of the game.
            return null;
        }
    }

    private sealed class RaceState
    {
        public RaceSaveData Race { get; set; } = new();
        public bool IsReloadRace { get; set; }
        public bool IsSetRaceData { get; set; }
    }
}

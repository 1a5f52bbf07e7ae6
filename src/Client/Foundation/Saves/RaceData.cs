using System.Text.Json;

namespace Rosette.Client;

/// <summary>
/// The race in progress and its persistence. It is saved at fixed checkpoints together with the server's reply to its start, so
/// that it resumes from the last checkpoint after a crash.
/// </summary>
public static partial class RaceData
{
    private const string KeyName = "RaceKey";

    /// <summary>The player wants to go on with the stored race.</summary>
    public static bool IsReloadRace { get => Current.IsReloadRace; set => Current.IsReloadRace = value; }

    /// <summary>A stage has been chosen, so lists can show how the horses like its ground.</summary>
    public static bool IsSetRaceData { get => Current.IsSetRaceData; set => Current.IsSetRaceData = value; }

    /// <summary>The race that has just been lost had come to its last round.</summary>
    public static bool IsCloseDefeat { get => Current.IsCloseDefeat; set => Current.IsCloseDefeat = value; }

    private static RaceState Current => App.Current.Service<RaceState>();

    private static RaceSaveData Race => Current.Race;

    /// <summary>The whole record, for code that saves or restores a turn.</summary>
    public static RaceSaveData LoadGameStatus() => Race;

    /// <summary>The server's reply to the start of the stored race; null when none is stored.</summary>
    public static NwDataRaceAction? LoadRaceCmd() =>
        SaveData.RaceActionCmd.Length == 0 ? null : NwCmdRaceAction.MakeNwDataRaceAction(SaveData.RaceActionCmd);

    /// <summary>Replaces the record by that of a race that has just been entered.</summary>
    public static void Begin(RaceSaveData entered) => Current.Race = entered;

    /// <summary>Stores the race. When this returns, it lies on the disk.</summary>
    public static void Save(SavePoint moment)
    {
        Write(moment);
        App.Current.Preferences.Flush();
    }

    /// <summary>Stores the race without holding up a frame. When the routine ends, it lies on the disk.</summary>
    public static Routine SaveAsync(SavePoint moment)
    {
        Write(moment);
        return Routine.From(App.Current.Preferences.FlushAsync());
    }

    /// <summary>The checksum of the stored race.</summary>
    public static string GetRecoveryCode() =>
        SaveData.Md5($"{SaveData.GameStatus}::{SaveData.RaceActionCmd}=={SaveData.PrivateKey(KeyName)}");

    /// <summary>
    /// Loads the stored race. One that is corrupt or was tampered with is discarded. That of a later version of the game is left to
    /// it, unless another race takes its place.
    /// </summary>
    public static void LoadStatus()
    {
        Current.Race = new();

        // A checksum whose key is lost says nothing against the race.
        if (SaveData.GameStatus.Length == 0 || (SaveData.HasPrivateKey(KeyName) && SaveData.RaceCode != GetRecoveryCode()))
        {
            Reset();
            return;
        }

        try
        {
            Current.Race = Wire.Read<RaceSaveData>(RaceSaveUpgrade.ToCurrent(SaveData.GameStatus), MasterDataManager.Instance);
        }
        catch (JsonException)
        {
            // It has members that this version doesn't know.
        }
    }

    /// <summary>What is left of the stored race. Several members of the record tell it together.</summary>
    public static StoredRace Stored => Race switch
    {
        { RaceExecId: -1 } => StoredRace.None,

        // Only its lobby could pay it, and older games didn't note which one that was.
        { MyOrder: >= 0, IsMultiplay: true, LobbyId: 0 } => StoredRace.None,
        { MyOrder: >= 0 } => StoredRace.Result,
        { CurStep: -1 } or { RaceId: -1 } => StoredRace.None,
        { IsInit: true } => StoredRace.InGate,
        _ => StoredRace.OnCourse,
    };

    /// <summary>Whether there is a race to resume.</summary>
    public static bool IsContinue() => Stored is StoredRace.InGate or StoredRace.OnCourse;

    /// <summary>
    /// Clears the stored race. It is written at the end of the frame or with the next <see cref="Save"/>, so that a result saved
    /// right afterwards can't be lost in between.
    /// </summary>
    public static void Reset()
    {
        Race.CurStep = -1;
        Race.IsAbortTurnEnd = false;
        SaveData.ResetGameStatus();
        SaveData.ResetActionCmd();
    }

    /// <summary>Ends the stored race and the result that it may still owe.</summary>
    public static void Forget()
    {
        Race.RaceExecId = -1;
        Race.MyOrder = -1;
        Reset();
    }

    private static void Write(SavePoint moment)
    {
        Race.Id = (int)moment;
        SaveData.GameStatus = Wire.Write(Race);
        SaveData.RaceCode = GetRecoveryCode();
    }

    private sealed class RaceState
    {
        public RaceSaveData Race { get; set; } = new();
        public bool IsReloadRace { get; set; }
        public bool IsSetRaceData { get; set; }
        public bool IsCloseDefeat { get; set; }
    }
}

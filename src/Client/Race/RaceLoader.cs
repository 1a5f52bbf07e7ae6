using System.Diagnostics;
using System.Text.Json;

namespace Rosette.Client.Racing;

/// <summary>Makes the scene of the race that <see cref="RaceData"/> holds: one that was just entered, or a stored one.</summary>
public static class RaceLoader
{
    /// <summary>A race that can't be rebuilt is dropped, and the player is taken home.</summary>
    public static Scene Open() => Rebuild() is { } race ? new GameLogic(race) : RaceExit.FailedReload();

    private static Race? Rebuild()
    {
        RaceSaveData record = RaceData.LoadGameStatus();
        int seed = App.Current.Random.Next();
        try
        {
            RaceSetup setup = Setup(record);
            return RaceData.IsContinue() && !record.IsInit ? Race.Resume(setup, record, seed) : new(setup, seed);
        }
        catch (Exception fault) when (fault is JsonException or InvalidDataException or KeyNotFoundException)
        {
            Trace.WriteLine($"The stored race is dropped: {fault.Message}");
            return null;
        }
    }

    private static RaceSetup Setup(RaceSaveData record)
    {
        var action = NetworkManager.GetCmd<NwCmdRaceAction>();
        action.RemakeData(SaveData.RaceActionCmd);

        MasterTables tables = MasterDataManager.Instance;
        NwDataUserHorse?[] horses = record.IsFixedRace
            ? Deck.ForFix(record.FixedHorseCardIds, tables)
            : Deck.ForUser(UserDataManager.GetUseTeamHorses(), record.HelperHorse);
        RaceSetup setup = RaceSetup.FromRecord(record, action.GetData(), horses, tables);
        return PuzzleTutorialData.Current?.Guide(setup) ?? setup;
    }
}

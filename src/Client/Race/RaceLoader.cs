using System.Diagnostics;
using System.Text.Json;
using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>Makes the scene of the race that <see cref="RaceData"/> holds: one that was just entered, or a stored one.</summary>
public static class RaceLoader
{
    private static readonly string[] LargeAtlases = ["board", "shouts", "cards"];

    /// <summary>Begins to load the largest things that every race needs, while the scene before it fades out.</summary>
    public static void Anticipate(Node scene)
    {
        _ = RunnerModel.Shared;
        App.Current.Preloads.ReleaseAway();
        App.Current.Preloads.Add(scene, LargeAtlases.SelectMany(App.Current.Pictures.Pages));
    }

    /// <summary>A race that can't be rebuilt is dropped, and the player is taken home.</summary>
    public static Scene Open()
    {
        RaceSaveData record = RaceData.LoadGameStatus();
        int seed = App.Current.RaceSeeds.Next();
        try
        {
            RaceSetup setup = Setup(record);
            if (setup.IsMultiplay)
                return new MultiRaceLoader(setup);

            return new GameLogic(RaceData.Stored == StoredRace.OnCourse ? Race.Resume(setup, record, seed) : new(setup, seed));
        }
        catch (Exception fault) when (fault is JsonException or InvalidDataException or KeyNotFoundException)
        {
            Trace.WriteLine($"The stored race is dropped: {fault.Message}");
            return RaceExit.FailedReload();
        }
    }

    private static RaceSetup Setup(RaceSaveData record)
    {
        var action = NetworkManager.GetCmd<NwCmdRaceAction>();
        action.RemakeData();
        record.PrizeBonuses = action.GetData().PrizeBonuses;

        MasterTables tables = MasterDataManager.Instance;
        if (record.IsMultiplay)
            return MultiRaceLoader.Seat(record, action.GetData(), tables);

        NwDataUserHorse?[] horses = record.IsFixedRace
            ? Deck.ForFix(record.FixedHorseCardIds, tables)
            : Deck.ForUser(UserDataManager.GetUseTeamHorses(), record.HelperHorse);
        RaceSetup setup = RaceSetup.FromRecord(record, action.GetData(), horses, tables);
        return PuzzleTutorialData.Current?.Guide(setup) ?? setup;
    }
}

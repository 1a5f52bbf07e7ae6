using System.Text.Json;

namespace Rosette.Studio;

/// <summary>
/// Writes what the server would answer in the two tutorial races. The game plays them from these answers, so that a new
/// player's first minutes never wait for anything.
/// </summary>
public static class TutorialWork
{
    private const int Seed = 7;
    private const int NormalAttack = 0;

    /// <summary>The card of the grand old horse that leads the lent team.</summary>
    private const int Leader = 1840;

    // What the player has after each race. These are the first ranks of every career.
    private static readonly NwDataRaceResult[] Results =
    [
        new()
        {
            Rank = 2, Exp = 0, NextExp = PlayerRank.NeedExp(2), GetExp = PlayerRank.NeedExp(1), Money = 3000, GetMoney = 3000,
            EntryPoint = 22, MaxEntryPoint = 22, MaxCost = 22, MaxFriendNum = 16, LevelUpParams = [new(2, 2, 1)],
        },
        new()
        {
            Rank = 3, Exp = 0, NextExp = PlayerRank.NeedExp(3), GetExp = PlayerRank.NeedExp(2), Money = 10_000, GetMoney = 7000,
            EntryPoint = 24, MaxEntryPoint = 24, MaxCost = 23, MaxFriendNum = 18, LevelUpParams = [new(1, 2, 2)],
            GoldHorseShoe = 5, GetGoldHorseShoe = 5, FriendPoint = 1,
        },
    ];

    // The rivals of each race by step. The guided drags beat them at the same moment with every starting team and every helper.
    private static readonly Strength[][] Rivals =
    [
        [new(Stamina: 30, Countdown: 3), new(Stamina: 300, Countdown: 1), new(Stamina: 120, Countdown: 3)],
        [new(Stamina: 60, Countdown: 3), new(Stamina: 50, Countdown: 3), new(Stamina: 400, Countdown: 3)],
    ];

    public static IReadOnlyList<Job> Jobs { get; } =
    [
        new("tutorial", [.. MasterDataWork.Sources, "src/Studio/Tutorial", "src/Rules/RaceMaking"], Make),
    ];

    private static void Make(Results results)
    {
        (Season? made, IReadOnlyList<string> problems) = Season.Make(SeasonSources.Open());
        Season season = made ?? throw new InvalidDataException(string.Join('\n', problems));
        JsonElement[] rehearsals =
            [.. JsonDocument.Parse(season.Sources.Text("economy.json")).RootElement.GetProperty("tutorial").EnumerateArray()];
        SeasonRace[] races = [.. season.Races.Races.Where(race => race.Kind == RaceKind.Tutorial)];

        for (int i = 0; i < races.Length; i++)
        {
            NwDataUserHorse[] drops =
                [.. rehearsals[i].GetProperty("drops").EnumerateArray().Select((name, place) => Drop(season, name, i, place))];
            NwDataRaceResult result = Results[i];
            (result.AllHorses, result.GetHorses) = (drops, drops);

            Write("race_exec", Race(season, races[i], Rivals[i], drops));
            Write("race_run", new NwDataRaceRun(result.MaxEntryPoint - result.LevelUpParams[0].EntryPoint, 0, 0, 0));
            Write("race_result", result);
            Write("race_list", new NwDataRaceList { NormalRaceList = [RaceBoard.Show(races[i])] });
            Write("friend_race_progress", new NwDataRaceFriendList { NormalRaceList = [RaceBoard.Show(races[i])] });
            Write("race_helper_list", new NwDataHelperList
            {
                HelperList =
                    [.. rehearsals[i].GetProperty("helpers").EnumerateArray().Select((helper, place) => Helper(season, helper, place))],
            });

            void Write<T>(string command, T reply) => results.Write($"tutorial/{command}{i + 1}.json", Wire.Write(reply) + "\n");
        }
    }

    private static NwDataRaceAction Race(Season season, SeasonRace race, Strength[] rivals, NwDataUserHorse[] drops)
    {
        MasterHorseData leader = season.Tables.GetHorseData(Leader);
        NwDataRaceAction reply = new RaceMaker(season.Races).Make(
            race, race.Stages[0], leader, PrizeRates.Usual, new SeededRandom(Seed));
        foreach ((NwDataRaceStep step, Strength strength) in reply.Steps.Zip(rivals))
        {
            foreach (NwDataRaceParamater rival in step.Parameters)
            {
                rival.Stamina = rival.MaxStamina = strength.Stamina;
                rival.AttackCount = strength.Countdown;
                rival.DefensePoint = 0;
                rival.AtkSelect = default;
                rival.AtkPattern = [NormalAttack];
                rival.AtkPattern2 = [];
                rival.Treasures = [];
            }
        }

        // The last steps drop the capsules that the result opens.
        foreach ((NwDataRaceStep step, NwDataUserHorse drop) in reply.Steps.TakeLast(drops.Length).Zip(drops))
            step.Parameters[0].Treasures = [new(TreasureType.Horse, drop.Master.HorseCardId, 1, 0)];
        return reply;
    }

    /// <summary>The account copy holds a drop until the tutorial ends, so its id is one that the server never gives.</summary>
    private static NwDataUserHorse Drop(Season season, JsonElement name, int race, int place)
    {
        NwDataUserHorse horse = Horse(season, name, place);
        horse.HorseId = long.MaxValue - 10 * race - place;
        return horse;
    }

    private static NwDataUserHorse Horse(Season season, JsonElement name, int place) =>
        new(season.Tables.Horses.First(horse => horse.Name == name.GetString()), 1) { HorseId = place + 1 };

    private static NwDataUserData Helper(Season season, JsonElement helper, int place) => new()
    {
        Id = place + 1,
        UserId = place + 1,
        TeamId = 1,
        GetFriendPoint = Results[^1].FriendPoint,
        Rank = 10 + place * 7,
        Nickname = helper.GetProperty("name").GetString()!,
        LeaderHorse = Horse(season, helper.GetProperty("horse"), place),
    };

    private sealed record Strength(int Stamina, int Countdown);
}

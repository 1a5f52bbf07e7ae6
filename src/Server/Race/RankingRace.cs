namespace Rosette.Server;

/// <summary>What a player has gathered in a ranking race since it opened.</summary>
public sealed record RankingRecord(int RaceId, string Month)
{
    public long Points { get; set; }
    public int BestCombo { get; set; }
    public int BestScore { get; set; }

    /// <summary>Every month begins anew.</summary>
    public bool IsOf(SeasonRace race, DateTimeOffset day) => RaceId == race.Id && Month == MonthOf(day);

    public static string MonthOf(DateTimeOffset day) => day.ToString("yyyy-MM");
}

/// <summary>
/// Counts the points of a ranking race and hands out what they bring. The game adds these prizes to what the race itself
/// has paid, so they are given after the result is built.
/// </summary>
internal sealed class RankingRace(SeasonRace race, SeasonStage stage, RaceResultRequest request, Account player, World world)
{
    /// <summary>Turns that nobody needs; whoever is faster gets points for each that is left.</summary>
    private const int SlowestTurns = 40;

    private readonly RankingRules rules = world.Season.Economy.Ranking;

    // A ride that ends after the last midnight still belongs to the last day.
    private readonly DateTimeOffset day = OpenDays.Latest(race.Opens, world.Now);

    public NwDataRankingResult Count()
    {
        if (player.Ranking is not { } record || !record.IsOf(race, day))
            player.Ranking = record = new(race.Id, RankingRecord.MonthOf(day));

        record.BestCombo = Math.Max(record.BestCombo, request.ComboNum);
        var result = new NwDataRankingResult
        {
            ComboNumName = "Best turn",
            ComboNum = request.ComboNum,
            MaxComboNumName = "Your record",
            MaxComboNum = record.BestCombo,
            RankName = "Your place",
        };

        int points = race.Ranking switch
        {
            RankingKind.Point => CountPoints(result),
            RankingKind.Combo => CountCombos(result),
            _ => CountScore(result, record),
        };
        long before = record.Points;
        record.Points += points;
        result.ResultPointName = "Event points";
        result.ResultPoint = points;
        result.TotalPointName = "All points";
        result.TotalPoint = record.Points;
        result.Rank = result.RankingOrder = FindPlace(race, record.Points, day, world);

        // The race is won as soon as nobody can catch up by its last day.
        if (FindPlace(race, record.Points, OpenDays.End(race.Opens, day).AddDays(-1), world) == 1)
            player.RankingWins.Add(race.Ranking);

        result.Present = [.. rules.Rewards.Where(prize => prize.Points > before && prize.Points <= record.Points).Select(Give)];
        result.NextPrize = RankingNews.NextPrize(record.Points, world.Season);
        return result;
    }

    /// <summary>The place among the invented players, each of whom gains a fixed number of points a day.</summary>
    public static int FindPlace(SeasonRace race, long points, DateTimeOffset date, World world)
    {
        int day = date.Day % 10;
        return 1 + Enumerable.Range(1, world.Season.Economy.InventedPlayers.Length)
            .Count(id => new SeededRandom(id * race.Id).Range(100, 3000) * day > points);
    }

    private int CountPoints(NwDataRankingResult result)
    {
        result.EventTypeId = 1;
        int combos = request.ComboNum * rules.Point.ComboPercent;
        result.GetPointName = "Points";
        result.GetPoint = rules.Point.Class * Math.Max(1, stage.ClassId);
        result.RevisionValueName = "Stage";
        result.RevisionValue = world.Season.NameOf(stage);
        result.RevisionComboValueName = "Combos";
        result.RevisionComboValue = $"{combos}";
        return result.GetPoint * (100 + combos) / 100;
    }

    private int CountCombos(NwDataRankingResult result)
    {
        result.EventTypeId = 2;
        return rules.Combo.BestTurn * request.ComboNum + (int)(rules.Combo.Average * request.AverageCombo);
    }

    private int CountScore(NwDataRankingResult result, RankingRecord record)
    {
        result.EventTypeId = 3;
        result.TurnBonusName = "For turns left";
        result.TurnBonus = rules.Score.TurnsLeft * Math.Max(0, SlowestTurns - request.ClearTurnNum);
        result.AveComboBonusName = "For combos each turn";
        result.AveComboBonus = (int)(rules.Score.AverageCombo * request.AverageCombo);
        result.MaxComboBonusName = "For your best turn";
        result.MaxComboBonus = rules.Score.BestTurn * request.ComboNum;
        result.ActiveSkillBonusName = "For skills";
        result.ActiveSkillBonus = rules.Score.Skills * request.ActiveSkillCount;
        result.AllClearBonusName = "For clean boards";
        result.AllClearBonus = rules.Score.AllClears * request.AllClearCount;
        result.ScoreName = "Score";
        result.Score = result.TurnBonus + result.AveComboBonus + result.MaxComboBonus + result.ActiveSkillBonus + result.AllClearBonus;
        record.BestScore = Math.Max(record.BestScore, result.Score);
        result.MaxScoreName = "Your record";
        result.MaxScore = record.BestScore;
        return result.Score;
    }

    private NwDataRankingPresent Give(RankingRules.Prize prize)
    {
        var haul = new Haul();
        player.Receive(prize.Gives, race.Name, world, haul);
        int pieces = prize.Gives.Type == PresentItemType.Harness ? prize.Gives.Count : 0;
        NwDataRankingHarnessPresent[] harness = [.. Enumerable.Repeat(new NwDataRankingHarnessPresent(prize.Gives.Id), pieces)];
        return new()
        {
            TargetPoint = prize.Points,
            ItemType = prize.Gives.Type,
            ItemId = prize.Gives.Id,
            ItemValue = prize.Gives.Count,
            ItemName = prize.Gives.NameIn(world.Season.Tables),
            AllHorses = [.. haul.AllHorses],
            GetHorses = [.. haul.Horses],
            AllLeis = [.. haul.AllLeis],
            GetLeis = [.. haul.Leis],
            AllHarnesses = harness,
            GetHarnesses = harness,
        };
    }
}

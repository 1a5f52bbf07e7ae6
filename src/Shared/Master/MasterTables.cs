namespace Rosette.Shared;

/// <summary>
/// The catalogue of the game: cards, skills, Leis, harness and what belongs to them. A look-up of a horse, a Lei, a
/// harness or a bonus that has no row gives a placeholder, so that an old client can still show what it doesn't know.
/// </summary>
public sealed class MasterTables
{
    /// <summary>Stands for a comma in the texts of the tables, whose fields are separated by commas. It looks like one.</summary>
    public const char Comma = '\u201A';

    private Dictionary<int, MasterSkillData> skills = [];
    private Dictionary<int, MasterLSkillData> leaderSkills = [];
    private Dictionary<int, MasterLeiData> leis = [];
    private Dictionary<int, MasterHorseData> horses = [];
    private Dictionary<int, MasterHarnessData> harnesses = [];
    private Dictionary<int, MasterBreakthroughBonusData> breakthroughs = [];
    private Dictionary<int, MasterGachaAnimRateData> gachaAnimRates = [];

    public MasterTables() { }

    /// <summary>A catalogue of these skills alone, for races made by hand.</summary>
    public MasterTables(IEnumerable<MasterSkillData> skills) =>
        this.skills = skills.DistinctBy(skill => skill.Id).ToDictionary(skill => skill.Id);

    public IReadOnlyCollection<MasterSkillData> Skills => skills.Values;
    public IReadOnlyCollection<MasterLSkillData> LeaderSkills => leaderSkills.Values;
    public IReadOnlyCollection<MasterLeiData> Leis => leis.Values;
    public IReadOnlyCollection<MasterHorseData> Horses => horses.Values;
    public IReadOnlyCollection<MasterHarnessData> Harnesses => harnesses.Values;
    public IReadOnlyCollection<MasterBreakthroughBonusData> Breakthroughs => breakthroughs.Values;
    public IReadOnlyCollection<MasterGachaAnimRateData> GachaAnimRates => gachaAnimRates.Values;

    /// <summary>
    /// Replaces a table by the rows of a text. Horses are linked with their skills, so these come first. A text with a
    /// fault leaves the table as it was.
    /// </summary>
    /// <exception cref="FormatException">A row is not valid; the message quotes it.</exception>
    public void Load(AssetMasterType type, string text)
    {
        switch (type)
        {
            case AssetMasterType.Skill: skills = Rows(text, MasterRows.Skill, row => row.Id); break;
            case AssetMasterType.LederSkill: leaderSkills = Rows(text, MasterRows.LeaderSkill, row => row.Id); break;
            case AssetMasterType.Lei: leis = Rows(text, MasterRows.Lei, row => row.Id); break;
            case AssetMasterType.Horse: horses = Rows(text, row => MasterHorseRow.Read(row, this), row => row.HorseCardId); break;
            case AssetMasterType.Harness: harnesses = Rows(text, MasterRows.Harness, row => row.Id); break;
            case AssetMasterType.Breakthrough: breakthroughs = Rows(text, MasterRows.Breakthrough, row => row.Id); break;
            case AssetMasterType.GachaRaceAnim: gachaAnimRates = Rows(text, MasterRows.GachaAnimRate, row => row.Id); break;
        }
    }

    public MasterHorseData GetHorseData(int id) =>
        horses.GetValueOrDefault(id) ?? new() { HorseCardId = id, Name = $"Horse{id}" };

    public MasterLeiData GetLeiData(int id) =>
        leis.GetValueOrDefault(id) ?? new() { Id = id, Name = $"Lei{id}" };

    public MasterSkillData? GetSkillData(int id) => skills.GetValueOrDefault(id);

    public MasterLSkillData? GetLSkillData(int id) => leaderSkills.GetValueOrDefault(id);

    public MasterHarnessData? GetHarnessData(int id) =>
        id < 1 ? null : harnesses.GetValueOrDefault(id) ?? new() { Id = id, Name = $"harness {id}" };

    public MasterBreakthroughBonusData? GetBreakthroughBonusData(int id) =>
        id < 1 ? null : breakthroughs.GetValueOrDefault(id) ?? new() { Id = id };

    /// <summary>The stars of the last card on the first road of evolution.</summary>
    public int GetMaxRarity(MasterHorseData card)
    {
        // A road that leads back to itself ends where it has been before.
        var seen = new HashSet<int>();
        while (card.Evolutions[0].Exists && seen.Add(card.HorseCardId))
            card = GetHorseData(card.Evolutions[0].TargetId);

        return card.Rarity;
    }

    public bool IsAbleToNormalEvolution(MasterHorseData card) =>
        card.Evolutions[0].Exists && (GetMaxRarity(card) != card.Rarity || card.Rank > HorseRank.L);

    /// <summary>The packages that a horse may choose from: those of its card, or else those of its type.</summary>
    public List<MasterBreakthroughBonusData> GetBreakthroughBonusDatas(int horseCardId, int horseTypeId)
    {
        List<MasterBreakthroughBonusData> own = [.. Breakthroughs.Where(bonus => bonus.HorseCardIds.Contains(horseCardId))];
        return own.Count > 0 ? own : [.. Breakthroughs.Where(bonus => bonus.HorseTypeId == horseTypeId)];
    }

    /// <summary>Draws the staging of a race-style draw. <paramref name="random"/> gives a number from 0 to the total weight.</summary>
    public MasterGachaAnimRateData GetGachaAnimRateData(HorseRank rank, bool isRankPlus, Func<float, float> random)
    {
        List<MasterGachaAnimRateData> candidates = [.. GachaAnimRates.Where(row => row.Rate(rank, isRankPlus) > 0)];
        float rest = random(candidates.Sum(row => row.Rate(rank, isRankPlus)));

        foreach (MasterGachaAnimRateData row in candidates)
        {
            rest -= row.Rate(rank, isRankPlus);
            if (rest <= 0)
                return row;
        }

        return candidates[0];
    }

    private static Dictionary<int, T> Rows<T>(string text, Func<TableRow, T> read, Func<T, int> idOf)
    {
        var rows = new Dictionary<int, T>();
        foreach (string line in text.Split('\n').Skip(1))
        {
            var fields = new TableRow(line);
            if (fields.Count < 2)
                continue;

            try
            {
                T row = read(fields);
                rows.Add(idOf(row), row);
            }
            catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"A row of {typeof(T).Name} is not valid: {line}", fault);
            }
        }

        return rows;
    }
}

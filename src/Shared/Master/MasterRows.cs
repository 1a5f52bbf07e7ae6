/*
 * Builds the records of the master tables other than the horses, one method for each table.
 * MasterTables.Load hands the matching method to Rows, which calls it for each row and files the
 * result under its Id. A missing column or a bad number throws, and then the whole table is
 * refused.
 */
namespace Rosette.Shared;

/// <summary>Reads the rows of the master tables, column by column.</summary>
internal static class MasterRows
{
    public static MasterSkillData Skill(TableRow row)
    {
        var first = new SkillEffect(row.Int(3), row.Int(6), row.Floats(7, 7));
        // A row of more than 15 fields has a second effect and must reach column 22, the last of
        // its seven values.
        return new()
        {
            Id = row.Int(0),
            Name = row.Text(1),
            Description = row.Lines(2),
            UseTurn = row.Int(4),
            MaxLevel = row.Int(5),
            Effects = row.Count > 15 ? [first, new(row.Int(14), row.Int(15), row.Floats(16, 7))] : [first],
        };
    }

    public static MasterLSkillData LeaderSkill(TableRow row) => new()
    {
        Id = row.Int(0),
        Name = row.Text(1),
        Description = row.Lines(2),
        SkillPatternId = row.Int(3),
        Values = row.Ints(4, 8),
        DescriptionShort = row.Lines(12),
    };

    public static MasterLeiData Lei(TableRow row) => new()
    {
        Id = row.Int(0),
        Name = row.Text(1),
        Rarity = row.Int(2),
        ImageVersion = row.Int(3, since: 4, otherwise: 1),
        GetDescription = row.Count > 4 ? row.Text(4) : "",
    };

    public static MasterHarnessData Harness(TableRow row) => new()
    {
        Id = row.Int(0),
        Name = row.Text(1),
        Explain = row.Lines(2),
        Type = (HarnessType)row.Int(3),
        PatternId = row.Int(4),
        PatternParameters = row.Floats(5, 7),
        ImageVersion = row.Int(13),
    };

    public static MasterBreakthroughBonusData Breakthrough(TableRow row)
    {
        // Newer rows name a card in column 2, which moves the others.
        bool namesCard = row.Count > 8;
        // The type is followed by five values, so the older layout fills 8 fields and the newer
        // one 9.
        int column = namesCard ? 3 : 2;
        var type = (BreakthroughBonusParamType)row.Int(column);
        int[] values = row.Ints(column + 1, 5);

        // Only the value that matches the type is kept: type Stamina is 2 and takes values[1].
        // None or an unknown type gives 0.
        return new()
        {
            Id = row.Int(0),
            HorseTypeId = row.Int(1),
            HorseCardIds = namesCard && row.Text(2) != "" ? [row.Int(2)] : [],
            BonusType = type,
            BonusValue = type is >= BreakthroughBonusParamType.Speed and <= BreakthroughBonusParamType.MinDistance
                ? values[(int)type - 1]
                : 0,
        };
    }

    /// <summary>
    /// The rates are weights, not percentages: GetGachaAnimRateData draws against their sum and
    /// passes over rows whose weight for the rank is 0.
    /// </summary>
    public static MasterGachaAnimRateData GachaAnimRate(TableRow row) => new()
    {
        Id = row.Int(0),
        SceneNumbers = row.Ints(1, 5),
        RateTop = row.Float(6),
        RateSL = row.Float(7),
        RateL = row.Float(8),
        RateSS = row.Float(9),
        RateS = row.Float(10),
    };
}

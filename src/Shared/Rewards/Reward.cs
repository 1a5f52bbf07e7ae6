namespace Rosette.Shared;

/// <summary>Something that is won, given or bought, and how much of it. Currencies have no id.</summary>
public readonly record struct Reward(PresentItemType Type, int Id, int Count)
{
    /// <summary>The name of the thing itself; nothing for what is only counted.</summary>
    public string NameIn(MasterTables tables) => Type switch
    {
        PresentItemType.HorseCard => tables.GetHorseData(Id).Name,
        PresentItemType.Lei => tables.GetLeiData(Id).Name,
        PresentItemType.Harness => tables.GetHarnessData(Id)?.Name ?? "",
        _ => "",
    };

    /// <summary>The reward in words, as in "3,000 coins", "Clover Lei" or "Clover Lei × 3".</summary>
    public string Describe(MasterTables tables)
    {
        string? unit = Type switch
        {
            PresentItemType.GoldHorseShoe => "gold horse shoe",
            PresentItemType.SilverHorseShoe => "silver horse shoe",
            PresentItemType.PlatinumHorseShoe => "platinum horse shoe",
            PresentItemType.Money => "coin",
            PresentItemType.GachaTicket => "draw ticket",
            PresentItemType.RaceTicket => "race ticket",
            PresentItemType.Carrot => "carrot",
            _ => null,
        };
        return (unit, Count) switch
        {
            (null, 1) => NameIn(tables),
            (null, _) => $"{NameIn(tables)} × {Count:N0}",
            (_, 1) => $"1 {unit}",
            _ => $"{Count:N0} {unit}s",
        };
    }

    /// <summary>Reads what stands in the season's files: kind, name or id, count, as in "HorseCard Popcorn 1".</summary>
    public static Reward Parse(string text, MasterTables tables)
    {
        string[] words = text.Split(' ');
        var type = Enum.Parse<PresentItemType>(words[0]);
        string item = string.Join(' ', words[1..^1]);
        int id = type switch
        {
            PresentItemType.HorseCard => tables.Horses.First(horse => horse.Name == item).HorseCardId,
            PresentItemType.Lei => tables.Leis.First(lei => lei.Name == item).Id,
            PresentItemType.Harness => tables.Harnesses.First(harness => harness.Name == item).Id,
            _ => item == "" ? 0 : int.Parse(item),
        };
        return new(type, id, int.Parse(words[^1]));
    }
}

namespace Rosette.Client.Horses;

/// <summary>The values of a horse that can stand under its card.</summary>
public enum ParamType
{
    None,
    Level,
    Stamina,
    Speed,
    Recovery,
    Cost,
    Type,
    Sex,
    BestDistance,
    MinDistance,
    MaxDistance,
    Turf,
    Dirt,
    HeavyGroundAptitude,
    HorseCount,
    SellingPrice,
    HorsePoint,
}

/// <summary>The short lines that go with a horse's card.</summary>
public static class CardTexts
{
    private const string Formats = "common/horse/spriteParamFormat";

    public static string GetParamText(this NwDataUserHorse horse, ParamType type) => type switch
    {
        ParamType.Level => Format(horse.IsMaxLevelAndMaxExceedLevel() ? "maxLevel" : "level", horse.Level),
        ParamType.Stamina => Format("stamina", horse.Stamina),
        ParamType.Speed => Format("speed", horse.Speed),
        ParamType.Recovery => Format("recovery", horse.Recovery),
        ParamType.Cost => Format("cost", horse.Master.Cost),
        ParamType.Type => Pick("common/horse/typeName", (int)horse.Master.MainType - 1),
        ParamType.Sex => Pick("common/horse/sex", (int)horse.Master.Sex - 1),
        ParamType.BestDistance => Format("bestDistance", horse.Master.BestDistance),
        ParamType.MinDistance => Format("minDistance", horse.GetMinDistance()),
        ParamType.MaxDistance => Format("maxDistance", horse.GetMaxDistance()),
        ParamType.Turf => Pick($"{Formats}/turf", (int)horse.Master.TurfAptitude),
        ParamType.Dirt => Pick($"{Formats}/dirt", (int)horse.Master.DirtAptitude),
        ParamType.HeavyGroundAptitude => Pick($"{Formats}/heavyGroundAptitude", (int)horse.Master.HeavyGroundAptitude),
        ParamType.HorseCount => Format("count", horse.HorseCount),
        ParamType.SellingPrice => Format("sellingPrice", horse.GetSellCoin()),
        ParamType.HorsePoint => Format("horsePoint", horse.Master.HorsePoint),
        _ => "",
    };

    /// <summary>The text of a card where horses evolve: a level that is too low stands beside the one that the evolution takes.</summary>
    public static string GetEvolutionText(this NwDataUserHorse horse, ParamType type) =>
        type == ParamType.Level && horse.IsShortOfLevel()
            ? TextManager.Format($"{Formats}/levelOf", horse.Level, horse.Master.MaxLevel)
            : horse.GetParamText(type);

    /// <summary>The line on the board of a friend or helper: the level, and the value that the list is sorted by.</summary>
    public static string GetFriendBoardText(this NwDataUserHorse horse, ParamType type)
    {
        bool isShown = type is ParamType.Stamina or ParamType.Speed or ParamType.Recovery or ParamType.Cost or ParamType.Type;
        return $"{horse.GetParamText(ParamType.Level)}  {(isShown ? horse.GetParamText(type) : "")}";
    }

    private static string Format(string name, int value) => TextManager.Format($"{Formats}/{name}", value);

    private static string Pick(string list, int index) => TextManager.GetTexts(list).ElementAtOrDefault(index) ?? "";
}

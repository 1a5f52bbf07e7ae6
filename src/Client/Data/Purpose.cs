namespace Rosette.Client;

/// <summary>Says in a sentence or two what a prize is good for. Of a horse that races, it tells the character.</summary>
public static class Purpose
{
    /// <summary>Nothing for currencies.</summary>
    public static string Of(Reward prize)
    {
        MasterTables tables = MasterDataManager.Instance;
        return prize.Type switch
        {
            PresentItemType.HorseCard => Of(tables.GetHorseData(prize.Id)),
            PresentItemType.Lei => Of(tables.GetLeiData(prize.Id)),
            PresentItemType.Harness => Format(
                UserDataManager.GetHorseList().Any(static horse => horse.Harness.Any()) ? "harness" : "firstHarness",
                tables.GetHarnessData(prize.Id)?.Explain,
                Enhancement.CostPerHarness),
            PresentItemType.GachaTicket => Format("drawTicket"),
            PresentItemType.RaceTicket => Format("raceTicket"),
            PresentItemType.Carrot => Format("carrot"),
            _ => "",
        };
    }

    public static string Of(MasterHorseData card)
    {
        var horse = new NwDataUserHorse(card, 1);
        return card.MainType switch
        {
            HorseType.SkillUp => Format("skill", card.TypeParameter),
            HorseType.Plus => Format("plus", string.Join(", ", Gains(horse))),
            HorseType.Enhance => Format(
                "exp", horse.GetEnhanceExp(HorseElement.None), ElementName(card.Element), horse.GetEnhanceExp(card.Element)),
            _ => card.Character,
        };
    }

    /// <summary>Names the horses that need the Lei.</summary>
    public static string Of(MasterLeiData lei)
    {
        MasterHorseData[] wearers =
            [.. MasterDataManager.Instance.Horses.Where(horse => horse.Evolutions.Any(route => route.MaterialIds.Contains(lei.Id)))];
        IEnumerable<string> stars = wearers.Select(static horse => horse.Rarity).Distinct().Order()
            .Select(static count => Format("stars", count));
        HorseElement[] elements = [.. wearers.Select(static horse => horse.Element).Distinct()];
        string who = string.Join(Format("and"), stars);
        return Format("lei", elements is [var only] ? $"{who} {ElementName(only)}" : who);
    }

    private static IEnumerable<string> Gains(NwDataUserHorse horse)
    {
        (string Name, int Value)[] gains =
            [("speed", horse.SpeedPlus), ("stamina", horse.StaminaPlus), ("recovery", horse.RecoveryPlus)];
        return gains.Where(static gain => gain.Value > 0).Select(static gain =>
            Format("gain", TextManager.GetText($"common/horse/{gain.Name}"), gain.Value));
    }

    private static string ElementName(HorseElement element) =>
        TextManager.GetTexts("common/horse/elementName")[element - HorseElement.Fire];

    private static string Format(string key, params ReadOnlySpan<object?> values) => TextManager.Format($"common/purpose/{key}", values);
}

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
                IsFirstHarness(prize.Id) ? "firstHarness" : "harness",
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
            HorseType.Plus => Format("plus", Gains(horse.SpeedPlus, horse.StaminaPlus, horse.RecoveryPlus)),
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

    /// <summary>What its harness adds to a horse in every race. Nothing for harness that is good for something else.</summary>
    public static string OfHarness(NwDataUserHorse horse)
    {
        AccumulatedAdditionalParameters harness = horse.CreateAdditionalParameters();
        int speed = horse.GetRevisionSpeed(HorsePower.EveryRace);
        int stamina = horse.GetRevisionStamina(HorsePower.EveryRace);
        int recovery = horse.GetRevisionRecovery(HorsePower.EveryRace);
        string gains = Gains(
            harness.RaiseSpeed(speed) - speed, harness.RaiseStamina(stamina) - stamina, harness.RaiseRecovery(recovery) - recovery);
        return gains.Length == 0 ? "" : Format("harnessGains", gains);
    }

    /// <summary>Whether the player gets or has just got a first piece. A mission then pays as much as putting it on costs.</summary>
    private static bool IsFirstHarness(int harnessId) =>
        UserDataManager.GetHarnesses().All(stack => stack.HarnessId == harnessId && stack.HarnessCount == 1)
        && !UserDataManager.GetHorseList().Any(static horse => horse.Harness.Any());

    private static string Gains(int speed, int stamina, int recovery)
    {
        (string Name, int Value)[] gains = [("speed", speed), ("stamina", stamina), ("recovery", recovery)];
        return string.Join(", ", gains.Where(static gain => gain.Value > 0).Select(static gain =>
            Format("gain", TextManager.GetText($"common/horse/{gain.Name}"), gain.Value)));
    }

    private static string ElementName(HorseElement element) =>
        TextManager.GetTexts("common/horse/elementName")[element - HorseElement.Fire];

    private static string Format(string key, params ReadOnlySpan<object?> values) => TextManager.Format($"common/purpose/{key}", values);
}

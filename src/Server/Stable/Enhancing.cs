namespace Rosette.Server;

/// <summary>Horses learn from other horses, and put on harness.</summary>
public static class Enhancing
{
    /// <summary>Feeds the materials to a horse. The server names the cost and refuses a client that shows another.</summary>
    [Api("farm_horse_powerup")]
    public static Answer<NwDataHorseEnhance> Enhance(HorseEnhanceRequest request, Account player, World world)
    {
        if (player.Horses.Find(one => one.HorseId == request.BaseHorseId) is not { Master.CanRace: true } horse
            || Outfit(horse, request.HarnessIds, world.Season.Tables) is not { } outfit
            || Materials(request, horse, outfit, player) is not { } materials)
            return Refusal.InvalidRequest;

        var enhancement = new Enhancement(horse, materials, RaceCalendar.Events(world));
        if (world.Quote(enhancement.Cost) != request.UseMoney)
            return Refusal.InvalidRequest;
        if (player.Money < enhancement.Cost)
            return Refusal.ShortMoney;

        Economy economy = world.Season.Economy;
        EnhanceGrade grade = economy.Enhance.GradeOf(Percentile(world));
        horse.UpdateData(enhancement.Result(grade));
        horse.Harness = outfit;
        for (int skill = 0; skill < horse.SkillLevelList.Length; skill++)
        {
            if (Percentile(world) < enhancement.SkillUpPercent(skill, economy.SkillUpPercentByStars))
                horse.SkillLevelList[skill]++;
        }

        int points = materials.Horses.Sum(slot => economy.Enhance.BreakthroughPointsOf(slot.Horse.Master) * slot.Count);
        player.BreakthroughPoints += points;
        player.Money -= enhancement.Cost;
        player.Remove(materials.Horses);
        foreach (MasterHarnessData piece in materials.Harnesses)
            player.Harnesses.Take(piece.Id);

        player.Deeds.Count(Deed.Enhance, world.Now);
        player.Deeds.Count(Deed.Exceed, world.Now, enhancement.Exceeds);
        player.Deeds.Count(Deed.HarnessWorn, world.Now, materials.Harnesses.Count);
        return new NwDataHorseEnhance(
            player.Money, grade == EnhanceGrade.GreatSuccess, grade == EnhanceGrade.UltraSuccess, horse, points, player.BreakthroughPoints);
    }

    /// <summary>The harness that the horse is to wear; null if it can't. A piece comes off only for a new one.</summary>
    private static MasterHarnessData[]? Outfit(NwDataUserHorse horse, int[] ids, MasterTables tables)
    {
        int[] named = [.. ids.Where(static id => id != 0)];
        MasterHarnessData[] outfit = [.. named.Select(tables.GetHarnessData).OfType<MasterHarnessData>().DistinctBy(piece => piece.Type)];
        return outfit.Length == named.Length && outfit.Length >= horse.Harness.Count() && outfit.Length <= horse.Master.Rarity
            ? outfit
            : null;
    }

    /// <summary>The slots as the player has filled them; null unless they can spare all of it.</summary>
    private static SelectedMaterialItems? Materials(
        HorseEnhanceRequest request, NwDataUserHorse horse, MasterHarnessData[] outfit, Account player)
    {
        MasterHarnessData[] pieces = [.. outfit.Where(piece => !horse.ExistsSameIDHarness(piece))];
        if (request.MaterialHorseIds.Length + pieces.Length is 0 or > SelectedMaterialItems.Slots
            || request.MaterialHorseIds.Contains(horse.HorseId)
            || pieces.Any(piece => player.Harnesses.CountOf(piece.Id) < 1)
            || player.Spare(request.MaterialHorseIds, request.MaterialHorseCounts) is not { } fed)
            return null;

        var materials = new SelectedMaterialItems();
        foreach ((NwDataUserHorse material, int count) in fed)
            materials.Set(material, count);
        foreach (MasterHarnessData piece in pieces)
            materials.Set(piece, 1);
        return materials;
    }

    private static int Percentile(World world) => world.Luck.Next(100);
}

/// <summary>The odds of the better grades, and the breakthrough points for the horses that are fed.</summary>
public sealed record EnhanceRules(int GreatPercent, int SuperPercent, int[] BreakthroughPointsByStars)
{
    /// <param name="percentile">A random number from 0 to 99.</param>
    public EnhanceGrade GradeOf(int percentile) =>
        percentile < SuperPercent ? EnhanceGrade.UltraSuccess
        : percentile < SuperPercent + GreatPercent ? EnhanceGrade.GreatSuccess
        : EnhanceGrade.Success;

    public int BreakthroughPointsOf(MasterHorseData card) => card.CanRace ? BreakthroughPointsByStars[card.Rarity - 1] : 0;
}

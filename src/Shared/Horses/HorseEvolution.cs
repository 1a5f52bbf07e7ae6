namespace Rosette.Shared;

/// <summary>
/// What a horse becomes by an evolution or a reincarnation. It keeps its id, its exceeds, plus values, harness and package, and
/// the level of each skill that the new card has too. The server and the previews use the same.
/// </summary>
public static class HorseEvolution
{
    /// <summary>The type of an evolution without branches. It takes the first route; the types 1 to 3 name theirs.</summary>
    public const int Normal = -1;

    /// <summary>The route of an evolution type; one that leads nowhere for an unknown type.</summary>
    public static HorseRoute EvolutionOf(this MasterHorseData card, int type) =>
        card.Evolutions.ElementAtOrDefault(type == Normal ? 0 : type - 1) ?? HorseRoute.None;

    /// <summary>Whether the card's evolutions are ultimate ones: it has a second or a third.</summary>
    public static bool HasBranches(this MasterHorseData card) => card.Evolutions.Skip(1).Any(static route => route.Exists);

    /// <summary>Every branch costs what the first does.</summary>
    public static int GetEvolutionCoin(this NwDataUserHorse horse) => horse.Master.Evolutions[0].Money;

    /// <summary>A copy of the horse after an evolution. Only a branch that brings no star keeps the level.</summary>
    public static NwDataUserHorse Evolved(this NwDataUserHorse horse, int type, MasterTables tables)
    {
        MasterHorseData target = tables.GetHorseData(horse.Master.EvolutionOf(type).TargetId);
        return Grown(horse, target, level: type == Normal || target.Rarity > horse.Master.Rarity ? 1 : horse.Level);
    }

    /// <summary>A copy of the horse after a reincarnation, at level 1.</summary>
    public static NwDataUserHorse Reincarnated(this NwDataUserHorse horse, HorseRoute route, MasterTables tables) =>
        Grown(horse, tables.GetHorseData(route.TargetId), level: 1);

    private static NwDataUserHorse Grown(NwDataUserHorse horse, MasterHorseData target, int level)
    {
        NwDataUserHorse grown = horse.Clone();
        grown.Become(target);
        grown.SkillLevelList = [.. target.Skills.Select(SkillLevel)];
        grown.Level = Math.Min(level, grown.GetLevelCap());
        grown.Exp = 0;
        grown.NextExp = grown.GetNeedExp();
        grown.UpdateParams();
        return grown;

        int SkillLevel(MasterSkillData? skill, int index) =>
            skill == null ? -1 : skill.Id == horse.Master.Skills[index]?.Id ? horse.SkillLevelList[index] : 1;
    }
}

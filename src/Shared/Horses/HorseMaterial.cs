namespace Rosette.Shared;

/// <summary>What a horse is worth when it leaves the stable: to another horse, or to the buyer.</summary>
public static class HorseMaterial
{
    private static readonly int[] Exp = [150, 450, 2500, 10000, 30000, 50000, 100000, 150000];
    private static readonly int[] TeacherExp = [2500, 5000, 10000, 30000, 50000, 100000, 1000000, 5000000];
    private const int PlusExp = 500;

    /// <summary>The experience a horse gives to another of an element; its own element learns half as much again.</summary>
    public static int GetEnhanceExp(this NwDataUserHorse horse, HorseElement targetElement)
    {
        int stars = horse.Master.Rarity - 1;
        float exp = horse.Master.MainType switch
        {
            HorseType.Enhance => TeacherExp[stars],
            HorseType.Plus => PlusExp,
            _ => Exp[stars] + (Exp[stars] / 20f + 50) * (horse.Level - 1),
        };
        return (int)(horse.Master.Element == targetElement ? exp * 1.5f : exp);
    }

    /// <summary>A copy lifts the limit of a horse. Copies of the highest ranks need only be of the same family and element.</summary>
    public static bool IsExceedMaterialHorse(this NwDataUserHorse horse, NwDataUserHorse material)
    {
        if (horse.Master.Rank <= HorseRank.L)
            return material.HorseRarityGroupId == horse.HorseRarityGroupId;

        return material.Master.Rank > HorseRank.L
            && material.Master.Element == horse.Master.Element
            && material.HorseCardGroupId == horse.HorseCardGroupId;
    }

    /// <summary>
    /// Whether a horse gets anything from another. Below its level cap it learns from every one; then only a copy, a
    /// skill that it can still train, or plus values are of use.
    /// </summary>
    public static bool CanGainFrom(this NwDataUserHorse horse, NwDataUserHorse material) =>
        !horse.IsMaxLevelAndFillExceedLevel()
        || horse.CanExceedWith(material)
        || horse.SharesTrainableSkill(material)
        || (material.Master.IsSkillUpHorse && horse.TrainableSkills().Any())
        || horse.IsUsableInPlus(material);

    public static bool CanExceedWith(this NwDataUserHorse horse, NwDataUserHorse material) =>
        horse.IsExceedMaterialHorse(material) && !horse.IsMaxExceedCount();

    public static bool SharesTrainableSkill(this NwDataUserHorse horse, NwDataUserHorse material) =>
        horse.TrainableSkills().Any(material.Master.Skills.Contains);

    /// <summary>Level, skills and plus values are all as high as they can be without a further copy.</summary>
    public static bool IsFullyTrained(this NwDataUserHorse horse) =>
        horse.IsMaxLevelAndFillExceedLevel()
        && !horse.TrainableSkills().Any()
        && horse.IsPlusMaxSpeed() && horse.IsPlusMaxStamina() && horse.IsPlusMaxRecovery();

    /// <summary>Whether another horse has plus values of which this one can still take more.</summary>
    public static bool IsUsableInPlus(this NwDataUserHorse horse, NwDataUserHorse material) =>
        (material.SpeedPlus > 0 && !horse.IsPlusMaxSpeed())
        || (material.StaminaPlus > 0 && !horse.IsPlusMaxStamina())
        || (material.RecoveryPlus > 0 && !horse.IsPlusMaxRecovery());

    public static int GetSellCoin(this NwDataUserHorse horse)
    {
        bool trained = horse.SkillLevelList.Any(level => level >= 2);
        return (horse.Master.Cost + horse.Level) * 100 + horse.Master.Rarity * 500 + (trained ? 2000 : 0);
    }

    public static bool IsPlusMaxSpeed(this NwDataUserHorse horse) => horse.SpeedPlus >= horse.Master.SpeedPlusMax;

    public static bool IsPlusMaxStamina(this NwDataUserHorse horse) => horse.StaminaPlus >= horse.Master.StaminaPlusMax;

    public static bool IsPlusMaxRecovery(this NwDataUserHorse horse) => horse.RecoveryPlus >= horse.Master.RecoveryPlusMax;

    /// <summary>The skill can't be trained further; so it is for a horse that lacks it.</summary>
    public static bool IsMaxSkillLevel(this NwDataUserHorse horse, int index = 0) =>
        horse.Master.Skills[index] is not { } skill || horse.SkillLevelList[index] >= skill.MaxLevel;

    private static IEnumerable<MasterSkillData?> TrainableSkills(this NwDataUserHorse horse) =>
        horse.Master.Skills.Where((_, index) => !horse.IsMaxSkillLevel(index));
}

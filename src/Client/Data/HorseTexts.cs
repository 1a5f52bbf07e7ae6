namespace Rosette.Client;

/// <summary>Formats a horse's values for cards and windows.</summary>
public static class HorseTexts
{
    private static string None => TextManager.GetText("common/horse/noLevelString");

    public static string GetLevelString(this NwDataUserHorse horse) => Level(horse.Level, horse.GetLastLevel());

    public static string GetSkillLevelString(this NwDataUserHorse horse, int index = 0) =>
        horse.Master.Skills[index] is { } skill && horse.SkillLevelList[index] >= 1
            ? Level(horse.SkillLevelList[index], skill.MaxLevel)
            : None;

    /// <summary>Turns that the skill takes to charge in a race.</summary>
    public static string GetSkillTurnString(this NwDataUserHorse horse, int index = 0) =>
        horse.Master.Skills[index] is { } skill ? $"{skill.UseTurn - horse.SkillLevelList[index]}" : None;

    /// <summary>The skill's words. One that heals by the recovery of its horse also names the stamina which that makes.</summary>
    public static string DescribeFor(this MasterSkillData skill, int recovery)
    {
        SkillEffect? healing = skill.Effects.FirstOrDefault(
            static effect => MasterSkillParamManager.GetParamData(effect.PatternId)?.EffectType == SkillEffectType.AppnavRecovery);
        return healing == null
            ? skill.Description
            : TextManager.Format("common/horse/healing", skill.Description, (int)(healing.Value(1) / 100 * recovery));
    }

    /// <summary>The names of the horse's types, one a line.</summary>
    public static string GetTypeName(this NwDataUserHorse horse) => string.Join('\n', TypeNames(horse));

    /// <summary>The names of the horse's types and of its evolution branch.</summary>
    public static List<string> GetHorseTypeNames(this NwDataUserHorse horse)
    {
        List<string> names = TypeNames(horse);
        if (horse.GetEvolutionTypeName() is { Length: > 0 } branch)
            names.Add(branch);
        return names;
    }

    public static string GetEvolutionTypeName(this NwDataUserHorse horse) =>
        horse.Master.EvolutionType < 1 ? "" : TextManager.GetTexts("common/horse/evolutionTypeName")[horse.Master.EvolutionType - 1];

    /// <summary>The colour of the values that a campaign has raised.</summary>
    public static Color GetColor(this NwDataCampaignHorse campaign) =>
        campaign.IsForSomeRaces ? Colors.FavouredSomewhere : Colors.FavouredEverywhere;

    public static Color GetExtremeColor(this NwDataUserHorse horse) => horse.Master.EvolutionType switch
    {
        1 => new(45, 81, 255),
        2 => new(255, 204, 38),
        3 => new(255, 0, 0),
        _ => new(156, 156, 156),
    };

    /// <summary>
    /// The horse's speed without plus values and breakthrough bonuses. A campaign raises it and optionally colours it; <paramref
    /// name="defaultPower"/> leaves the raise out.
    /// </summary>
    public static string GetDisplaySpeed(this NwDataUserHorse horse, bool withColor, bool defaultPower) => Display(
        horse,
        horse.Speed,
        horse.GetRevisionSpeed() - horse.SpeedPlus - horse.GetBreakthroughBonus(BreakthroughBonusParamType.Speed),
        withColor,
        defaultPower);

    public static string GetDisplayStamina(this NwDataUserHorse horse, bool withColor, bool defaultPower) => Display(
        horse,
        horse.Stamina,
        horse.GetRevisionStamina() - horse.StaminaPlus - horse.GetBreakthroughBonus(BreakthroughBonusParamType.Stamina),
        withColor,
        defaultPower);

    public static string GetDisplayRecovery(this NwDataUserHorse horse, bool withColor, bool defaultPower) => Display(
        horse,
        horse.Recovery,
        horse.GetRevisionRecovery() - horse.RecoveryPlus - horse.GetBreakthroughBonus(BreakthroughBonusParamType.Recovery),
        withColor,
        defaultPower);

    private static string Display(NwDataUserHorse horse, int own, int revised, bool withColor, bool defaultPower)
    {
        if (horse.Master.Campaign is not { } campaign)
            return $"{own:N0}";

        string text = TextManager.Format("common/horse/revisionFormat", defaultPower ? own : revised);
        return withColor ? Colored(text, campaign.GetColor()) : text;
    }

    private static string Colored(string text, Color color) => $"[#{color.R:X2}{color.G:X2}{color.B:X2}]{text}[#FFFFFF]";

    private static List<string> TypeNames(NwDataUserHorse horse)
    {
        HorseType[] types = horse.Master.MainType == HorseType.None ? [] : [horse.Master.MainType, horse.Master.SubType];
        IReadOnlyList<string> names = TextManager.GetTexts("common/horse/typeName");
        return [.. types.Where(type => type != HorseType.None).Select(type => names[(int)type - 1])];
    }

    private static string Level(int level, int last) =>
        level < last ? $"{level}" : TextManager.GetText("common/horse/maxLevel");
}

namespace Rosette.Rules;

/// <summary>What combos are worth: points for the horses of their colour, stamina for hearts, a loss for poison.</summary>
internal static class AttackPoints
{
    /// <summary>A horse's sub element gets this share of the points.</summary>
    private const float SubShare = 0.3f;

    /// <summary>A combo of this many blocks hits all rivals.</summary>
    private const int AllAttackBlocks = 6;

    // Poison takes a share of the maximum stamina: so much for three blocks, and so much more for each further one.
    private const float PoisonShare = 0.2f;
    private const float PoisonSharePerBlock = 0.05f;

    /// <summary>Books one combo. Returns who got points from it.</summary>
    public static IReadOnlyList<RaceTeamData> AddCombo(Race race, PieceColor color, int blocks)
    {
        PuzzleTeamManager team = race.Team;
        switch (color)
        {
            case >= PieceColor.Red and <= PieceColor.Brown:
                return AddPoint(race, (HorseElement)color, blocks);

            case PieceColor.Pink:
                int recovery = team.Horses.Where(horse => !horse.IsBind).Sum(horse => horse.GetRecovery());
                team.Stamina.GatherRecovery((int)(recovery * PuzzleConfig.GetMultiAdjust(blocks)));
                break;

            case PieceColor.Poison:
                float share = Math.Max(0, blocks - 3) * PoisonSharePerBlock + PoisonShare;
                float rate = race.Leaders.Active.Aggregate(1f, (left, skill) => left - skill.ReducePoisonPercent / 100f);
                team.Stamina.GatherPoison((int)(-team.Stamina.Max * (share * rate)));
                break;
        }

        return [];
    }

    /// <summary>Multiplies the points of all horses, and what the hearts have gathered.</summary>
    public static void MulPoint(Race race, float factor)
    {
        foreach (PuzzlePlayerHorse horse in race.Team.Horses)
        {
            horse.Attack.MulPoint(factor);
            horse.SubAttack.MulPoint(factor);
        }

        int recovery = race.Team.Stamina.Recovery;
        race.Team.Stamina.GatherRecovery((int)(recovery * factor - recovery));
    }

    /// <summary>The special block is worth one plain combo to every free horse, and one of hearts.</summary>
    public static void SpecialAttack(Race race)
    {
        foreach (PuzzlePlayerHorse horse in race.Team.Horses.Where(horse => !horse.IsBind))
            horse.Attack.AddPoint(GetPoints(race, horse, worth: 1, share: 1));

        race.Team.Stamina.GatherRecovery(race.Team.RecoveryPoint);
    }

    private static List<RaceTeamData> AddPoint(Race race, HorseElement element, int blocks)
    {
        float worth = PuzzleConfig.GetMultiAdjust(blocks) * race.Skills.Product(skill => skill.ComboWorth);
        List<RaceTeamData> receivers = [];
        foreach (PuzzlePlayerHorse horse in race.Team.Horses)
        {
            if (horse.IsBind || !horse.HasElement(element))
                continue;

            bool isMain = horse.Element == element;
            if (isMain)
            {
                horse.Attack.AddPoint(GetPoints(race, horse, worth, share: 1));
                receivers.Add(new(horse.Index, IsSub: false));
            }

            if (horse.SubElement == element)
            {
                horse.SubAttack.AddPoint(GetPoints(race, horse, worth, SubShare));
                receivers.Add(new(horse.Index, IsSub: true));
            }

            if (blocks >= AllAttackBlocks)
                (isMain ? horse.Attack : horse.SubAttack).HitsAll = true;
        }

        return receivers;
    }

    private static int GetPoints(Race race, PuzzlePlayerHorse horse, float worth, float share)
    {
        int speed = horse.GetRevisionSpeedForRace();
        float leaders = horse.GetSpeedRateByLeaderSkill(onlyActive: true);
        float skills = GetSkillAdditional(race, horse) * worth;
        float weaken = race.Skills.Sum(skill => skill.GetWeaken(horse));

        return Math.Max(0, (int)(leaders * speed * share * skills) - (int)(speed * weaken * share));
    }

    /// <summary>The factor of the running enhances. What leaders add to the all-clear bonus counts beside any of them.</summary>
    private static float GetSkillAdditional(Race race, PuzzlePlayerHorse horse)
    {
        if (!race.Skills.Any(skill => skill.Category is SkillCategory.Enhance or SkillCategory.AllClearEnhance))
            return 1;

        float bonus = race.Skills.Sum(skill => skill.GetAllClearPercent(horse)) + race.Leaders.Sum(skill => skill.AllClearPercent);
        return race.Skills.Product(skill => skill.GetSpeedRate(horse)) + bonus / 100;
    }
}

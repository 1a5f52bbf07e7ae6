/*
 * Turns the running skills of a race into icon descriptions for the team or for one rival. OfTeam
 * and OfEnemy choose the skills by side and send them through CreateConditions, which starts from
 * a blank with category, turns and description. Effects that may need several icons are spread out
 * there; the rest go to OneIcon, which gives one icon or none. Nothing is stored or changed, so
 * the icons have to be asked for again when the running skills change.
 */
using static Rosette.Shared.SkillEffectType;
using Picture = Rosette.Rules.SkillIconType;

namespace Rosette.Rules;

/// <summary>The icons of the running skills: where they stand, and what each pattern shows.</summary>
internal static class SkillIcons
{
    /// <summary>Hearts, as skills number the blocks.</summary>
    private const int Hearts = 6;

    /// <summary>
    /// Goes by the side on which a skill works, not by who used it: an effect that a rival has laid
    /// on the team shows here too. The icons keep the order of the running skills.
    /// </summary>
    public static PuzzleSkillIconCondition[] OfTeam(Race race) =>
        [.. race.Skills.Running.Where(skill => skill.Side == SkillTargetType.Player).SelectMany(CreateConditions)];

    /// <summary>
    /// Besides the side, Covers decides, so that a skill aimed at some of the rivals shows with
    /// those alone.
    /// </summary>
    public static PuzzleSkillIconCondition[] OfEnemy(Race race, RaceHorseParam enemy)
    {
        // A fallen rival shows no icons, not even that of a bind with turns left.
        if (enemy.IsDie)
            return [];

        // This query is lazy; it runs when one of the two results below spreads it into an array.
        IEnumerable<PuzzleSkillIconCondition> icons =
            race.Skills.Running.Where(skill => skill.Side == SkillTargetType.Enemy && skill.Covers(enemy)).SelectMany(CreateConditions);
        // The bind icon is built from the rival's own IsBind and BindTurn rather than from a
        // running skill. It therefore has no description, and it stands last.
        return enemy.IsBind ? [.. icons, new(SkillCategory.BindEnemy, Picture.Thunder) { Turn = enemy.BindTurn }] : [.. icons];
    }

    /// <summary>
    /// Gives none, one or several icons for a skill. An effect belongs here and not in OneIcon when
    /// its values name several blocks or types, or when it needs two separate icons.
    /// </summary>
    private static IEnumerable<PuzzleSkillIconCondition> CreateConditions(PuzzleSkillParam skill)
    {
        // The common part that the icons below copy by "with". A turn of -1 marks a skill that
        // doesn't count down, such as an unlimited exchange, whose Turn would mean nothing to the
        // player.
        var blank = new PuzzleSkillIconCondition(skill.Category)
        {
            Turn = skill.CountsDown == SkillMoment.Never ? -1 : skill.Turn,
            Description = skill.Skill.Description,
        };

        // The "when" guards matter: a PlayerSpeedUp for another target, or a BlockRouteNavi with a
        // ComboWorth of 1 or more, falls through to OneIcon. AddRate reads values 1 and 3 because
        // 2 and 4 hold the rates. With blocks 2 and -1 there, it shows a single icon, for block 2.
        return skill.Pattern.EffectType switch
        {
            PlayerSpeedUp when skill.Pattern.Target == SkillTarget.Element =>
                Set(1, 2, 3, 4, 5).Select(block => blank with { Element = Color(block), Arrow = ArrowType.Up }),
            PlayerSpeedUp when skill.Pattern.Target == SkillTarget.HorseType =>
                Set(1, 2, 3, 4, 5).Select(type => blank with { HorseType = (HorseType)type, Arrow = ArrowType.Up }),
            SetOnOff => Set(1, 2, 3).Select(block => blank with { Element = Color(block), IsCrossed = true }),
            AddRate => Set(1, 3).Select(block => blank with { Element = Color(block) }),
            BlockRouteNavi when skill.ComboWorth < 1 =>
                [blank with { Icon = Picture.Power, Arrow = ArrowType.Down }, blank with { Icon = Picture.PuzzleNavi }],
            _ => OneIcon(skill, blank) is { } icon ? [icon] : [],
        };

        // Reads the values at these positions and drops the negative ones, which stand for "none";
        // 0 is kept. Values 1, 3, -1, -1, -1 give 1 and 3, hence two icons.
        IEnumerable<int> Set(params int[] numbers) =>
            numbers.Select(skill.Effect.Value).Where(value => value >= 0).Select(value => (int)value);
    }

    /// <summary>
    /// Finds the icon of a skill that needs at most one, or null if its effect has none;
    /// CreateConditions turns null into an empty list.
    /// </summary>
    private static PuzzleSkillIconCondition? OneIcon(PuzzleSkillParam skill, PuzzleSkillIconCondition blank)
    {
        // Value 1 is read in three ways before the effect is known: as a count, a block and a
        // horse type. Each row below uses the reading that suits it. Color must therefore accept
        // numbers that aren't blocks, such as the 120 of a maximum stamina of 120 percent.
        float value = skill.Effect.Value(1);
        int count = (int)value;
        PieceColor element = Color(count);
        var type = (HorseType)count;

        // The first matching row wins, so order counts. MultiAttack and EnemyDefenceDown stand
        // before the rows for whole types: an EnemyDefenceDown of type Attack shows ShieldBrake,
        // not Attack. A row for an effect placed further down isn't reached by skills of the
        // attack and recovery types. BarrierByConstant and SkillInvalidateByCount take their count
        // from the skill's Parameters, not from value 1.
        return (skill.Pattern.Type, skill.Pattern.EffectType) switch
        {
            // Attacks and heals.
            (_, MultiAttack) => Two(Picture.Power, Picture.Power, IconCustomizer.MultiAttack),
            (_, EnemyDefenceDown) => One(Picture.ShieldBrake),
            (SkillType.Attack or SkillType.EnemyAttack, _) => One(Picture.Attack),
            (SkillType.Recovery or SkillType.EnemyRecovery, _) => One(Picture.Light),
            (_, ConvertAll) => One(Picture.All),
            (_, ChangePlayerNormalAttackElementToNone) => One(Picture.Light),
            (_, ForcedDeath) => One(Picture.Skull),

            // Strength.
            (_, PlayerSpeedUp) when skill.Pattern.Target == SkillTarget.All => One(Picture.Power, ArrowType.Up),
            (_, PlayerSpeedUpForAllClearEnhance) => One(Picture.PowerUpWithSpecialBlock),
            (_, SpeedUpAndReduceBlockDraggableSeconds) => One(Picture.DownAndPowerUpOnClock),
            (_, PlayerSpeedDown) => One(Picture.HorseDown),
            (_, EnemySpeedDown) => One(Picture.Power, ArrowType.Down),
            (_, EnemySpeedUpIfExistsHorseTypeInPlayer) =>
                Arranged(Picture.Power, IconCustomizer.MarkToBottomRight) with { HorseType = type },
            (_, EnemySpeedUpIfExistsHorseElementInPlayer) =>
                Arranged(Picture.Power, IconCustomizer.MarkToBottomRight) with { Element = element },
            (_, EnemyEnhance) => One(Picture.Power, ArrowType.Up),
            (_, ConfuseEnemy) => One(Picture.Question),
            (_, AddTurn) => One(Picture.Clock),

            // Defences.
            (_, EnemyAttackInvalid) => blank with { Element = element, IsCrossed = true },
            (_, BarrierByConstant) => One(Picture.Barrier) with { Count = skill.Parameters[0] },
            (_, ReduceDamageNextTurn) =>
                Arranged(Picture.Barrier, skill is ComboShieldSkill { IsAsleep: true } ? IconCustomizer.GrayOut : IconCustomizer.None),
            (_, RebirthPlayer) => One(Picture.Angel),
            (_, BindInvalidate) => One(Picture.Bind) with { IsCrossed = true },
            (_, EnemyUnitDefenceUp or EnemyConstantDefenceUp) => One(Picture.Shield, ArrowType.Up),
            (_, EnemyDamageReduceByElement) => One(Picture.Shield) with { Element = element },
            (_, EnemyDamageReduceByHorseType) => One(Picture.Shield) with { HorseType = type },
            (_, ElementAbsorb) => One(Picture.Light) with { Element = element },
            (_, ComboOverAbsorb) => One(Picture.Light, ArrowType.Up) with { Count = count },
            (_, ComboAbsorb or ComboAttackInvalidate) => One(Picture.Light, ArrowType.Down) with { Count = count },
            (_, SkillDebuffInvalidate or AvoidAttack) => One(Picture.Shield),
            (_, Invincible) => Two(Picture.Shield, Picture.Light, IconCustomizer.DuplicateBaseIcon),
            (_, EnemyCounterByAttack) => Two(Picture.Shield, Picture.Power, IconCustomizer.Counter),
            (_, EnemyCounterBySkill) => Two(Picture.Shield, Picture.Skill, IconCustomizer.Counter),
            (_, Zombie) => One(Picture.Zombie),
            (_, ElementDamageReverse) => One(Picture.ElementReverse),
            (_, ElementDamageRateIgnore) => One(Picture.ElementInvalidate),
            (_, CutOverDamage) => One(Picture.FiveElements),

            // The team.
            (_, ChangeElement) => Arranged(Picture.All, IconCustomizer.ChangeTypeAndElement) with { Element = element },
            (_, ChangeType) => Arranged(Picture.All, IconCustomizer.ChangeTypeAndElement) with { HorseType = type },
            (_, ChangeMaxStamina) => blank with { Element = Color(Hearts), Arrow = UpAbove(100) },
            (_, StaminaMaxPercentUp or StaminaMaxUp) => blank with { Element = Color(Hearts), Arrow = ArrowType.Up },
            (_, ExchangeSpeedAndRecovery or ExchangeSpeedAndRecoveryNoLimit) => One(Picture.PowerRecoveryExchange),
            (_, ChangePlayerHorsePosition) => One(Picture.Light),
            (_, LeaderSkillInvalidate) => One(Picture.Power) with { IsCrossed = true },
            (_, SkillInvokeInvalidate) => One(Picture.Skill) with { IsCrossed = true },
            (_, SkillInvalidateByCount) => Arranged(Picture.Skill, IconCustomizer.CountToBottomRight) with { Count = skill.Parameters[0] },

            // The board.
            (_, SetBlockDraggableSeconds) => One(Picture.Clock, UpAbove(PuzzleConfig.PuzzleDragIntervalTime)),
            (_, BlockRouteNavi) => One(Picture.PuzzleNavi),
            (_, BlockInterference or BlockLock) => One(Picture.BlockInterference),
            (_, ChangeBlockEffectOnly) => One(Picture.FiveElements),
            (_, PoisonBlockForceRecovery) => One(Picture.HeartAndUpOnDark),
            _ => null,
        };

        // Keeps the category, turns and description of the blank; rows add element, type, count or
        // cross to the result.
        PuzzleSkillIconCondition One(Picture picture, ArrowType arrow = ArrowType.None) => blank with { Icon = picture, Arrow = arrow };

        // Goes through One without an arrow, so an arranged icon has none.
        PuzzleSkillIconCondition Arranged(Picture picture, IconCustomizer customizer) => One(picture) with { Customizer = customizer };

        // The customizer tells how the two pictures are combined into this one icon, unlike the
        // two icons of a weak BlockRouteNavi.
        PuzzleSkillIconCondition Two(Picture first, Picture second, IconCustomizer customizer) =>
            Arranged(first, customizer) with { SecondIcon = second };

        // Compares value 1 with what holds without the skill. For the maximum stamina, 150 against
        // 100 points up and 80 points down; an equal value also gives down.
        ArrowType UpAbove(float usual) => value > usual ? ArrowType.Up : ArrowType.Down;
    }

    /// <summary>
    /// Skills number blocks in their own way, so the number goes through the conversion instead of
    /// being cast to PieceColor.
    /// </summary>
    private static PieceColor Color(int block) => PuzzleConfig.ConvertUnuseBlockToPieceColor(block);
}

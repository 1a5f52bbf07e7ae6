namespace Rosette.Rules;

/// <summary>The horses of up to five elements or types gather so many percent more points.</summary>
internal sealed class SpeedUpSkill : PuzzleSkillParam
{
    private const int MostKinds = 5;

    private float Percent => Value(6);

    public override float GetSpeedRate(PuzzlePlayerHorse horse)
    {
        for (int number = 1; number <= MostKinds; number++)
        {
            int kind = (int)Value(number);
            if (Pattern.Target == SkillTarget.Element ? horse.HasElement((HorseElement)kind) : horse.HasType((HorseType)kind))
                return (Percent + 100) / 100;
        }

        return 1;
    }
}

/// <summary>All horses gather more points, and the drag gets shorter.</summary>
internal sealed class HastySpeedUpSkill : PuzzleSkillParam
{
    private float Percent => Value(2);

    public override float AddedDragSeconds => -Value(1);

    public override float GetSpeedRate(PuzzlePlayerHorse horse) => (Percent + 100) / 100;
}

/// <summary>The bonus for a cleared board. It runs beside another enhance and adds to its factor.</summary>
internal sealed class AllClearEnhanceSkill : PuzzleSkillParam
{
    public override float GetAllClearPercent(PuzzlePlayerHorse horse) => Value(6);
}

/// <summary>The attack of a turn may be dealt several times.</summary>
internal sealed class MultiAttackSkill : PuzzleSkillParam
{
    private float Percent => Value(1);
    private int Passes => (int)Value(2);

    public override int? DrawAttackCount() => Race.Random.Skills.Range(0f, 100f) < Percent ? Passes : null;
}

/// <summary>Every attack hits all rivals.</summary>
internal sealed class ConvertAllSkill : PuzzleSkillParam
{
    public override bool HelpsNow => Race.Enemies.Standing.Skip(1).Any();

    public override bool IsAllAttack => true;
}

/// <summary>Elements neither help nor hinder the attack with the combos' points.</summary>
internal sealed class IgnoreElementSkill : PuzzleSkillParam
{
    public override bool IgnoresElement => true;
}

namespace Rosette.Rules;

/// <summary>Ends the player's skills that strengthen the team.</summary>
internal sealed class EndPlayerBuffsSkill : InstantSkill
{
    public override void Act() => Race.Skills.Close(skill => skill is { Enemy: null, IsBuff: true });
}

/// <summary>Ends the player's skills that weaken the rivals.</summary>
internal sealed class EndDebuffsSkill : InstantSkill
{
    public override void Act() => Race.Skills.Close(skill => skill.IsDebuff);
}

/// <summary>Ends what weakens or delays the rivals, and keeps it off while it runs.</summary>
internal sealed class DebuffShieldSkill : PuzzleSkillParam
{
    public override bool InvalidatesDebuffs => true;

    public override void Started() => Act();

    public override void Act()
    {
        Race.Skills.Close(skill => skill.IsDebuff);
        foreach (RaceHorseParam enemy in Race.Enemies.Standing)
            enemy.InvalidateAddAttackCount();
    }
}

/// <summary>The next few skills of the horses are spent for nothing.</summary>
internal sealed class SwallowSkillsSkill : PuzzleSkillParam
{
    private int left;

    public override bool InvalidatesDebuffs => true;

    public override int[] Parameters
    {
        get => [left];
        set => left = value[0];
    }

    public override void Started() => left = (int)Value(1);

    public override bool SwallowSkill()
    {
        if (left < 1)
            return false;

        if (--left == 0)
            Race.Skills.Close(this);

        return true;
    }
}

/// <summary>Ends every running skill of both sides.</summary>
internal sealed class EndAllSkillsSkill : InstantSkill
{
    public override void Act() => Race.Skills.Close(_ => true);
}

namespace Rosette.Rules;

/// <summary>Raises the maximum stamina by fixed points, and heals as many.</summary>
internal sealed class StaminaMaxUpSkill : PuzzleSkillParam
{
    private int Points => (int)Value(1);

    public override int RaiseMaxStamina(int max) => max + Points;

    public override void Started()
    {
        Race.Team.UpdateMaxStaminaBySkill();
        Race.Team.SkillRecovery(Points);
    }

    public override void Ended() => Race.Team.UpdateMaxStaminaBySkill();
}

/// <summary>Raises the maximum stamina by so many percent, and heals what that adds.</summary>
internal sealed class StaminaMaxPercentUpSkill : PuzzleSkillParam
{
    private float Factor => Math.Max(1, ((int)Value(1) + 100) / 100f);

    public override int RaiseMaxStamina(int max) => (int)(max * Factor);

    public override void Started()
    {
        Race.Team.UpdateMaxStaminaBySkill();
        int max = Race.Team.Stamina.Max;
        Race.Team.SkillRecovery(max - (int)(max / Factor));
    }

    public override void Ended() => Race.Team.UpdateMaxStaminaBySkill();
}

/// <summary>A team that is beaten while it runs rises again. Starting it uses up the race's one revival, needed or not.</summary>
internal sealed class RebirthPlayerSkill : PuzzleSkillParam
{
    private int Percent => (int)Value(1);

    public override SkillNoUsePattern NoUsePattern =>
        Race.Skills.IsEnableRebirthPlayer ? SkillNoUsePattern.Use : SkillNoUsePattern.AlreadyUsed;

    public override void Started()
    {
        Race.Skills.IsEnableRebirthPlayer = false;
        foreach (PuzzlePlayerHorse horse in Race.Team.Horses)
        {
            for (int skill = 0; skill < PuzzlePlayerHorse.SkillCount; skill++)
            {
                if (SkillUse.EffectsOf(Race, horse, skill).Any(effect => effect is RebirthPlayerSkill))
                    horse.SetAlreadyUsedSkill(skill);
            }
        }
    }

    public override void Revive()
    {
        Race.Skills.Close(this);
        Race.Team.SkillRecovery((int)(Percent / 100f * Race.Team.Stamina.Max));
    }
}

/// <summary>No horse can be bound.</summary>
internal sealed class BindInvalidateSkill : PuzzleSkillParam
{
    public override bool InvalidatesBinds => true;
}

/// <summary>Bound horses are free so many turns sooner.</summary>
internal sealed class ReduceBindSkill : InstantSkill
{
    public override bool HelpsNow => Race.Team.Horses.Any(horse => horse.IsBind);

    public override void Act()
    {
        foreach (PuzzlePlayerHorse horse in Race.Team.Horses)
            Race.Team.SetBind(horse, -(int)Value(1));
    }
}

/// <summary>The skills of the other horses are ready so many turns sooner.</summary>
internal sealed class ReduceSkillTurnSkill : InstantSkill
{
    public override bool HelpsNow => Others.Any(horse => horse.GetSkillTurn(0) > 0 || horse.GetSkillTurn(1) > 0);

    private IEnumerable<PuzzlePlayerHorse> Others => Race.Team.Horses.Where(horse => horse != Horse);

    public override void Act()
    {
        foreach (PuzzlePlayerHorse horse in Others)
            horse.AddSkillTurns(-(int)Value(1));
    }
}

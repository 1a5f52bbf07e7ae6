namespace Rosette.Rules;

/// <summary>All horses take one element. Leader skills go by it, so the maximum stamina may change.</summary>
internal sealed class ChangeElementSkill : PuzzleSkillParam
{
    public override HorseElement? TeamElement => (HorseElement)(int)Value(1) is > HorseElement.None and var element ? element : null;

    public override void Started() => Race.Team.UpdateMaxStamina();

    public override void Ended() => Race.Team.UpdateMaxStamina();
}

/// <summary>All horses take one main type. Leader skills go by it, so the maximum stamina may change.</summary>
internal sealed class ChangeTypeSkill : PuzzleSkillParam
{
    public override HorseType? TeamType => (HorseType)(int)Value(1) is not HorseType.None and var type ? type : null;

    public override void Started() => Race.Team.UpdateMaxStamina();

    public override void Ended() => Race.Team.UpdateMaxStamina();
}

/// <summary>The maximum stamina becomes so many percent of itself. Nothing is healed.</summary>
internal sealed class ChangeMaxStaminaSkill : PuzzleSkillParam
{
    public override float MaxStaminaRate => Value(1) / 100;

    public override void Started() => Race.Team.UpdateMaxStaminaBySkill();

    public override void Ended() => Race.Team.UpdateMaxStaminaBySkill();
}

/// <summary>The horses that are of one type when it starts exchange their speed and their recovery.</summary>
internal class ExchangeParameterSkill : PuzzleSkillParam
{
    protected HorseType Type => (HorseType)(int)Value(1);

    public override void Started()
    {
        foreach (PuzzlePlayerHorse horse in Race.Team.Horses)
            horse.IsParameterExchanged = horse.HasType(Type);
    }

    public override void Ended()
    {
        foreach (PuzzlePlayerHorse horse in Race.Team.Horses)
            horse.IsParameterExchanged = false;
    }
}

/// <summary>An exchange that lasts until it is used again.</summary>
internal sealed class UnlimitedExchangeSkill : ExchangeParameterSkill
{
    public override bool IsDurationSkill => true;
    public override SkillMoment CountsDown => SkillMoment.Never;
    public override SkillNoUsePattern NoUsePattern => Race.Skills.Any(SwitchesOff) ? SkillNoUsePattern.Use : UnlessRunning(Category);

    public override bool SwitchesOff(PuzzleSkillParam running) => running is UnlimitedExchangeSkill other && other.Type == Type;
}

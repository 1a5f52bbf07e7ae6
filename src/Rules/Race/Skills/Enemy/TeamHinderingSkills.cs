namespace Rosette.Rules;

/// <summary>The leader changes places with another horse until the skill ends.</summary>
internal sealed class ChangeHorsePositionSkill : PuzzleSkillParam
{
    public override void Started() => Race.Team.ChangePlayerHorsePosition();

    public override void Ended() => Race.Team.ReturnChangePlayerHorsePosition();
}

/// <summary>Switches all leader skills off.</summary>
internal sealed class LeaderSkillInvalidateSkill : PuzzleSkillParam
{
    public override bool InvalidatesLeaderSkills => true;

    public override void Started() => Race.Team.Stamina.Settle();

    public override void Ended() => Race.Team.Stamina.Settle();
}

/// <summary>The horses of up to six families lose a share of their speed from every combo.</summary>
internal sealed class WeakenSkill : PuzzleSkillParam
{
    private IEnumerable<int> Families => Effect.Values.Take(6).Select(group => (int)group).Where(group => group > 0);
    private float Percent => Value(7);

    public override float GetWeaken(PuzzlePlayerHorse horse) => Families.Contains(horse.Data.HorseCardGroupId) ? Percent / 100 : 0;
}

/// <summary>The skills of all horses take so many turns longer. Harness may take turns off, or spare a horse.</summary>
internal sealed class DelaySkillsSkill : InstantSkill
{
    public override void Act()
    {
        int turns = Math.Max(0, (int)Value(1) - Race.Team.Abilities.GetPreventableCountForAddTurn());
        Race.Team.AddSkillTurns(turns, () => Race.Random.Enemies.Range(0f, 100f));
    }
}

/// <summary>The skills of the horses of one element take so many turns longer.</summary>
internal sealed class DelaySkillsOfElementSkill : InstantSkill
{
    public override void Act() => Race.Team.SkillExtendIfExistsHorseElementInPlayer((HorseElement)(int)Value(1), turns: (int)Value(2));
}

namespace Rosette.Rules;

/// <summary>Rivals give back a share of the damage that they have taken in a turn.</summary>
internal sealed class CounterByAttackSkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override bool IsEnemyCounterByAttack(RaceHorseParam enemy) => Covers(enemy);

    public override void AtEnemyTurnStart()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.Standing.Where(enemy => Covers(enemy) && enemy.CounterDamage > 0))
        {
            new EnemyAttack(Math.Max(1, (int)MathF.Ceiling(enemy.CounterDamage * Percent / 100))).Play(Race, enemy);
            Race.Tell(new EnemyCountered());
        }
    }
}

/// <summary>Rivals that are not bound answer each skill of a horse with a share of their force.</summary>
internal sealed class CounterBySkillSkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override void AfterPlayerSkill()
    {
        RaceHorseParam[] answering = [.. Race.Enemies.Standing.Where(enemy => Covers(enemy) && !enemy.IsBind)];
        if (answering.Length == 0)
            return;

        Race.Tell(new SkillCountered());
        foreach (RaceHorseParam enemy in answering)
        {
            new EnemyAttack((int)(enemy.GetAttackDamage() * Percent / 100)).Play(Race, enemy);
            if (Race.Team.IsDie)
                return;
        }
    }
}

namespace Rosette.Rules;

/// <summary>Chooses what a rival does when its countdown has run out.</summary>
internal interface IEnemyActionSelector
{
    const int NormalAttack = 0;

    static IEnemyActionSelector For(NwDataRaceParamater rival) => rival switch
    {
        { AtkSelect: AIAttackSelect.AIType2, AtkPattern2.Length: > 0 } => new EnemyActionSelector(rival.AtkPattern2),
        _ => new EnemyActionSimpleSelector(rival.AtkPattern, isRandom: rival.AtkSelect != AIAttackSelect.AIType1_NoRandom),
    };

    /// <summary>The id of a skill, or <see cref="NormalAttack"/>.</summary>
    int SelectNextAction(Race race, RaceHorseParam enemy);

    string SaveToString();

    /// <summary>Goes on where it was saved. What isn't a number counts as 0.</summary>
    void LoadFromString(string saved);
}

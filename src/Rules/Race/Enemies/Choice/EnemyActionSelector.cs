namespace Rosette.Rules;

/// <summary>
/// Draws one of a rival's rules by weight, from those whose conditions hold. A rule that is drawn several times in a row
/// gives its actions one after the other. Where no rule holds, or one is faulty, the rival attacks.
/// </summary>
internal sealed class EnemyActionSelector(ActionElement[] rules) : IEnemyActionSelector
{
    private int lastRule;
    private int timesInRow;

    public int SelectNextAction(Race race, RaceHorseParam enemy)
    {
        if (DrawRule(race, enemy) is not { } drawn)
            return IEnemyActionSelector.NormalAttack;

        if (drawn != lastRule)
            (lastRule, timesInRow) = (drawn, 0);

        int[] actions = rules[drawn].Actions;
        return actions.Length == 0 ? IEnemyActionSelector.NormalAttack : actions[timesInRow++ % actions.Length];
    }

    public string SaveToString() => $"{lastRule},{timesInRow}";

    public void LoadFromString(string saved)
    {
        int[] numbers = [.. saved.Split(',').Select(part => int.TryParse(part, out int number) ? number : 0)];
        lastRule = numbers[0];
        timesInRow = Math.Max(0, numbers.ElementAtOrDefault(1));
    }

    private int? DrawRule(Race race, RaceHorseParam enemy)
    {
        List<(int Rule, float Rate)> candidates = [];
        float sum = 0;
        foreach ((int index, ActionElement rule) in rules.Index())
        {
            if (rule is not { Condition: { Rate: > 0 } condition })
                continue;
            if (condition.LacksParameter())
                return null;
            if (!condition.Match(race, enemy))
                continue;

            candidates.Add((index, condition.Rate));
            sum += condition.Rate;
        }

        if (candidates.Count == 0)
            return null;

        float rest = race.Random.Enemies.Range(0f, sum);
        foreach ((int rule, float rate) in candidates)
        {
            rest -= rate;
            if (rest <= 0)
                return rule;
        }

        return null;
    }
}

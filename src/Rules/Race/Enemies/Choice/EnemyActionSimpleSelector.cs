namespace Rosette.Rules;

/// <summary>Takes a rival's actions from a list, in order or at random. Without any, the rival always attacks.</summary>
/// <param name="actions">-1 is an empty place.</param>
internal sealed class EnemyActionSimpleSelector(int[] actions, bool isRandom) : IEnemyActionSelector
{
    private int last = -1;

    public int SelectNextAction(Race race, RaceHorseParam enemy)
    {
        int count = actions.Count(action => action >= 0);
        if (count == 0)
            return IEnemyActionSelector.NormalAttack;

        // The draw covers only as many places as there are actions, so an empty place gives its share to the next one.
        if (isRandom)
            return actions[FirstActionFrom(race.Random.GetList(enemy.Index).Range(0, count))];

        last = FirstActionFrom(last + 1);
        return actions[last];
    }

    public string SaveToString() => $"{last}";

    public void LoadFromString(string saved) => last = int.TryParse(saved, out int place) ? Math.Max(-1, place) : 0;

    private int FirstActionFrom(int place)
    {
        while (actions[place % actions.Length] < 0)
            place++;

        return place % actions.Length;
    }
}

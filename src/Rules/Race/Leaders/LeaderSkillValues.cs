namespace Rosette.Rules;

/// <summary>Reads the eight values of a leader skill. Every argument but a horse is the number of a value, from 1.</summary>
internal sealed class LeaderSkillValues(MasterLSkillData data)
{
    // How a skill names the value of a horse that it raises.
    private const int Stamina = 1;
    private const int Speed = 2;
    private const int Recovery = 3;

    public int this[int number] => data.GetValue(number);

    public bool AreUnset(params int[] numbers) =>
        Array.TrueForAll(numbers, number => this[number] == LeaderSkillParameter.ParameterInvalidateNumber);

    public PieceColor Color(int number) => (PieceColor)this[number];

    /// <summary>The values of a range that name an element.</summary>
    public HorseElement[] Elements(int first, int last) => [.. Ids(first, last).Select(id => (HorseElement)id)];

    /// <summary>The values of a range that are above 0.</summary>
    public int[] Ids(int first, int last) => Array.FindAll(data.Values[(first - 1)..last], id => id > 0);

    // Factors.

    /// <summary>The factor of a percentage; 1 when it isn't set.</summary>
    public float Rate(int number) => AreUnset(number) ? 1 : AdditionalParam.Factor(this[number]);

    /// <summary>Three percentages in a row: speed, stamina and recovery.</summary>
    public AdditionalParam Rates(int first) => new(Rate(first), Rate(first + 1), Rate(first + 2));

    /// <summary>One percentage for up to two of a horse's values. With neither named, it raises all three.</summary>
    public AdditionalParam Targets(int target1, int target2, int percent)
    {
        return new(For(Speed), For(Stamina), For(Recovery));

        float For(int target) =>
            AreUnset(target1, target2) || this[target1] == target || this[target2] == target ? AdditionalParam.Factor(this[percent]) : 1;
    }

    // Horses. A value that isn't set selects none.

    public Predicate<PuzzlePlayerHorse> OfElement(params int[] numbers) =>
        AnyOf(numbers, static (horse, element) => horse.HasElement((HorseElement)element));

    public Predicate<PuzzlePlayerHorse> OfType(params int[] numbers) =>
        AnyOf(numbers, static (horse, type) => horse.HasType((HorseType)type));

    // These select every horse when none of their values is set.

    public Predicate<PuzzlePlayerHorse> AllOrOfElement(params int[] numbers) => AllOrOf(elements: numbers, types: []);

    public Predicate<PuzzlePlayerHorse> AllOrOfType(params int[] numbers) => AllOrOf(elements: [], types: numbers);

    public Predicate<PuzzlePlayerHorse> AllOrOf(int[] elements, int[] types)
    {
        if (AreUnset([.. elements, .. types]))
            return static _ => true;

        Predicate<PuzzlePlayerHorse> hasElement = OfElement(elements);
        Predicate<PuzzlePlayerHorse> hasType = OfType(types);
        return horse => hasElement(horse) || hasType(horse);
    }

    public Predicate<PuzzlePlayerHorse> AllOrWith(int number, Func<MasterHorseData, int> trait) =>
        AreUnset(number) ? static _ => true : horse => trait(horse.Data.Master) == this[number];

    private Predicate<PuzzlePlayerHorse> AnyOf(int[] numbers, Func<PuzzlePlayerHorse, int, bool> has) => horse =>
    {
        foreach (int number in numbers)
        {
            if (has(horse, this[number]))
                return true;
        }

        return false;
    };
}

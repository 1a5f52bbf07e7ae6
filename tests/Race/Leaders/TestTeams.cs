using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>Horses with leader skills and harness. Both are written as "pattern: values", with a dash for an unset value.</summary>
public static class TestTeams
{
    /// <summary>Three horses that differ in everything that a skill can select by. All their values are 1000.</summary>
    public static NwDataUserHorse[] Mixed() =>
    [
        Of(group: 7, new()
        {
            Element = HorseElement.Fire, MainType = HorseType.Balance, Sex = HorseSex.Male, Rank = HorseRank.C, Rarity = 3,
            MinDistance = 1000, BestDistance = 1200, MaxDistance = 1600, TurfAptitude = GroundAptitude.Good,
        }),
        Of(group: 8, new()
        {
            Element = HorseElement.Water, SubElement = HorseElement.Light, MainType = HorseType.Sprinter, SubType = HorseType.Speed,
            Sex = HorseSex.Female, Rank = HorseRank.S, Rarity = 5,
            MinDistance = 1400, BestDistance = 1600, MaxDistance = 2000, DirtAptitude = GroundAptitude.Good,
        }),
        Of(group: 9, new()
        {
            Element = HorseElement.Wind, MainType = HorseType.Stayer, Sex = HorseSex.Gelding, Rank = HorseRank.UL, Rarity = 8,
            MinDistance = 2000, BestDistance = 2400, MaxDistance = 3000,
            TurfAptitude = GroundAptitude.Good, DirtAptitude = GroundAptitude.Good,
        }),
    ];

    /// <summary>Gives the horse up to three leader skills, separated by semicolons.</summary>
    public static NwDataUserHorse Leading(this NwDataUserHorse horse, string skills)
    {
        foreach ((int index, string skill) in skills.Split(';').Index())
        {
            horse.Master.LeaderSkills[index] =
                Numbers(skill) is [var pattern, .. var values] ? LeaderSkill((int)pattern, [.. values.Select(value => (int)value)]) : null;
        }

        return horse;
    }

    /// <summary>Gives the horse harness, separated by semicolons.</summary>
    public static NwDataUserHorse Wearing(this NwDataUserHorse horse, string harness)
    {
        horse.Harness = harness.Split(';').Select(Numbers).Select(numbers => new MasterHarnessData
        {
            PatternId = (int)numbers[0],
            PatternParameters = [.. numbers[1..], .. Enumerable.Repeat(-1f, 8 - numbers.Length)],
        });
        return horse;
    }

    /// <summary>A team of only a leader and a helper.</summary>
    public static NwDataUserHorse?[] Pair(NwDataUserHorse leader, NwDataUserHorse helper) => Deck.ForUser([leader], helper);

    /// <summary>A horse whose skill takes ten turns to charge.</summary>
    public static NwDataUserHorse Charging(HorseElement element = HorseElement.Fire, HorseType type = HorseType.Balance) =>
        Horse(skill: Skill(pattern: 10, turns: 0, 100) with { UseTurn = 11 }, element: element, type: type);

    /// <summary>A rival that uses this skill before the first turn and then only looks on.</summary>
    public static TestRival Opening(MasterSkillData skill) => Rival(countdown: 99).Opening(skill);

    /// <summary>A rival's skill that binds the horse in a slot.</summary>
    public static MasterSkillData Bind(int slot, int turns) => Skill(pattern: 57, turns, slot + 1);

    private static NwDataUserHorse Of(int group, MasterHorseData card) =>
        new() { Master = card, HorseCardGroupId = group, Speed = 1000, Stamina = 1000, Recovery = 1000 };

    private static float[] Numbers(string text) =>
    [
        .. from word in text.Split([' ', ':'], StringSplitOptions.RemoveEmptyEntries)
           select word == "-" ? -1 : float.Parse(word, System.Globalization.CultureInfo.InvariantCulture),
    ];
}

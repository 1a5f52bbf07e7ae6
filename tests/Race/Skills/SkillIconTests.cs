/*
 * Checks which icons a running effect shows, on which side they stand and what numbers they carry.
 * A skill is used in a test race, the icons are read from the snapshot after a move, and Words
 * turns them into short text that is compared as a whole, so a missing, extra or misplaced icon
 * fails the test.
 */
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

public sealed class SkillIconTests
{
    /// <summary>
    /// Four seconds, the plain time, already shows Clock Down, and only more shows Clock Up. A
    /// factor of exactly 1 shows no power icon. The barrier and pattern 114 show no turns.
    /// </summary>
    [Theory]
    [InlineData(35, new float[] { 1, -1, 6, -1, -1, 80 }, "Red Up 3, Pink Up 3")]
    [InlineData(36, new float[] { 3, 1, -1, -1, -1, 80 }, "Speed Up 3, Balance Up 3")]
    [InlineData(52, new float[] { 4, 15, 8, 10 }, "Yellow 3, Poison 3")]
    [InlineData(53, new float[] { 2, -1, 3 }, "Blue Cross 3, Green Cross 3")]
    [InlineData(73, new[] { 0.5f }, "Power Down 3, PuzzleNavi 3")]
    [InlineData(73, new float[] { 1 }, "PuzzleNavi 3")]
    [InlineData(67, new float[] { 4 }, "Clock Down 3")]
    [InlineData(67, new float[] { 5 }, "Clock Up 3")]
    [InlineData(95, new float[] { 100 }, "Pink Down 3")]
    [InlineData(111, new float[] { 300 }, "Barrier x300")]
    [InlineData(114, new float[] { 1 }, "PowerRecoveryExchange")]
    public void The_teams_icons_show_the_values_and_the_turns(int pattern, float[] values, string icons) =>
        Assert.Equal(icons, Words(new TestRace(Horse(skill: Skill(pattern, 3, values))).UseSkill().After.TeamIcons));

    [Fact]
    public void Icons_stand_with_the_side_that_a_skill_works_on_and_leave_a_beaten_rival()
    {
        MasterSkillData broken = Skill(9, 5, 50);
        var race = new TestRace(Horse(skill: broken),
            Rival(stamina: 1), Rival(countdown: 9), Rival(skills: Skill(Effect(91, 3), Effect(60, 2))));
        race.UseSkill();

        RaceSnapshot after = race.Drag("R R R").After;

        Assert.Equal("Skill Cross 2", Words(after.TeamIcons));
        // The beaten rival has lost its icons. The broken defence has used one of its five turns,
        // while what the third rival cast in this same turn still shows its full count.
        Assert.Equal(["", "ShieldBrake 4", "ShieldBrake 4, Shield 3"], after.Enemies.Select(enemy => Words(enemy.Icons)));
        Assert.Equal(broken.Description, after.Enemies[1].Icons[0].Description);
    }

    [Fact]
    public void A_bound_rival_shows_its_turns_and_a_barrier_what_is_left_of_it()
    {
        var race = new TestRace(Horse(skill: Skill(Effect(85, 3), Effect(111, 1, 300))), Rival(), Rival(attack: 120));
        race.UseSkill();

        RaceSnapshot after = race.Pass().After;

        // One turn off the bind of three, and 300 - 120 = 180 left of the barrier.
        Assert.Equal(("Thunder 2", "Barrier x180"), (Words(after.Enemies[0].Icons), Words(after.TeamIcons)));
    }

    private static string Words(IEnumerable<PuzzleSkillIconCondition> icons) => string.Join(", ", icons.Select(icon =>
    {
        string cross = icon.IsCrossed ? "Cross" : "None";
        object[] parts = [icon.Icon, icon.Element, icon.HorseType, icon.Arrow, cross, $"x{icon.Count}", icon.Turn];
        // Parts that hold nothing are dropped. Except works on sets, so a word that came twice
        // within one icon would also be written only once. The x keeps a count apart from the
        // turns.
        return string.Join(' ', parts.Select(part => $"{part}").Except(["None", "x0", "-1"]));
    }));
}

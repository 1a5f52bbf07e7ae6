/*
 * Plays whole careers with fixed seeds and asserts that wins, damage and length stay within set
 * ranges. Most bounds have two sides, so a season that became too easy fails as well as one too
 * hard. Careers are lived first, several at a time where there are many, and only then measured.
 * Two tests play through a ConsolePlayer instead, and the longest ones run only on explicit
 * request.
 */
namespace Rosette.Tests;

public sealed class PaceTests(ITestOutputHelper output)
{
    /// <summary>
    /// Odd, so that the median is one real career, the 11th of 21.
    /// </summary>
    private const int Seeds = 21;
    /// <summary>
    /// Limits how long a career is played, and is also the latest evening on which the beginner
    /// without gold may finish.
    /// </summary>
    private const int MostEvenings = 90;
    /// <summary>
    /// A stage may hold a career up for three evenings; the fourth counts as too long.
    /// </summary>
    private const int LongestStop = 3;

    /// <summary>
    /// Two races only welcome the player. The others of the first grade have to hurt, or nobody learns what hearts, elements and skills
    /// are for, and still be won.
    /// </summary>
    [Fact]
    public void A_newcomer_is_hurt_in_the_first_grade_and_wins_nine_races_of_ten()
    {
        Career[] careers = [.. Enumerable.Range(1, 20).Select(seed => new Career(PlayerKind.Newcomer, seed))];
        // Live fills in the career it is called on, so its return value can be dropped here.
        Parallel.ForEach(careers, new() { MaxDegreeOfParallelism = 3 }, career => career.Live(evenings: 2));
        // Collects each career's first start on each stage. Skip counts entries of the road, which
        // are stages, and stages not reached within the two evenings are left out.
        Ride[] starts =
        [
            .. from career in careers
               from one in Career.Road.Skip(2)
               where one.Race.Grade == RaceGrade.Village
               select career.Rides.Find(ride => ride.Stage == one.Stage) into first
               where first != null
               select first,
        ];

        // A win bought with a continue does not count here.
        SeeShare("won", ride => ride.IsCleanWin, 0.85, 0.97);
        SeeShare("hurt", ride => ride.Damage > 0, 0.85, 1);
        SeeShare("below half", ride => ride.FallsToHalf, 0.5, 0.8);
        SeeShare("saved by hearts", ride => ride.IsCleanWin && ride.Damage > 1, 0.1, 0.3);
        // A ride without a skill has null here, which compares as false and counts against the
        // share. In a race of 9 turns the first skill must come by turn 6.
        SeeShare("with a skill before the last third", ride => ride.FirstSkill <= ride.Turns * 2 / 3f, 0.4, 1);

        // Writes the share before asserting it, so that a failing value can be read in the output.
        void SeeShare(string name, Func<Ride, bool> counts, double least, double most)
        {
            double share = (double)starts.Count(counts) / starts.Length;
            output.WriteLine($"{name}: {share:0%}");
            Assert.InRange(share, least, most);
        }
    }

    [Fact]
    public void A_beginner_without_gold_horse_shoes_comes_to_the_end_of_the_road()
    {
        Assert.Equal(Career.Road.Length, BeginnersTeams.Career.StagesWon);
        Assert.InRange(BeginnersTeams.Career.Evening, 35, MostEvenings);
    }

    [Fact]
    public void The_game_itself_rides_the_first_two_grades() =>
        Assert.True(OverTheWire(evenings: 7).StagesWon >= Career.Road.Count(one => one.Race.Grade <= RaceGrade.County));

    [Fact(Explicit = true)]
    public void The_game_itself_rides_the_whole_road() => Assert.Equal(Career.Road.Length, OverTheWire(MostEvenings).StagesWon);

    /// <summary>Writes the tables of pace and balance into the season's design, and draws out/season/win-rates.svg.</summary>
    [Fact(Explicit = true)]
    public void The_season_keeps_its_pace()
    {
        // Four kinds with 21 seeds each make 84 careers; the newcomer is not among PlayerKind.All.
        Career[] all = [.. from kind in PlayerKind.All from seed in Enumerable.Range(1, Seeds) select new Career(kind, seed)];
        Parallel.ForEach(all, new() { MaxDegreeOfParallelism = 3 }, career => career.Live(MostEvenings));

        // The lookup keeps the order of PlayerKind.All, which becomes the order of rows and
        // columns in the tables.
        ILookup<PlayerKind, Career> careers = all.ToLookup(career => career.Kind);
        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(GameContent.Folder, "..", "out", "season"));
        // The sheet and the tables are written before the first assertion, so they show the new
        // figures even when the season fails its limits.
        WinRateSheet.Save(careers, Path.Combine(folder.FullName, "win-rates.svg"));
        PaceTable.Renew(Path.Combine(GameContent.Folder, "..", "src", "Studio", "Season", "DESIGN.md"), careers);

        Assert.All(all, career => Assert.Equal(Career.Road.Length, career.StagesWon));
        Assert.InRange(careers[PlayerKind.Beginner].Median(career => career.Evening), 40, 50);
        Assert.InRange(careers[PlayerKind.Practised].Median(career => career.Evening), 26, 36);
        // Looks at the fastest expert, where the other kinds are judged by their median.
        Assert.InRange(careers[PlayerKind.Expert].Min(career => career.Evening), 12, 30);

        SeeDanger(careers[PlayerKind.Practised], least: 0.45);
        SeeDanger(careers[PlayerKind.Expert], least: 0.25);

        // One career of a kind may be unlucky.
        Assert.Empty(
            from kind in careers
            from one in Career.Road
            where kind.Count(career => career.EveningsStoppedBy(one.Stage) > LongestStop) > 1
            select $"{one.Stage.Name}: {kind.Key.Name}");
    }

    /// <summary>Whoever drags well from the start has something to fear, too, in the last rounds of races 2 to 7.</summary>
    private static void SeeDanger(IEnumerable<Career> careers, double least)
    {
        IEnumerable<SeasonStage> lasts = Career.Road.GroupBy(one => one.Race).Skip(1).Take(6).Select(race => race.Last().Stage);
        // Averages per stage first, so each stage weighs the same however many careers reached it:
        // shares of 0.2 and 0.8 give 0.5. A stage that nobody started would throw.
        Assert.InRange(lasts.Average(stage => careers.FirstStarts(stage).Average(ride => ride.FallsToHalf ? 1.0 : 0)), least, 1);
    }

    private Career OverTheWire(int evenings)
    {
        using var player = new ConsolePlayer();
        Career career = new Career(PlayerKind.Practised, seed: 1).Live(evenings, player);
        output.WriteLine($"{career.Rides.Count} races in {career.Evening} evenings over the wire");
        return career;
    }
}

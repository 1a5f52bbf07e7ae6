namespace Rosette.Tests;

public sealed class PaceTests(ITestOutputHelper output)
{
    private const int Seeds = 21;
    private const int MostEvenings = 90;
    private const int LongestStop = 3;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_beginner_wins_the_first_grade_without_a_defeat_with_each_starting_team(int seed) =>
        SeeFirstGradeWon(new Career(PlayerKind.Beginner, seed).Live(evenings: 2));

    [Fact]
    public void A_beginner_without_gold_horse_shoes_comes_to_the_end_of_the_road()
    {
        Career career = new Career(PlayerKind.WithoutGold, seed: 1).Live(MostEvenings);

        Assert.Equal(Career.Road.Length, career.StagesWon);
        Assert.InRange(career.Evening, 35, MostEvenings);
    }

    [Fact]
    public void The_game_itself_rides_the_first_two_grades() =>
        Assert.True(OverTheWire(evenings: 7).StagesWon >= Career.Road.Count(one => one.Race.Grade <= RaceGrade.County));

    [Fact(Explicit = true)]
    public void The_game_itself_rides_the_whole_road() => Assert.Equal(Career.Road.Length, OverTheWire(MostEvenings).StagesWon);

    /// <summary>Prints the tables of pace and balance, and draws out/season/win-rates.png.</summary>
    [Fact(Explicit = true)]
    public void The_season_keeps_its_pace()
    {
        Career[] all = [.. from kind in PlayerKind.All from seed in Enumerable.Range(1, Seeds) select new Career(kind, seed)];
        Parallel.ForEach(all, new() { MaxDegreeOfParallelism = 3 }, career => career.Live(MostEvenings));

        ILookup<PlayerKind, Career> careers = all.ToLookup(career => career.Kind);
        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(GameContent.Folder, "..", "out", "season"));
        WinRateSheet.Save(careers, Path.Combine(folder.FullName, "win-rates.png"));
        output.WriteLine($"\n{PaceTable.Write(careers)}\n\n{PaceTable.WriteBalance(careers)}");

        Assert.All(all, SeeFirstGradeWon);
        Assert.All(all, career => Assert.Equal(Career.Road.Length, career.StagesWon));
        Assert.InRange(careers[PlayerKind.Beginner].Median(career => career.Evening), 40, 50);
        Assert.InRange(careers[PlayerKind.Practised].Median(career => career.Evening), 26, 34);
        Assert.InRange(careers[PlayerKind.Expert].Min(career => career.Evening), 12, 30);

        Assert.Empty(
            from kind in careers
            from one in Career.Road
            where kind.Any(career => career.EveningsStoppedBy(one.Stage) > LongestStop)
            select $"{one.Stage.Name}: {kind.Key.Name}");
    }

    private Career OverTheWire(int evenings)
    {
        using var player = new ConsolePlayer();
        Career career = new Career(PlayerKind.Practised, seed: 1).Live(evenings, player);
        output.WriteLine($"{career.Rides.Count} races in {career.Evening} evenings over the wire");
        return career;
    }

    private static void SeeFirstGradeWon(Career career) =>
        Assert.All(Career.Road.Where(one => one.Race.Grade == RaceGrade.Village), one =>
            Assert.True(career.Rides.Find(ride => ride.Stage == one.Stage)?.IsCleanWin, one.Stage.Name));
}

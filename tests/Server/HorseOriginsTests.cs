using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class HorseOriginsTests
{
    private static Season Season => Samples.Season;

    [Fact]
    public void Every_horse_comes_from_somewhere() =>
        Assert.DoesNotContain(Season.Tables.Horses, static horse => !HorseOrigins.Of(horse, Season).Any());

    [Theory]
    [InlineData("Phoenix Crown", "It evolves from Phoenix Oath.")]
    [InlineData("Grand Old Dame", "Rivals may drop it in", "The exchange has it for")]
    [InlineData("Furnace Royal", "It evolves from Blazonmane.", "You may draw it in", "Rivals may drop it in")]
    [InlineData(
        "Kindlewick", "It evolves from Kindle.", "You may draw it in Golden Paddock, Five Milestones, Village Fair and Lucky Rosette.",
        "Rivals may drop it in")]
    public void A_horse_is_said_to_come_only_from_where_it_does(string name, params string[] ways)
    {
        MasterHorseData horse = Season.Tables.Horses.First(horse => horse.Name == name);

        Assert.All(HorseOrigins.Of(horse, Season).Zip(ways), static way => Assert.StartsWith(way.Second, way.First));
        Assert.Equal(ways.Length, HorseOrigins.Of(horse, Season).Count());
    }
}

namespace Rosette.Tests;

public sealed class HorseRouteTests
{
    [Fact]
    public void An_evolution_takes_every_Lei_it_names()
    {
        var way = new HorseRoute(255, [5, 5, 7], 0);

        Assert.True(way.IsCompletedItem(lei => lei == 5 ? 2 : 1));
        Assert.False(way.IsCompletedItem(_ => 1));
        Assert.False(HorseRoute.None.IsCompletedItem(_ => 9));
    }

    [Fact]
    public void A_friend_goes_only_once_and_never_a_favourite()
    {
        var way = new HorseRoute(1238, [1847, 1847], 0);
        NwDataUserHorse first = new(), second = new() { IsFavorite = true }, third = new() { MemberCount = 1 };

        Assert.Null(way.FindFriends(_ => [first, second, third]));

        second.IsFavorite = false;
        Assert.Equal([first, second], way.FindFriends(_ => [first, second, third]));
    }
}

using Rosette.Desktop;

namespace Rosette.Tests;

public sealed class WindowPlaceTests
{
    private static readonly WindowPlace Afresh = new(690, 66, 540, 972);

    public static TheoryData<WindowPlace?, WindowPlace> Places => new()
    {
        { null, Afresh },
        { new(100, 50, 600, 1000), new(100, 50, 600, 1000) },
        { new(1700, 300, 600, 1000), new(1320, 80, 600, 1000) },
        { new(2000, 50, 600, 700), new(2000, 50, 600, 700) },
        { new(4000, 50, 600, 700), Afresh },
        { new(0, 0, 900, 1600, FullScreen: true), Afresh with { FullScreen = true } },
    };

    [Theory, MemberData(nameof(Places))]
    public void The_window_opens_where_it_was_unless_some_of_it_would_be_out_of_sight(WindowPlace? last, WindowPlace expected) =>
        Assert.Equal(expected, WindowPlace.On([new(0, 0, 1920, 1080), new(1920, 0, 1024, 768)], last, 320 / 576f));
}

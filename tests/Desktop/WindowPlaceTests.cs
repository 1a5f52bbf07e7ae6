using Rosette.Desktop;

namespace Rosette.Tests;

public sealed class WindowPlaceTests
{
    private const float Tall = 320 / 576f, Short = 320 / 480f;

    private static readonly Sdl.Area[] Desk = [new(0, 0, 1920, 1080), new(1920, 0, 1024, 768)];
    private static readonly Sdl.Area[] Upright = [new(0, 30, 800, 1370)];

    private static readonly WindowPlace Afresh = new(690, 42, 540, 972);

    public static TheoryData<Sdl.Area[], float, WindowPlace?, WindowPlace> Places => new()
    {
        { Desk, Tall, null, Afresh },
        { Desk, Tall, new(100, 50, 600, 1000), new(100, 50, 600, 1000) },
        { Desk, Tall, new(1700, 300, 600, 1000), new(1320, 80, 600, 1000) },
        { Desk, Tall, new(2000, 50, 600, 700), new(2000, 50, 600, 700) },
        { Desk, Tall, new(4000, 50, 600, 700), Afresh },
        { Desk, Tall, new(0, 0, 900, 1600, FullScreen: true), Afresh with { FullScreen = true } },
        { Upright, Short, null, new(40, 163, 720, 1080) },
        { Upright, Short, new(0, 60, 840, 1260), new(40, 163, 720, 1080) },
    };

    public static TheoryData<Sdl.Area[], float, WindowPlace, WindowPlace> Shapes => new()
    {
        { Desk, Short, Afresh, new(636, 42, 648, 972) },
        { Desk, Short, new(1380, 66, 540, 972), new(1272, 66, 648, 972) },
        { Upright, Short, new(50, 60, 700, 1260), new(0, 60, 800, 1200) },
        { Upright, Tall, new(0, 60, 800, 1200, FullScreen: true), new(67, 60, 666, 1200, FullScreen: true) },
    };

    [Theory, MemberData(nameof(Places))]
    public void The_window_opens_where_it_was_unless_some_of_it_would_be_out_of_sight(
        Sdl.Area[] screens, float shape, WindowPlace? last, WindowPlace expected) =>
        Assert.Equal(expected, WindowPlace.On(screens, last, shape));

    [Theory, MemberData(nameof(Shapes))]
    public void A_window_of_another_shape_stays_on_its_screen(Sdl.Area[] screens, float shape, WindowPlace last, WindowPlace expected) =>
        Assert.Equal(expected, last.Reshaped(screens, shape));
}

namespace Rosette.Tests;

public sealed class StateMachineTests
{
    private readonly List<string> log = [];
    private readonly StateMachine<Gait> horse = new();
    private bool whip;

    private enum Gait { Stand, Trot, Gallop, Fly }

    public StateMachineTests()
    {
        horse.SetState(Gait.Stand, Logged("stand")
            .AddTransition(() => whip, Gait.Trot)
            .AddTransition(() => throw new InvalidOperationException("asked in vain"), Gait.Gallop));
        horse.SetState(Gait.Trot, Logged("trot").AddTransition(() => whip, Gait.Gallop));
        horse.SetState(Gait.Gallop, Logged("gallop").AddTransition(() => whip, Gait.Gallop));
    }

    [Fact]
    public void Takes_the_first_matching_transition_and_one_a_frame()
    {
        horse.StartState(Gait.Stand);
        whip = true;

        Assert.True(horse.TransiteIfRequested());
        horse.Update();
        Assert.Equal(Gait.Trot, horse.CurrentStateIndex);
        Assert.True(horse.TransiteIfRequested());
        Assert.True(horse.TransiteIfRequested());

        Assert.Equal(["+stand", "-stand", "+trot", "trot", "-trot", "+gallop", "-gallop", "+gallop"], log);
    }

    [Fact]
    public void Idles_after_an_unknown_state()
    {
        horse.StartState(Gait.Trot);
        horse.StartState(Gait.Fly);
        whip = true;

        Assert.False(horse.TransiteIfRequested());
        horse.Update();
        Assert.Equal(Gait.Trot, horse.CurrentStateIndex);
        Assert.Equal(["+trot", "-trot"], log);
    }

    private State<Gait> Logged(string name) => new(() => log.Add("+" + name), () => log.Add(name), () => log.Add("-" + name));
}

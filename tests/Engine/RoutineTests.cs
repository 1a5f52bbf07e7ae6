/*
 * Checks when routines run, how stopping spreads along a chain of awaits, and where errors and
 * results from other threads arrive. A routine starts as soon as a node runs it and goes on only
 * with the stage's frames, so the tests alternate between counted frames and looks at a log or at
 * IsCompleted. Stopping takes effect at once, without a frame.
 */
namespace Rosette.Tests;

public sealed class RoutineTests : EngineTest
{
    [Fact]
    public void A_routine_runs_at_once_up_to_its_first_wait_and_then_frame_by_frame()
    {
        List<string> log = [];
        async Routine Work()
        {
            log.Add("now");
            await Wait.Frame;
            log.Add("next frame");
            await new Wait(0.05f);
            log.Add("three frames later");
        }

        Root.Run(Work());
        Assert.Equal(["now"], log);

        Frames(1);
        Assert.Equal(["now", "next frame"], log);

        // 0.05 s are three frames of 1/60 s, so two bring nothing yet.
        Frames(2);
        Assert.Equal(2, log.Count);
        Frames(1);
        Assert.Equal("three frames later", log[^1]);
    }

    [Fact]
    public void Stopping_runs_the_finally_blocks_of_the_whole_chain_and_nothing_else()
    {
        List<string> log = [];
        async Routine Inner()
        {
            try
            {
                await Routine.Until(() => false);
                log.Add("never");
            }
            finally
            {
                log.Add("inner");
            }
        }

        async Routine Outer()
        {
            try
            {
                await Inner();
                log.Add("never");
            }
            finally
            {
                log.Add("outer");
            }
        }

        Routine outer = Root.Run(Outer());
        outer.Stop();

        // The innermost routine cleans up first, as when an exception passes through. The lines
        // after the awaits are not reached.
        Assert.Equal(["inner", "outer"], log);
        Assert.True(outer.IsCompleted);
    }

    [Theory]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    [InlineData("deactivate parent")]
    [InlineData("move to inactive parent")]
    public void A_routine_ends_with_its_node(string how)
    {
        var parent = new Node();
        var node = new Node();
        Root.Add(parent);
        parent.Add(node);
        Routine routine = node.Run(Routine.Until(() => false));

        if (how == "deactivate")
            node.Active = false;
        else if (how == "destroy")
            node.Destroy();
        else if (how == "deactivate parent")
            parent.Active = false;
        else
            new Node { Active = false }.Add(node);

        Assert.True(routine.IsCompleted);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Stopping_a_waiter_leaves_what_a_node_runs_or_another_awaits(bool isRunByNode)
    {
        Routine shared = Routine.Until(() => false);
        // A node that runs the routine keeps it going even when nobody awaits it any longer.
        if (isRunByNode)
            Root.Run(shared);
        async Routine Waiter() => await shared;
        Routine waiter = Root.Run(Waiter());
        Routine other = Root.Run(Waiter());

        waiter.Stop();
        // The second waiter still needs the shared routine, so it must go on in both cases.
        Assert.Equal((true, false, false), (waiter.IsCompleted, shared.IsCompleted, other.IsCompleted));

        other.Stop();
        // With the last waiter gone, the shared routine lives on only if the node runs it.
        Assert.Equal((true, !isRunByNode), (other.IsCompleted, shared.IsCompleted));
    }

    [Fact]
    public void Whoever_awaits_the_result_of_a_stopped_routine_is_stopped_too()
    {
        bool went = false;
        async Routine<int> Ask()
        {
            await Routine.Until(() => false);
            return 1;
        }

        Routine<int> ask = Root.Run(Ask());
        async Routine Waiter()
        {
            await ask;
            went = true;
        }

        Routine waiter = Root.Run(Waiter());
        // There is no number to hand over, so the waiter can't go on past its await and ends as
        // well.
        ask.Stop();

        Assert.True(waiter.IsCompleted);
        Assert.False(went);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_routine_that_lacks_a_result_takes_its_caller_along_and_one_that_is_skipped_does_not(bool isSkipped)
    {
        async Routine<int> Ask()
        {
            await Routine.Until(() => false);
            return 1;
        }

        Routine<int> ask = Root.Run(Ask());
        async Routine Step() => await ask;
        Routine step = Step();
        bool went = false;
        async Routine Chain()
        {
            await step;
            went = true;
        }

        Routine chain = Root.Run(Chain());
        (isSkipped ? step : (RoutineBase)ask).Stop();

        Assert.Equal((true, isSkipped), (chain.IsCompleted, went));
    }

    [Fact]
    public void An_error_that_nobody_awaits_names_the_whole_chain()
    {
        async Routine Deep()
        {
            await Wait.Frame;
            throw new InvalidDataException("spoilt hay");
        }

        async Routine Shallow() => await Deep();

        Root.Run(Shallow());

        // The error appears after the wait, when no caller is left on the stack but the frame
        // loop, so it comes out of Frames. It keeps its type, and its trace must still name both
        // routines.
        var error = Assert.Throws<InvalidDataException>(() => Frames(1));
        Assert.Contains(nameof(Deep), error.StackTrace);
        Assert.Contains(nameof(Shallow), error.StackTrace);
    }

    [Fact]
    public void An_error_before_the_first_wait_reaches_the_one_who_awaits()
    {
        string? caught = null;
        async Routine Fail()
        {
            // Nothing has been caught at this point, so the error is thrown while Fail is being
            // called. It must wait in the routine until the await inside the try block brings it
            // out.
            if (caught == null)
                throw new InvalidDataException("at once");
            await Wait.Frame;
        }

        async Routine Catch()
        {
            try
            {
                await Fail();
            }
            catch (InvalidDataException error)
            {
                caught = error.Message;
            }
        }

        Root.Run(Catch());
        Frames(1);

        Assert.Equal("at once", caught);
    }

    [Fact]
    public void Work_on_other_threads_comes_back_to_the_game()
    {
        int thread = 0;
        async Routine Work()
        {
            int answer = await Routine.From(Task.Run(() => 42, TestContext.Current.CancellationToken));
            Assert.Equal(42, answer);
            // Noted after the await, to show which thread the routine continues on.
            thread = Environment.CurrentManagedThreadId;
        }

        Routine work = Root.Run(Work());
        // How long the other thread takes is unknown, so frames run until the routine is done
        // instead of a fixed number.
        while (!work.IsCompleted)
            Frames(1);

        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void Even_the_quickest_work_comes_back_only_with_the_next_frame()
    {
        Routine work = Routine.From(Task.CompletedTask);
        // The task is finished before it is wrapped, yet the routine must not be: code that awaits
        // it can rely on a frame in between.
        Assert.False(work.IsCompleted);

        Frames(1);

        Assert.True(work.IsCompleted);
    }
}

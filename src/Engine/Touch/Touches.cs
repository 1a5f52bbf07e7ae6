using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// Turns pointer events into taps, holds and drags for all nodes. The host may queue events from any thread; the game sees every press
/// once, in order.
/// </summary>
public sealed class Touches(Stage stage)
{
    /// <summary>Seconds after which a press becomes a hold.</summary>
    public const float HoldTime = 0.5f;

    /// <summary>A press that has moved this far can't become a hold.</summary>
    public const float HoldTravel = 50;

    /// <summary>A press that has moved this far is a drag.</summary>
    public const float DragTravel = 5;

    /// <summary>Seconds from one press of a double click to the next. In between, the pointer stays where it is.</summary>
    private const float DoubleClickTime = 0.4f;

    private readonly ConcurrentQueue<Input> queue = new();

    // What may become a double click, and whether the game has answered it since, as by locking the input.
    private Touch? firstClick;
    private bool isAnswered;

    private enum Kind { Down, Move, Up, Wheel }

    /// <summary>Where the pointer is, pressed or not.</summary>
    public Vector2 At { get; private set; }

    public Touch? Now { get; private set; }

    /// <summary>Every press on the screen, also one that hits nothing, but no late one.</summary>
    public event Action<Touch>? Any;

    public void Down(Vector2 at) => queue.Enqueue(new(Kind.Down, at));

    public void Move(Vector2 at) => queue.Enqueue(new(Kind.Move, at));

    public void Up(Vector2 at) => queue.Enqueue(new(Kind.Up, at));

    /// <summary>Turns the wheel where the pointer is by then.</summary>
    public void Wheel(float steps) => queue.Enqueue(new(Kind.Wheel, null, steps));

    /// <summary>Drops the second click of a double click, which would do once more what the first has done outside the game.</summary>
    public void EndDoubleClick() => isAnswered = true;

    /// <summary>The touchable node that a press at this point would reach.</summary>
    public Node? Find(Vector2 point)
    {
        Node? found = null;
        float depth = float.PositiveInfinity;
        stage.Root.FindTouched(point, 0, ref found, ref depth);
        return found;
    }

    internal void Deliver()
    {
        while (queue.TryDequeue(out Input input))
        {
            // What was typed before a press is for the field that had the focus until then.
            stage.Keyboard.Deliver(until: input.Time);

            // The handler of the last event may have ended the touch.
            LoseIfBlocked();
            At = input.At ?? At;
            if (firstClick is { } first && Vector2.Distance(At, first.Start) >= DragTravel)
                firstClick = null;

            switch (input.Kind)
            {
                case Kind.Down:
                    Press();
                    break;
                case Kind.Move:
                    Follow();
                    break;
                case Kind.Up:
                    Follow();
                    Release();
                    break;
                default:
                    Scroll(input.Steps);
                    break;
            }
        }

        DetectHold();
    }

    private void Press()
    {
        Lose();

        // A locked game notices the first click of a double click, or the second would hit what comes next.
        bool isLocked = stage.InputLock.Locked;
        Touch touch = Begin(isLocked ? null : Find(At));
        if (isLocked)
            return;

        Now = touch;
        if (!Now.IsLate)
        {
            if (Now.Target is not TextField)
                stage.Keyboard.Focus = null;
            Any?.Invoke(Now);
        }

        Node? hit = Now.Target;
        for (Node? node = hit; node != null; node = node.Parent)
            node.TouchWithin(Now);

        // A press that has only stopped a list is no click: the next one may pick a row at once.
        if (Now.Target != hit)
            firstClick = null;
        Now.Target?.TouchDown(Now);
    }

    private Touch Begin(Node? target)
    {
        double time = stage.Clock.FrameTime;
        if (firstClick is { } first && time - first.Time < DoubleClickTime)
            return new(At) { Target = target, IsSecondClick = true, IsLate = isAnswered || target != first.Target };

        isAnswered = false;
        return firstClick = new(At) { Target = target, Time = time };
    }

    private void Follow()
    {
        if (Now is not { } touch || touch.At == At)
            return;

        touch.Moved = At - touch.At;
        touch.At = At;
        touch.Travel = MathF.Max(touch.Travel, (At - touch.Start).Length());
        if (!touch.Taken && touch.Travel >= DragTravel)
            OfferDrag(touch);
        touch.Target?.TouchMove(touch);
    }

    private void OfferDrag(Touch touch)
    {
        for (Node? node = touch.Target; node != null; node = node.Parent)
        {
            if (!node.TakesDrag(touch))
                continue;

            Node? before = touch.Target;
            touch.Taken = true;
            touch.Target = node;
            if (before != node)
            {
                before!.TouchLost(touch);
                node.TouchDown(touch);
            }

            return;
        }
    }

    private void Release()
    {
        LoseIfBlocked();
        Touch? touch = Now;
        Now = null;
        if (touch is { IsLate: true, Taken: false })
            touch.Target?.TouchLost(touch);
        else
            touch?.Target?.TouchUp(touch);
    }

    private void DetectHold()
    {
        LoseIfBlocked();
        if (Now is not { } touch)
            return;

        touch.Seconds += Clock.Step;
        if (touch.IsHold || touch.Taken || touch.Seconds < HoldTime || touch.Travel >= HoldTravel)
            return;

        touch.IsHold = true;
        touch.Target?.TouchHold(touch);
    }

    // The game has locked the input, or the touched node has left the screen.
    private void LoseIfBlocked()
    {
        isAnswered |= stage.InputLock.Locked;
        if (stage.InputLock.Locked || Now?.Target is { ActiveInTree: false })
            Lose();
    }

    /// <summary>Cancels the touch: its target gets no release.</summary>
    internal void Lose()
    {
        Touch? touch = Now;
        Now = null;
        if (touch?.Target is { Alive: true } target)
            target.TouchLost(touch);
    }

    private void Scroll(float steps)
    {
        if (stage.InputLock.Locked)
            return;

        Node? node = Find(At);
        while (node != null && !node.TurnWheel(steps))
            node = node.Parent;

        // Beside a list, as on its bar or on the margin of its window, the wheel turns the list all the same.
        if (node == null)
            stage.Root.Find<ScrollArea>(IsInReach)?.TurnWheel(steps);
    }

    private bool IsInReach(ScrollArea list)
    {
        Node? touched = Find(Vector2.Transform(list.Extent.Middle, list.ToStage));
        while (touched != null && touched != list)
            touched = touched.Parent;
        return touched != null && list is { CanScroll: true, MaxOffset: > 0 };
    }

    private readonly record struct Input(Kind Kind, Vector2? At, float Steps = 0)
    {
        public long Time { get; } = Stopwatch.GetTimestamp();
    }
}

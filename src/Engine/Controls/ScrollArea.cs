using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// A window that the finger moves over something longer. A flick coasts and slows down evenly; what is pulled beyond an
/// end springs back to it. What is moved is up to the subclass.
/// </summary>
public abstract class ScrollArea : Node
{
    /// <summary>How long the way of the finger is remembered for a flick, and in how many steps.</summary>
    private const float FlickTime = 0.1f;
    private const int FlickSteps = 3;

    private const float FlickRate = 8;
    private const float Resistance = 0.5f;
    private const float Spring = 25;

    /// <summary>The share of the way to a chosen place that is done with each frame.</summary>
    private const float Approaching = 0.2f;

    private readonly float[] track = new float[FlickSteps + 1];
    private int tracked;
    private float trackTime;
    private float speed;
    private float firstSpeed;
    private float? target;
    private bool held;

    // Stopped on its way by a finger that has not moved it yet. Without a drag it goes on to its resting place.
    private bool caught;

    protected ScrollArea() => Touchable = true;

    public bool Horizontal { get; init; }

    /// <summary>Whether finger and wheel may move it.</summary>
    public bool CanScroll { get; set; } = true;

    /// <summary>How far it can be pulled beyond its ends.</summary>
    public float Pull { get; set; } = 50;

    /// <summary>Comes to rest where <see cref="RestNear"/> says.</summary>
    public bool Snaps { get; set; }

    /// <summary>How far it has been scrolled: 0 is the start.</summary>
    public float Offset { get; private set; }

    /// <summary>The last resting place. Below 0 there is nothing to scroll.</summary>
    public float MaxOffset => ContentLength - ViewLength;

    public float ViewLength => Horizontal ? Width : Height;

    public abstract float ContentLength { get; }

    /// <summary>A finger holds it, or it moves by itself.</summary>
    public bool IsMoving => held || caught || IsCoasting || target != null;

    /// <summary>Called when it has come to rest.</summary>
    public Action? Settled { get; set; }

    /// <summary>Called whenever it is moved against the limit beyond its end.</summary>
    public Action? PulledOver { get; set; }

    protected internal override bool Clips => true;

    /// <summary>How far a notch of the wheel goes.</summary>
    protected virtual float WheelStep => 40;

    /// <summary>Coasts or springs back, without a finger.</summary>
    protected bool IsCoasting { get; private set; }

    /// <summary>Goes to a place at once, or gently.</summary>
    public void ScrollTo(float offset, bool gently = false)
    {
        Halt();
        offset = Math.Clamp(offset, 0, MathF.Max(0, MaxOffset));
        if (gently)
            target = offset;
        else
            MoveTo(offset);
    }

    /// <summary>Stops whatever moves by itself.</summary>
    public void Halt() => (speed, firstSpeed, target, IsCoasting) = (0, 0, null, false);

    protected internal override void TouchWithin(Touch touch)
    {
        // Whoever stops a list on its way means none of its rows.
        if (IsFast)
            touch.Target = this;

        caught = IsMoving;
        Halt();
        (tracked, trackTime) = (0, 0);
    }

    protected internal override bool TakesDrag(Touch touch)
    {
        Vector2 way = Vector2.Abs(touch.At - touch.Start);
        return CanScroll && MaxOffset >= 0 && (Horizontal ? way.X > way.Y : way.Y >= way.X);
    }

    protected internal override void TouchMove(Touch touch)
    {
        if (!touch.Taken)
            return;

        (held, caught) = (true, false);
        Scroll(Horizontal ? -touch.Moved.X : touch.Moved.Y);
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (!held)
            return;

        held = false;
        speed = firstSpeed = tracked > 0 ? (Offset - track[0]) * FlickRate : 0;
        IsCoasting = speed != 0 || Snaps || Beyond() != 0;
    }

    protected internal override void TouchLost(Touch touch)
    {
        (held, caught, IsCoasting) = (false, false, true);
    }

    protected internal override bool TurnWheel(float steps)
    {
        if (!CanScroll || MaxOffset <= 0)
            return false;

        float to = (target ?? Offset) - steps * WheelStep;
        ScrollTo(Snaps ? RestNear(to) : to, gently: true);
        return true;
    }

    protected override void Update()
    {
        if (held)
            Track();
        else if (target is { } place)
            Approach(place);
        else if (IsCoasting)
            Coast();
        else if (caught && Stage.Current.Touches.Now == null)
            (caught, IsCoasting) = (false, true);
    }

    /// <summary>Shows what lies under the window at the new offset.</summary>
    protected abstract void Moved();

    /// <summary>The resting place of a snapping area that is nearest to an offset.</summary>
    protected virtual float RestNear(float offset) => offset;

    protected void Scroll(float distance)
    {
        float to = Offset + distance;
        if (to >= MaxOffset + Pull)
            PulledOver?.Invoke();
        if (to < -Pull || to > MaxOffset + Pull)
            speed = 0;
        MoveTo(Math.Clamp(to, -Pull, MathF.Max(0, MaxOffset) + Pull));
    }

    private bool IsFast => MathF.Abs(target is { } place ? (place - Offset) * Approaching / Clock.Step : speed) > 60;

    private void MoveTo(float offset)
    {
        Offset = offset;
        Moved();
    }

    private float Beyond() => Offset < 0 ? Offset : MathF.Max(0, Offset - MathF.Max(0, MaxOffset));

    private void Track()
    {
        trackTime += Stage.Current.Clock.Delta;
        if (trackTime < FlickTime / FlickSteps)
            return;

        trackTime -= FlickTime / FlickSteps;
        if (tracked == track.Length)
        {
            track.AsSpan(1).CopyTo(track);
            tracked--;
        }

        track[tracked++] = Offset;
    }

    private void Approach(float place)
    {
        MoveTo(Offset + (place - Offset) * Approaching);
        if (MathF.Abs(place - Offset) >= 0.1f)
            return;

        target = null;
        MoveTo(place);
        Settled?.Invoke();
    }

    private void Coast()
    {
        float passed = Stage.Current.Clock.Delta;
        float before = Beyond();
        speed -= firstSpeed * Resistance * passed + before * Spring * passed;
        Scroll(speed * passed);

        // Back from beyond an end it stops there exactly.
        float after = Beyond();
        if (before != 0 && before * after <= 0)
        {
            MoveTo(before < 0 ? 0 : MathF.Max(0, MaxOffset));
            Rest();
        }
        else if (after == 0 && Snaps && MathF.Abs(speed) < 60)
        {
            ScrollTo(RestNear(Offset), gently: true);
        }
        else if (after == 0 && speed * firstSpeed <= 0)
        {
            Rest();
        }
    }

    private void Rest()
    {
        Halt();
        Settled?.Invoke();
    }
}

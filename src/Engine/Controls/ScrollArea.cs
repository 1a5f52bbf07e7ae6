using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// A viewport that is dragged over longer content. A flick coasts and slows down evenly; overscroll springs back. The subclass moves the
/// content.
/// </summary>
public abstract class ScrollArea : Node
{
    /// <summary>Over how many seconds a flick's speed is measured, and in how many samples.</summary>
    private const float FlickTime = 0.1f;
    private const int FlickSteps = 3;

    private const float FlickRate = 8;
    private const float Resistance = 0.5f;
    private const float Spring = 25;

    /// <summary>The fraction of the distance to the target that is covered each frame.</summary>
    private const float Approaching = 0.2f;

    /// <summary>How far a notch of the wheel goes.</summary>
    private const float WheelStep = 40;

    /// <summary>Units a second from which a press only stops the content.</summary>
    private const float FastSpeed = 60;

    private readonly float[] samples = new float[FlickSteps + 1];
    private int sampleCount;
    private float sampleTime;
    private float speed;
    private float firstSpeed;
    private float? target;
    private bool held;

    // A press has stopped it but not dragged it yet. Without a drag it goes on to its resting offset.
    private bool caught;

    protected ScrollArea() => Touchable = true;

    public bool Horizontal { get; init; }

    /// <summary>Laid over the thumb of the bar that follows this area.</summary>
    public Color BarTint { get; protected set; } = Color.Clear;

    /// <summary>Whether finger and wheel may move it.</summary>
    public bool CanScroll { get; set; } = true;

    /// <summary>The limit of the overscroll.</summary>
    public float Pull { get; set; } = 50;

    /// <summary>How far it has been scrolled: 0 is the start.</summary>
    public float Offset { get; private set; }

    /// <summary>The largest offset at rest. Below 0 there is nothing to scroll.</summary>
    public float MaxOffset => ContentLength - ViewLength;

    public float ViewLength => Horizontal ? Width : Height;

    public abstract float ContentLength { get; }

    /// <summary>It is being dragged, or moves by itself.</summary>
    public bool IsMoving => held || caught || IsCoasting || target != null;

    /// <summary>Called whenever it is moved against the overscroll limit at its end.</summary>
    public Action? PulledOver { get; set; }

    protected internal override bool Clips => true;

    /// <summary>Coasts or springs back, without a finger.</summary>
    protected bool IsCoasting { get; private set; }

    /// <summary>Scrolls to an offset, at once or animated.</summary>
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
    public void Halt()
    {
        speed = firstSpeed = 0;
        target = null;
        IsCoasting = false;
    }

    protected internal override void TouchWithin(Touch touch)
    {
        // A press that stops a fast list is no tap on a row.
        if (IsFast)
            touch.Target = this;

        caught = IsMoving;
        Halt();
        sampleCount = 0;
        sampleTime = 0;
    }

    protected internal override bool TakesDrag(Touch touch)
    {
        Vector2 distance = Vector2.Abs(touch.At - touch.Start);
        return CanScroll && MaxOffset >= 0 && (Horizontal ? distance.X > distance.Y : distance.Y >= distance.X);
    }

    protected internal override void TouchMove(Touch touch)
    {
        if (!touch.Taken)
            return;

        held = true;
        caught = false;
        Scroll(Horizontal ? -touch.Moved.X : touch.Moved.Y);
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (!held)
            return;

        held = false;
        speed = firstSpeed = sampleCount > 0 ? (Offset - samples[0]) * FlickRate : 0;
        IsCoasting = speed != 0 || Overscroll() != 0;
    }

    protected internal override void TouchLost(Touch touch) => LetGo();

    protected internal override bool TurnWheel(float steps)
    {
        if (!CanScroll || MaxOffset <= 0)
            return false;

        ScrollTo((target ?? Offset) - steps * WheelStep, gently: true);
        return true;
    }

    protected override void Update()
    {
        if (held)
            Track();
        else if (target is { } offset)
            Approach(offset);
        else if (IsCoasting)
            Coast();
        else if (caught && Stage.Current.Touches.Now == null)
            LetGo();
    }

    /// <summary>Updates the content for the new offset.</summary>
    protected abstract void Moved();

    protected void Scroll(float distance)
    {
        float to = Offset + distance;
        if (to >= MaxOffset + Pull)
            PulledOver?.Invoke();
        if (to < -Pull || to > MaxOffset + Pull)
            speed = 0;
        MoveTo(Math.Clamp(to, -Pull, MathF.Max(0, MaxOffset) + Pull));
    }

    private bool IsFast => MathF.Abs(target is { } offset ? (offset - Offset) * Approaching / Clock.Step : speed) > FastSpeed;

    private void LetGo()
    {
        held = caught = false;
        IsCoasting = true;
    }

    private void MoveTo(float offset)
    {
        Offset = offset;
        Moved();
    }

    private float Overscroll() => Offset < 0 ? Offset : MathF.Max(0, Offset - MathF.Max(0, MaxOffset));

    private void Track()
    {
        sampleTime += Stage.Current.Clock.Delta;
        if (sampleTime < FlickTime / FlickSteps)
            return;

        sampleTime -= FlickTime / FlickSteps;
        if (sampleCount == samples.Length)
        {
            samples.AsSpan(1).CopyTo(samples);
            sampleCount--;
        }

        samples[sampleCount++] = Offset;
    }

    private void Approach(float offset)
    {
        MoveTo(Offset + (offset - Offset) * Approaching);
        if (MathF.Abs(offset - Offset) >= 0.1f)
            return;

        target = null;
        MoveTo(offset);
    }

    private void Coast()
    {
        float passed = Stage.Current.Clock.Delta;
        float before = Overscroll();
        speed -= firstSpeed * Resistance * passed + before * Spring * passed;
        Scroll(speed * passed);

        // Coming back from an overscroll, it stops exactly at the end.
        float after = Overscroll();
        if (before != 0 && before * after <= 0)
        {
            MoveTo(before < 0 ? 0 : MathF.Max(0, MaxOffset));
            Halt();
        }
        else if (after == 0 && speed * firstSpeed <= 0)
        {
            Halt();
        }
    }
}

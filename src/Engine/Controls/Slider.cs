/*
 * Keeps a value from 0 to 1 and shows it as a filled bar and a knob. Touches go through Follow,
 * which turns their position into a value for the Value setter; that clamps it and places the
 * sprites. Only Follow raises Changed, so setting Value in code notifies nobody.
 */
namespace Rosette.Engine;

/// <summary>A slider for a value from 0 to 1.</summary>
public class Slider : Node
{
    private readonly Sprite bar;
    private readonly Sprite thumb;
    private float value;

    public Slider()
    {
        (string track, string fill, string knob) = Stage.Current.Theme.SliderPictures;
        Touchable = true;
        Size = new(160, 28);
        Add(
            new Sprite(track) { Size = new(160, 12) },
            bar = new Sprite(fill) { Size = new(156, 8) },
            thumb = new Sprite(knob) { Size = new(24, 24) });
        // Needs the sprites above. The field is 0 already, but the setter moves the knob to the
        // left end.
        Value = 0;
    }

    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            bar.Fill = this.value;
            thumb.X = (this.value - 0.5f) * (Width - thumb.Width);
        }
    }

    /// <summary>Called while the player moves it.</summary>
    public Action<float>? Changed { get; set; }

    protected internal override void TouchDown(Touch touch) => Follow(touch);

    protected internal override void TouchMove(Touch touch) => Follow(touch);

    // A slider in a list keeps horizontal drags for itself.
    protected internal override bool TakesDrag(Touch touch) =>
        MathF.Abs(touch.At.X - touch.Start.X) > MathF.Abs(touch.At.Y - touch.Start.Y);

    private void Follow(Touch touch)
    {
        float before = value;
        // Inverts the knob placement in Value: 34 right of the middle gives 34 / 136 + 0.5 = 0.75.
        Value = FromStage(touch.At).X / (Width - thumb.Width) + 0.5f;
        // Compares the clamped value, so dragging on beyond an end raises nothing.
        if (value != before)
            Changed?.Invoke(value);
    }
}

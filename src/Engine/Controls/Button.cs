using System.Numerics;

namespace Rosette.Engine;

public enum ButtonState { Normal, Pressed, Disabled }

/// <summary>
/// Something to tap. Its picture NAME has the sisters NAME-pressed and NAME-disabled. Whatever stands on the button
/// sinks with it.
/// </summary>
public class Button : Sprite
{
    private const float Depth = 2.7f;

    private string look = "";

    public Button() => Touchable = true;

    /// <param name="caption">What stands on it, looked up in the game's texts.</param>
    /// <param name="look">Its picture, unless it is the theme's.</param>
    public Button(string caption, string? look = null) : this()
    {
        Size = new(110, 34);
        Look = look ?? Stage.Current.Theme.ButtonPicture;
        Add(Caption = new Label(Stage.Current.Word(caption), Stage.Current.Theme.Caption(Look)) { Y = 1.5f });
    }

    /// <summary>The text on the button, if it has one.</summary>
    public Label? Caption { get; }

    public string Look
    {
        get => look;
        set
        {
            look = value;
            ShowState();
            ColorCaption();
        }
    }

    public ButtonState State { get; private set; }

    public bool Enabled
    {
        get => State != ButtonState.Disabled;
        set
        {
            if (value != Enabled)
                Change(value ? ButtonState.Normal : ButtonState.Disabled);
        }
    }

    /// <summary>What a tap does. A new one replaces the former.</summary>
    public Action? Tapped { get; set; }

    /// <summary>Leaves out the usual sound of a tap.</summary>
    public bool Silent { get; set; }

    public Action? Pressed { get; set; }

    /// <summary>The finger has left the button, tap or not.</summary>
    public Action? Released { get; set; }

    public Action? Held { get; set; }

    /// <summary>Taps as a finger would, if the button can be tapped.</summary>
    public void Tap()
    {
        if (Enabled && ActiveInTree)
            OnTap();
    }

    protected override void Start()
    {
        // Buttons may hang by a corner; their words stand in the middle all the same.
        if (Caption != null)
            Caption.At += Extent.Middle;
    }

    protected virtual void OnTap()
    {
        if (!Silent)
            Stage.Current.ButtonTapped();
        Tapped?.Invoke();
    }

    protected internal override void TouchDown(Touch touch)
    {
        if (!Enabled)
            return;

        Change(ButtonState.Pressed);
        Pressed?.Invoke();
    }

    protected internal override void TouchMove(Touch touch)
    {
        if (Enabled)
            Change(touch.IsHold || Covers(touch.At) ? ButtonState.Pressed : ButtonState.Normal);
    }

    protected internal override void TouchHold(Touch touch)
    {
        // A button that has nothing to say to a hold is still tapped by a slow finger.
        if (Held == null)
            touch.IsHold = false;
        else if (Enabled)
            Held();
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (!Enabled)
            return;

        Change(ButtonState.Normal);
        Released?.Invoke();
        if (touch.IsTap)
            OnTap();
    }

    protected internal override void TouchLost(Touch touch)
    {
        if (!Enabled)
            return;

        Change(ButtonState.Normal);
        Released?.Invoke();
    }

    protected override void ActiveChanged()
    {
        if (!Active && State == ButtonState.Pressed)
            Change(ButtonState.Normal);
    }

    internal override void DrawChildren(Canvas canvas)
    {
        if (State == ButtonState.Pressed)
            canvas.Place = Matrix3x2.CreateTranslation(0, -Depth) * canvas.Place;
        base.DrawChildren(canvas);
    }

    private void Change(ButtonState state)
    {
        if (State == state)
            return;

        State = state;
        ShowState();
    }

    private void ShowState()
    {
        if (look.Length > 0)
        {
            PictureBook pictures = Stage.Current.Pictures;
            string name = State switch
            {
                ButtonState.Pressed => look + "-pressed",
                ButtonState.Disabled => look + "-disabled",
                _ => look,
            };

            // Small round buttons have one picture: they darken and pale.
            bool own = pictures.Has(name);
            Show(own ? name : look);
            Color = own ? Color.White : State switch
            {
                ButtonState.Pressed => new(205, 195, 200),
                ButtonState.Disabled => new(255, 255, 255, 110),
                _ => Color.White,
            };
        }

        if (Caption != null)
            Caption.Alpha = State == ButtonState.Disabled ? 0.55f : 1;
    }

    // The caption keeps its size, which the screen may have chosen.
    private void ColorCaption()
    {
        if (Caption != null)
            Caption.Style = Stage.Current.Theme.Caption(look) with { Size = Caption.TextSize };
    }
}

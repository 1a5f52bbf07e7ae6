using System.Numerics;

namespace Rosette.Engine;

public enum ButtonState { Normal, Pressed, Disabled }

/// <summary>
/// A button. Its picture NAME has the variants NAME-pressed and NAME-disabled. Its children move down while it is pressed.
/// </summary>
public class Button : Sprite
{
    private const float PressOffset = 2.7f;

    private string look = "";

    public Button() => Touchable = true;

    /// <param name="caption">The key of its caption in the game's texts.</param>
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

    /// <summary>Called by a tap while the button is disabled, to say why.</summary>
    public Action? Refused { get; set; }

    /// <summary>A double click counts as one tap, where a second would undo the first.</summary>
    public bool IgnoresSecondClick { get; set; }

    /// <summary>Suppresses the click sound.</summary>
    public bool Silent { get; set; }

    public Action? Pressed { get; set; }

    /// <summary>Called when the press ends, whether it was a tap or not, unless <see cref="Held"/> has taken it.</summary>
    public Action? Released { get; set; }

    public Action? Held { get; set; }

    /// <summary>Triggers a tap, if the button is active.</summary>
    public void Tap()
    {
        if (!ActiveInTree)
            return;

        if (Enabled)
            OnTap();
        else
            Refused?.Invoke();
    }

    protected override void Start()
    {
        // The caption is centred whatever the button's anchor is.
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
        // Without a hold handler, a long press still counts as a tap.
        if (Held == null)
            touch.IsHold = false;
        else if (Enabled)
            Held();
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (!Enabled)
        {
            if (touch.IsTap)
                Refused?.Invoke();
            return;
        }

        Release(touch);
        if (touch.IsTap && !(IgnoresSecondClick && touch.IsSecondClick))
            OnTap();
    }

    protected internal override void TouchLost(Touch touch)
    {
        if (Enabled)
            Release(touch);
    }

    protected override void ActiveChanged()
    {
        if (!Active && State == ButtonState.Pressed)
            Change(ButtonState.Normal);
    }

    internal override void DrawChildren(Canvas canvas)
    {
        if (State == ButtonState.Pressed)
            canvas.Place = Matrix3x2.CreateTranslation(0, -PressOffset) * canvas.Place;
        base.DrawChildren(canvas);
    }

    private void Release(Touch touch)
    {
        Change(ButtonState.Normal);
        if (!touch.IsHold)
            Released?.Invoke();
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

            // A button without variants is darkened or faded instead.
            bool hasVariant = pictures.Has(name);
            Show(hasVariant ? name : look);
            Color = hasVariant ? Color.White : State switch
            {
                ButtonState.Pressed => new(205, 195, 200),
                ButtonState.Disabled => new(255, 255, 255, 110),
                _ => Color.White,
            };
        }

        // The caption keeps its size, which the screen may have chosen.
        if (Caption != null)
        {
            Theme theme = Stage.Current.Theme;
            bool isFaded = State == ButtonState.Disabled;
            Caption.Style = (isFaded ? theme.FadedCaption : theme.Caption(look)) with { Size = Caption.TextSize };
            Caption.Alpha = isFaded ? 0.55f : 1;
        }
    }
}

namespace Rosette.Client.Startup;

/// <summary>The name page of the registration. It rejects names with forbidden words.</summary>
public sealed class InputNameWindow : Sprite
{
    private readonly Label titleText;
    private readonly Label detailText;
    private readonly NameField textField;
    private readonly Button okBtn;

    public InputNameWindow() : base("window")
    {
        At = new(160, -250);
        Size = new(292, 210);
        Touchable = true;
        Add(
            titleText = new Label(Styles.Title.OnCloth()) { Y = 88 },
            detailText = new Label { Y = 40, Align = Align.Center, LineHeight = 1.1f },
            textField = new NameField { Y = -6, Changed = _ => ShowButton(), Confirmed = PushOkBtn },
            okBtn = new Button("register/enter") { Y = -68, Size = new(150, 42) });
        InitWindow();
    }

    public string Text => textField.Text;

    /// <summary>Called with a name that may be used.</summary>
    public Action? Decided { get; init; }

    /// <summary>Gives the text field the keyboard focus.</summary>
    public void TakeFocus() => textField.TakeFocus();

    /// <summary>Returns to the name entry, keeping what was typed.</summary>
    public void InitWindow()
    {
        titleText.Text = TextManager.GetText("register/window/inputNameTitle");
        detailText.Text = TextManager.GetText("register/window/inputNameDetail");
        detailText.Y = 40;
        textField.Active = true;
        okBtn.Caption!.Text = TextManager.GetText("register/enter");
        okBtn.Tapped = PushOkBtn;
        ShowButton();
    }

    private void ShowButton() => okBtn.Enabled = textField.HasName;

    private void PushOkBtn()
    {
        if (!okBtn.Enabled)
            return;

        if (!GlobalHelper.CheckNgWord(Text))
        {
            Decided?.Invoke();
            return;
        }

        titleText.Text = "";
        detailText.Text = TextManager.GetText("common/ngWordException");
        detailText.Y = 10;
        textField.Active = false;
        okBtn.Caption!.Text = TextManager.GetText("register/back");
        okBtn.Tapped = () =>
        {
            InitWindow();
            TakeFocus();
        };
    }
}

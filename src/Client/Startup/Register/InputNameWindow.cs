namespace Rosette.Client.Startup;

/// <summary>The name page of the registration. It rejects names with forbidden words.</summary>
public sealed class InputNameWindow : Node
{
    private readonly WindowPanel entry = new(nameof(InputNameWindow), size: NameField.WindowSize);
    private readonly WindowPanel refusal = new("NameRefused", TextManager.GetText("common/ngWordException"));
    private readonly NameField textField;

    public InputNameWindow()
    {
        At = new(160, -250);
        textField = new(entry) { Confirmed = PushOkBtn };
        entry.Chosen = _ => PushOkBtn();
        refusal.Chosen = _ =>
        {
            InitWindow();
            TakeFocus();
        };
        Add(entry, refusal);
        InitWindow();
    }

    public string Text => textField.Text;

    /// <summary>Called with a name that may be used.</summary>
    public Action? Decided { get; init; }

    /// <summary>Gives the text field the keyboard focus.</summary>
    public void TakeFocus() => textField.TakeFocus();

    /// <summary>Returns to the name entry, keeping what was typed.</summary>
    public void InitWindow() => (entry.Active, refusal.Active) = (true, false);

    private void PushOkBtn()
    {
        if (!textField.HasName)
            return;

        if (GlobalHelper.CheckNgWord(Text))
            (entry.Active, refusal.Active) = (false, true);
        else
            Decided?.Invoke();
    }
}

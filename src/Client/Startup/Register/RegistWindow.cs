namespace Rosette.Client.Startup;

/// <summary>Asks for a name in a dialog, wherever one is needed.</summary>
public sealed class RegistWindow : CommonWindow
{
    private readonly NameField field;

    private RegistWindow() : base(new("Regist", ""))
    {
        Panel.Add(field = new NameField { At = Panel.Paper.Middle, Changed = _ => ShowButton() });
        ShowButton();
    }

    /// <summary>The name; null if the game took the dialog away.</summary>
    public static async Routine<string?> AskName()
    {
        var window = new RegistWindow();
        return await window.Ask() == 0 ? window.field.Text : null;
    }

    private void ShowButton() => Panel.Buttons[0].Enabled = field.HasName;
}

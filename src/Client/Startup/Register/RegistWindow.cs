namespace Rosette.Client.Startup;

/// <summary>A dialog that asks for a player name.</summary>
public sealed class RegistWindow : CommonWindow
{
    private readonly NameField field;

    private RegistWindow() : base(new("Regist", "")) => field = new(Panel) { At = Panel.Paper.Middle };

    /// <summary>Returns the name, or null if the game dismissed the dialog.</summary>
    public static async Routine<string?> AskName()
    {
        var window = new RegistWindow();
        return await window.Ask() == 0 ? window.field.Text : null;
    }
}

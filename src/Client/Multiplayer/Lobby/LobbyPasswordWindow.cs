namespace Rosette.Client.Multiplayer;

/// <summary>The dialog in which a host sets the key of a lobby, and a guest types it.</summary>
public sealed class LobbyPasswordWindow : CommonWindow
{
    /// <summary>The text of a key that is none.</summary>
    public const string NoKey = "----";

    private const int Digits = 4;

    private readonly TextField field;

    private LobbyPasswordWindow(MultiType role, string key) : base(new($"LobbyKey{role}", size: new(292, 216)))
    {
        Panel.Detail.Y = Panel.Paper.Top - 26;
        Panel.Add(
            new Sprite("lock") { At = new(-50, Panel.Paper.Bottom + 28), Zoom = 1.5f },
            field = new TextField(NoKey, "field")
            {
                At = new(14, Panel.Paper.Bottom + 28),
                Size = new(84, 38),
                TextSize = Styles.Large.Size,
                Text = key == NoKey ? "" : key.TrimStart('0'),
                Validate = KeepDigits,
                Changed = AllowKey,
                Confirmed = Panel.Buttons[0].Tap,
            });
        AllowKey(field.Text);
    }

    /// <summary>Returns the key as four digits; null if the player has cancelled.</summary>
    /// <param name="key">What stands in the field at first.</param>
    public static async Routine<string?> Ask(MultiType role, string key = NoKey)
    {
        var window = new LobbyPasswordWindow(role, key);
        return await window.Ask() == 0 ? window.field.Text.PadLeft(Digits, '0') : null;
    }

    protected override void Start() => field.TakeFocus();

    // Zeros alone are no key: to the server they mean that there is none.
    private void AllowKey(string typed) => Panel.Buttons[0].Enabled = typed.Any(static digit => digit != '0');

    // The digits of any script count, and become plain ones.
    private static string KeepDigits(string typed) => string.Concat(typed.Where(char.IsDigit).Take(Digits).Select(char.GetNumericValue));
}

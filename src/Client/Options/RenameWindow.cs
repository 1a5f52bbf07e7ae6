/*
 * Shows a text field with the current name and sends a new one to the server. The OK button and
 * the field's confirmation both end in PushOkBtn, which starts Rename only while the button is
 * enabled and nothing else is going on. Rename checks for forbidden words, then sends the command,
 * and leaves the screen only if that succeeds.
 */
using Rosette.Client.Horses;
using Rosette.Client.Startup;

namespace Rosette.Client.Options;

/// <summary>Lets the player choose another name.</summary>
public sealed class RenameWindow : MenuBase
{
    private readonly WindowPanel panel = new(nameof(RenameWindow), size: NameField.WindowSize);
    private readonly NameField textField;
    private readonly WatchedWindow window;

    public RenameWindow()
    {
        panel.Chosen = _ => PushOkBtn();
        textField = new(panel) { Confirmed = PushOkBtn };
        Add(window = new(panel));
    }

    private Button OkBtn => panel.Buttons[0];

    public override void In()
    {
        window.Area = Area;
        textField.Text = UserDataManager.GetNickname();
        // This holds back the enter key as well, since PushOkBtn looks at the button.
        OkBtn.Enabled = false;
        base.In();
    }

    protected override void EndInAnim() => textField.TakeFocus();

    // The enter key comes here too, also while a dialog is open or the name is on its way.
    private void PushOkBtn()
    {
        if (OkBtn.Enabled && !CommonWindow.IsActive && !App.Current.InputLock.Locked)
            Run(Rename(textField.Text));
    }

    private async Routine Rename(string name)
    {
        // Checked before a command exists, so a forbidden word costs no request. The typed name
        // stays for correction.
        if (GlobalHelper.CheckNgWord(name))
        {
            await CommonWindow.Ask("Confirm", TextManager.GetText("common/ngWordException"));
            textField.TakeFocus();
            return;
        }

        var edit = NetworkManager.GetCmd<NwCmdUserNameEdit>();
        if (await Request(() => edit.ExecCmd(name)))
            TitleBoardManager.Instance.TouchBack();
        else
            textField.TakeFocus();
    }
}

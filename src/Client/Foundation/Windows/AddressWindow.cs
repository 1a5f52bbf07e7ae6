namespace Rosette.Client;

/// <summary>A dialog that names an address which this machine can't open, and offers to copy it.</summary>
public sealed class AddressWindow : CommonWindow
{
    private const string Format = "NoBrowser";
    private const int CopyButton = 0;

    private AddressWindow(Uri address)
        : base(new(Format, TextManager.Format($"{Format}/detail", TextType.CommonWindow, address.AbsoluteUri)))
    {
    }

    /// <inheritdoc cref="PageWindow.Browse" path="/param"/>
    public static async Routine Tell(Uri address, bool followsError = false)
    {
        var window = new AddressWindow(address);
        if ((followsError ? await window.AskNow() : await window.AskOnTop()) == CopyButton)
            PluginManager.SetClipBoard(address.AbsoluteUri);
    }
}

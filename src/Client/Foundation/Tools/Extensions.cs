namespace Rosette.Client;

public static class Extensions
{
    /// <summary>Sets a button's callback and replaces its tap sound.</summary>
    public static T SetCallbackWithSound<T>(this T button, Action callback, SeType seType) where T : Button
    {
        button.Silent = true;
        button.Tapped = () =>
        {
            SoundManager.PlaySe(seType);
            callback();
        };
        return button;
    }

    /// <summary>Closes a button. A tap on it then says why it is closed, or what opens it.</summary>
    public static T Close<T>(this T button, string why) where T : Button
    {
        button.Enabled = false;
        button.Refused = () => PopupWindow.Show(why, button);
        return button;
    }
}

namespace Rosette.Client;

public static class Extensions
{
    /// <summary>Gives a button another sound than the usual one.</summary>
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
}

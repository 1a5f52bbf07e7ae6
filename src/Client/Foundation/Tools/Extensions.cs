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
}

/*
 * Lays out one stamp as a button, icon on the left and text on the right.
 */
namespace Rosette.Client.Multiplayer;

/// <summary>The button that sends a stamp.</summary>
internal sealed class MultiChatButton : Button
{
    /// <summary>
    /// The step of the chat's grid: the button is 86 by 28, so gaps of 5 and 4 stay between
    /// neighbours.
    /// </summary>
    public static readonly Vector2 Pitch = new(91, 32);

    public MultiChatButton(ChatStamp stamp)
    {
        Look = "button-cream";
        Size = Pitch - new Vector2(5, 4);
        Add(
            stamp.Icon(22, new(-29, 1.5f)),
            new Label(stamp.Text, Styles.SmallValue) { At = new(13, 1.5f), MaxWidth = 52 });
    }
}

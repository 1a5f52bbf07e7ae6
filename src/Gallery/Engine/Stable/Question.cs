/*
 * Asks a question in a window and gives the answer back as the result of a routine. Ask adds the
 * window, waits until a button has stored an answer, and removes it again.
 */
namespace Rosette.Gallery;

/// <summary>A window over everything that asks for yes or no.</summary>
public sealed class Question : Node
{
    /// <summary>
    /// Null until a button is tapped; Ask waits for that to change.
    /// </summary>
    private bool? answer;

    private Question(string text)
    {
        // Brings the window in front of nodes with a higher Z. The touchable sheet below spans the
        // whole 320 by 569 screen.
        Z = -100;
        Add(
            new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, 569), Color = new(38, 12, 40, 150), Touchable = true },
            new Sprite("panel") { At = new(160, -280), Size = new(260, 130) },
            new Label(text) { At = new(160, -250), TextSize = 14 },
            new Button("No", "button-cream") { At = new(100, -310), Tapped = () => answer = false },
            new Button("Yes") { At = new(220, -310), Tapped = () => answer = true });
    }

    public static async Routine<bool> Ask(Node over, string text)
    {
        var window = new Question(text);
        over.Add(window);
        try
        {
            await Routine.Until(() => window.answer != null);
            return window.answer!.Value;
        }
        finally
        {
            // In a finally block, so that the window also goes when the wait ends with an
            // exception.
            window.Destroy();
        }
    }
}

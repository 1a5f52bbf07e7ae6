/*
 * Builds pages that show buttons in their states and looks. The two tables make one named row for
 * each ButtonState and one StillButton for each look, so a look added to an array turns up in
 * every row.
 */
namespace Rosette.Gallery;

public static class ButtonPages
{
    private static readonly string[] Looks = ["button-gold", "button-cream", "button-claret", "button-turf"];
    private static readonly string[] RoundLooks = ["button-back", "button-close", "button-info", "button-pause", "button-help"];

    [Gallery("Engine/Buttons")]
    public static Node EveryState() => new Column(Enum.GetValues<ButtonState>().Select(state =>
        new Named($"{state}", new Row(Looks.Select(look => new StillButton("Race", look, state) { Size = new(68, 34) })))));

    [Gallery("Engine/Round buttons")]
    public static Node Round() => new Column(Enum.GetValues<ButtonState>().Select(state =>
        new Named($"{state}", new Row(RoundLooks.Select(look => new StillButton("", look, state) { Size = new(30, 32) })))));

    /// <summary>The line tells what the finger has done to the button.</summary>
    [Gallery("Engine/Button reports")]
    public static Node Reports()
    {
        // Made before the button because the callbacks capture it. Each one overwrites the text,
        // so only the latest report can be read.
        var said = new Label("Tap or hold the button.");
        return new Column(
            new Button("Race")
            {
                Pressed = () => said.Text = "pressed",
                Held = () => said.Text = "held",
                Released = () => said.Text = "released",
                Tapped = () => said.Text = "tapped",
            },
            said);
    }

    /// <summary>A button that stays in one of its states.</summary>
    private sealed class StillButton : Button
    {
        /// <summary>
        /// The state is set once, here. Disabled only turns Enabled off; Pressed sends a touch-down
        /// that nothing here follows with a release; any other state leaves an enabled, untouched
        /// button.
        /// </summary>
        public StillButton(string caption, string look, ButtonState state) : base(caption, look)
        {
            Enabled = state != ButtonState.Disabled;
            if (state == ButtonState.Pressed)
                TouchDown(new(default));
        }
    }
}

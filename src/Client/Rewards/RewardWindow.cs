namespace Rosette.Client.Rewards;

/// <summary>A dialog about one reward: its picture, a text and perhaps a date.</summary>
public sealed class RewardWindow : CommonWindow
{
    private const float PictureHeight = 72;

    private RewardWindow(string format, Reward reward, string detail, string note) : base(new(format, detail, new(298, 250)))
    {
        float y = Panel.Paper.Top - PictureHeight / 2 - 4;
        Panel.Detail.Y -= PictureHeight / 2 - (note == "" ? 0 : 5);
        Panel.Add(
            new Sprite("glow") { Y = y, Size = new(150, 100), Color = Colors.Gold, Alpha = 0.7f },
            new PresentIcons(reward, isFramed: false) { Y = y, Zoom = 1.25f },
            new Label(note, Styles.Small.In(Colors.Quiet)) { Y = Panel.Paper.Bottom + 4, MaxWidth = Panel.Paper.Width });
    }

    /// <inheritdoc cref="CommonWindow.Ask(string, string, Vector2?, Vector2?, int[])"/>
    public static Routine<int> Ask(string format, Reward reward, string detail, string note = "") =>
        new RewardWindow(format, reward, detail, note).Ask();
}

namespace Rosette.Client.Rewards;

/// <summary>A dialog about a reward or a few: their pictures, a text, and a date or what it is good for.</summary>
public sealed class RewardWindow : CommonWindow
{
    private const float PictureHeight = 80;
    private const float NoteWidth = 260;
    private const int MostLargeLines = 3;
    private const int MostRewards = 5;

    private RewardWindow(string format, Node[] pictures, string detail, Label foot, bool isSmallFont = false)
        : base(new(format, detail, new(298, isSmallFont ? 285 : 250), isSmallFont, besides: PictureHeight + foot.TextExtent.Y))
    {
        float y = Panel.Paper.Top - PictureHeight / 2;
        float zoom = pictures.Length == 1 ? 1.5f : isSmallFont ? 0.92f : 1.25f;
        foot.Y = Panel.Paper.Bottom - 1;
        Panel.Detail.Y -= (PictureHeight - foot.TextExtent.Y) / 2;
        Panel.Add(
            new Sprite("glow") { Y = y, Size = new(210, 110), Color = Colors.Gold },
            new Row(pictures) { Y = y, Gap = 8, Zoom = zoom },
            foot);
    }

    /// <param name="note">By default it says what the reward is good for.</param>
    /// <inheritdoc cref="CommonWindow.Ask(string, string, Vector2?, Vector2?, int[])"/>
    public static Routine<int> Ask(string format, Reward reward, string detail, string? note = null) =>
        new RewardWindow(format, [IconOf(reward)], detail, FootOf(note ?? Purpose.Of(reward))).Ask();

    /// <summary>Shows a picture of the kit, for a gain that is no <see cref="Reward"/>.</summary>
    public static Routine<int> Ask(string format, string picture, string detail) =>
        new RewardWindow(format, [new Sprite(picture) { Size = new(46) }], detail, FootOf("")).Ask();

    /// <summary>Shows rewards side by side, and names each on a line of its own. Of many, it counts those that have no room.</summary>
    public static Routine<int> Ask(string format, Reward[] rewards, string note = "")
    {
        int others = rewards.Length - MostRewards;
        rewards = [.. rewards.Take(MostRewards)];
        string names = string.Join('\n', rewards.Select(static one => PresentItemHelper.Describe(one)));
        if (others > 0)
            names += '\n' + TextManager.Format("common/present/others", others);
        bool isFramed = rewards.Length > 1;
        IEnumerable<Node> icons = rewards.Select(one => new PresentIcons(one, isFramed: isFramed));
        return new RewardWindow(format, [.. icons], names, FootOf(note), isSmallFont: rewards.Length > MostLargeLines).Ask();
    }

    private static Label FootOf(string note) =>
        new(note, Styles.Small.In(Colors.Quiet)) { Anchor = Anchor.Bottom, WrapWidth = NoteWidth, Align = Align.Center };

    private static Node IconOf(Reward reward) => new PresentIcons(reward, isFramed: false);
}

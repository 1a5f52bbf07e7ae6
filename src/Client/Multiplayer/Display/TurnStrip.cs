namespace Rosette.Client.Multiplayer;

/// <summary>A player as the turn display names them.</summary>
/// <param name="Number">Their place in the lobby, from 0.</param>
public sealed record TurnPlayer(int Number, string Name, bool IsLost = false);

/// <summary>
/// Tells of one turn of another player: a plate in their silks says who it is and what they are doing, and a pane beside it who comes
/// next. Its place is its left edge.
/// </summary>
internal sealed class TurnStrip : Node
{
    public const float Length = PaneX + PaneWidth;

    private const float SlideTime = 0.5f;
    private const float FadeTime = 1;
    private const float TextX = 38;
    private const float PaneX = 150;
    private const float PaneWidth = 126;
    private const float LineHeight = 12.5f;

    private readonly Node plate;
    private Label doing;

    /// <param name="order">The player on turn, those who follow, and those who are lost.</param>
    public TurnStrip(IReadOnlyList<TurnPlayer> order)
    {
        TurnPlayer now = order[0];
        var pane = new Sprite("panel-night") { X = PaneX, Anchor = Anchor.Left, Size = new(PaneWidth, 29), Alpha = 0 };
        for (int place = 1; place < order.Count; place++)
            pane.Add(Follower(order[place], isNext: place == 1, y: (order.Count / 2f - place) * LineHeight));

        var band = new Sprite("white") { X = Length / 2, Size = new(App.Width, 44), Color = Colors.Veil, Alpha = 0 };
        band.FadeTo(1, SlideTime, Ease.QuadOut);
        Add(band, pane, plate = new Node
        {
            X = -App.Width,
            Nodes =
            [
                new Sprite($"player-plate/{now.Number}") { X = 6, Anchor = Anchor.Left },
                new Sprite($"player-jockey/{now.Number}") { X = 17 },
                new PlayerBadge(now.Number) { At = new(17, -13) },
                Name(now, Styles.Value, new(TextX, 6), width: 96),
                new MultiPlayTrap(beat: 0) { X = 141 },
                new MultiPlayTrap(beat: 0.5f) { X = 152 },
            ],
        });
        doing = SlideIn("turns/thinking");
        plate.MoveTo(default, SlideTime, Ease.QuadOut);
        pane.FadeTo(1, FadeTime, Ease.QuadIn);
    }

    /// <summary>The player has begun to drag.</summary>
    public void PlayInput()
    {
        doing.FadeTo(0, SlideTime, Ease.QuadOut);
        doing = SlideIn("turns/inputting");
    }

    public async Routine Leave()
    {
        StopTweens();
        await FadeTo(0, FadeTime, Ease.QuadOut).Done;
        Destroy();
    }

    private static Node Follower(TurnPlayer player, bool isNext, float y)
    {
        string when = TextManager.GetText(player.IsLost ? "turns/lost" : isNext ? "turns/next" : "turns/afterNext");
        return new()
        {
            Y = y,
            Alpha = player.IsLost ? 0.55f : 1,
            Nodes =
            [
                new Label(when, Styles.FineValue.In(Colors.Gold)) { X = 30, MaxWidth = 23 },
                new PlayerBadge(player.Number) { X = 52, Zoom = 0.9f },
                Name(player, Styles.SmallValue, new(63, 0), width: 58),
            ],
        };
    }

    private static Label Name(TurnPlayer player, TextStyle style, Vector2 at, float width) =>
        new(style.OnCloth()) { IsPlain = true, Text = player.Name, At = at, Anchor = Anchor.Left, MaxWidth = width };

    private Label SlideIn(string key)
    {
        var words = new Label(TextManager.GetText(key), Styles.SmallValue.OnCloth().In(Colors.GoldLight))
        {
            At = new(TextX + 60, -6.5f),
            Anchor = Anchor.Left,
            MaxWidth = 96,
            Alpha = 0,
        };
        plate.Add(words);
        words.MoveTo(new(TextX, words.Y), SlideTime, Ease.QuadOut);
        words.FadeTo(1, SlideTime, Ease.QuadIn);
        return words;
    }
}

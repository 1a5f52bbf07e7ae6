using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// Shows whose turn it is, and hides nothing that a player plans with. While the board is another's, the strip lies on it and leaves
/// rivals and target in sight; the signs of the player's own turn stand on the course.
/// </summary>
public sealed class TurnDisplay : Node
{
    private const float Middle = App.Width / 2;

    // In front of the chat's stamps.
    private const float Depth = RaceDepths.Deck - 2;

    // The strip lets the other player's drag show through.
    private const float SheerAlpha = 0.3f;
    private const float SheerTime = 0.5f;

    private readonly RaceHud hud;
    private readonly MultiPlayTurnInfo banner;
    private readonly MultiPlayInputTime countdown;
    private TurnStrip? strip;
    private MultiPlayOneTurn? sign;
    private Routine? ownTurn;

    public TurnDisplay(RaceHud hud)
    {
        Preload("together", "shouts");
        this.hud = hud;
        RaceLayout layout = RaceLayout.Current;
        Add(
            banner = new MultiPlayTurnInfo { At = new(Middle, layout.TurnBannerY), Z = RaceDepths.Bands },
            countdown = new MultiPlayInputTime
            {
                At = new Vector2(0, hud.CourseBottom) + layout.Clock, Z = Depth, Zoom = layout.IconZoom,
            });
    }

    /// <param name="order">The player on turn, those who follow, and those who are lost.</param>
    /// <param name="restTurn">The turns until this player's own.</param>
    public void ShowOthersTurn(IReadOnlyList<TurnPlayer> order, int restTurn)
    {
        EndTurn();

        strip = new(order) { At = new(Middle - TurnStrip.Length / 2, SeamBelow(row: 1)), Z = RaceDepths.Veil - 1 };
        sign = new(restTurn) { At = new(Middle, SeamBelow(row: 2)), Z = RaceDepths.Veil - 1 };
        Add(strip, sign);

        float SeamBelow(int row) => hud.Board.Y - row * Puzzle.Piece.Side;
    }

    /// <summary>The other player has begun to drag.</summary>
    public void ShowInput()
    {
        strip?.PlayInput();
        strip?.FadeTo(SheerAlpha, SheerTime, Ease.QuadIn);
    }

    /// <param name="secondsLeft">The seconds to begin a drag in; null while they don't run.</param>
    public void ShowOwnTurn(Func<int?> secondsLeft)
    {
        EndTurn();
        ownTurn = Run(StartPlayInfo(secondsLeft));
    }

    /// <summary>Fades out what is shown of the turn.</summary>
    public void EndTurn()
    {
        strip?.Run(strip.Leave());
        sign?.Run(sign.Leave());
        strip = null;
        sign = null;
        ownTurn?.Stop();
        banner.Active = false;
        countdown.Hide();
    }

    private async Routine StartPlayInfo(Func<int?> secondsLeft)
    {
        await banner.TurnAnimation();

        // A skill stops the time, and the same turn goes on with a new count.
        while (true)
        {
            await Until(() => secondsLeft() != null);
            await countdown.Count(secondsLeft);
        }
    }
}

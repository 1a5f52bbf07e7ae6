namespace Rosette.Client.Puzzle;

/// <summary>
/// A block on the screen. It knows how to slip aside, to fall and to burst; where to, the board tells it. The 42 pieces
/// of a board come back as new blocks for ever.
/// </summary>
public sealed class Piece : Sprite
{
    public const float Side = 44;

    /// <summary>Seconds that a block takes to burst.</summary>
    public const float BanishSpeed = 0.32f;

    /// <summary>Seconds until a falling block lands.</summary>
    public const float FallSpeed = 0.12f;

    private const float SpecialSide = 0.8f * Side;
    private const float SwapSpeed = 0.06f;
    private const float FallSpringSpeed = 0.05f;

    /// <summary>How far a falling block sinks in before it springs back.</summary>
    private static readonly Vector2 Overshoot = new(0, -11);

    private static readonly Clip<Piece> Land = new(0.24)
    {
        { (piece, height) => piece.Scale = new(2 - height, height), (0, 1), (0.04, 0.78), (0.13, 1.07), (0.24, 1) },
    };

    private Vector2 goal;
    private Awaited? move;
    private Awaited? banish;

    public Piece() => Size = new(Side);

    public PieceColor PieceColor { get; private set; }

    public bool IsMoved => move is { IsCompleted: false };
    public bool IsBanished => banish is { IsCompleted: false };

    public void Look(PieceColor color, bool isDark, int design)
    {
        PieceColor = color;
        Size = new(color == PieceColor.Special ? SpecialSide : Side);
        if (color != PieceColor.None)
            this.ShowBlock(color, isDark, design);
    }

    /// <summary>Stands whole at its place, whatever it was doing.</summary>
    public void Reset(Vector2 at)
    {
        Rest();
        At = goal = at;
        Alpha = 1;
        Tint = Color.Clear;
    }

    /// <summary>Slips aside while another block is dragged past.</summary>
    public void SwapMove(Vector2 to)
    {
        Rest();
        goal = to;
        move = MoveTo(to, SwapSpeed, Ease.Linear);
    }

    /// <summary>Comes back to the board from the player's hand.</summary>
    public void DropFrom(Vector2 hand, Vector2 to)
    {
        Reset(hand);
        SwapMove(to);
        this.Play(Land);
    }

    /// <summary>Falls into its place. Every fall takes the same time, however deep it is.</summary>
    public Routine FallMove(Vector2 to, float seconds = FallSpeed)
    {
        Rest();
        goal = to;
        Routine fall = Run(Fall(to, seconds));
        move = fall;
        return fall;
    }

    /// <summary>Appears above the board and falls in.</summary>
    public Routine FallIn(Vector2 to)
    {
        Routine fall = FallMove(to);
        Alpha = 0;
        FadeTo(1, FallSpeed, Ease.ExpoInOut);
        return fall;
    }

    private async Routine Fall(Vector2 to, float seconds)
    {
        await MoveTo(to + Overshoot, seconds, Ease.QuadIn).Done;
        this.Play(Land);
        await MoveTo(to, FallSpringSpeed, Ease.CubicIn).Done;
    }

    /// <summary>Falls off the board, slowly.</summary>
    public async Routine DropOut(Vector2 to, float delay)
    {
        await Seconds(delay);
        Alpha = 0.5f;
        await FallMove(to, FallSpeed * 6);
    }

    /// <summary>Takes another colour; the old one blows up and vanishes over it.</summary>
    public void ChangeTo(PieceColor color, bool isDark, int design)
    {
        var old = new Sprite(Picture!) { Size = Size };
        Add(old);
        old.ScaleTo(1.5f, 0.3f);
        old.FadeTo(0, 0.3f, Ease.QuadIn).Ended = old.Destroy;
        Look(color, isDark, design);
    }

    /// <summary>Swells, bursts and is gone.</summary>
    public Routine Match()
    {
        Rest();
        At = goal;
        Routine burst = Run(Burst());
        banish = burst;
        return burst;
    }

    private async Routine Burst()
    {
        // It lights up and swells for a quarter of the time, then it shrinks.
        Tween(
            BanishSpeed,
            t => (Zoom, Tint) = (t < 0.25f ? 1 + 0.6f * t : 1.15f - 0.9f * (t - 0.25f), Color.White.WithAlpha(1 - 4 * t)),
            Ease.Linear);
        await FadeTo(0, BanishSpeed, Ease.Linear).Done;
    }

    private void Rest()
    {
        move?.Stop();
        banish?.Stop();
        StopTweens();
        this.Stop(Land);
        Zoom = 1;
    }
}

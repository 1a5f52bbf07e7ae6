namespace Rosette.Client.Puzzle;

/// <summary>How good a turn was: a word that comes up to the player and flies past.</summary>
public sealed class RankBadge : Node
{
    /// <param name="rank">From 0 on.</param>
    public RankBadge(int rank, bool isHighest)
    {
        Alpha = 0;
        if (isHighest)
            Add(new Sprite("praise-shine") { Glows = true });

        var word = new Sprite();
        word.Show("praise", rank);
        Add(word);
    }

    protected override void Start() => Run(Praise());

    private async Routine Praise()
    {
        Tween(0.5f, t => (Zoom, Alpha) = (0.8f + 0.3f * t, 0.5f + 0.5f * t), Ease.CubicOut);
        await Seconds(0.7f);
        await Tween(0.5f, t => (Zoom, Alpha) = (1.1f + 0.7f * t, 1 - t), Ease.Linear).Done;
        Destroy();
    }
}

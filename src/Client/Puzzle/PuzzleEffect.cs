namespace Rosette.Client.Puzzle;

/// <summary>What flies and counts between the board and the horses. Places are those of the virtual screen.</summary>
public sealed class PuzzleEffect : Node
{
    /// <summary>A combo's light flies to a horse or to the stamina. Its points count when this ends.</summary>
    public Routine PieceBlock(Vector2 from, Vector2 to, PieceColor color)
    {
        var orb = new Sprite();
        orb.Show("orb", (int)color);
        return Fly(from, to, new(PieceLook.GetColor(color), orb));
    }

    /// <summary>A rival's ball flies to the horse that it binds on arrival.</summary>
    public Routine StartBindEffect(Vector2 from, Vector2 to) =>
        Fly(from, to, new(PieceLook.GetColor(PieceColor.Poison), new Sprite("bind-ball")), 0.33f);

    /// <summary>A horse's attack flies to its rival, never twice to the same spot, and bursts there.</summary>
    public async Routine StartAttackEffect(Vector2 from, Vector2 to, PieceColor color)
    {
        Random random = App.Current.Random;
        to += new Vector2(random.Next(-15, 16), random.Next(-8, 9));
        await Fly(from, to, new(PieceLook.GetColor(color)));

        Add(new Flash("impact", 0.32f) { At = to, Zoom = 0.62f, Angle = random.Next(360) });
    }

    /// <summary>Counts the combos of a turn, from the second on.</summary>
    /// <param name="comboNumber">The index of the combo.</param>
    public void MakeComboTexts(int comboNumber, Vector2 at)
    {
        // The whole word stays on the screen, and its number below that of the stamina.
        Vector2 place = new(Math.Clamp(at.X, 36, 284), Math.Min(at.Y, -App.Current.Height + 222));

        // Two numbers on one another can't be read.
        foreach (ComboEffect covered in Children.OfType<ComboEffect>().Where(last => Vector2.Distance(last.At, place) < ComboEffect.Reach))
            covered.Destroy();
        Add(new ComboEffect(comboNumber + 1) { At = place });
    }

    /// <summary>Takes the numbers of the combos away, for the sum of them.</summary>
    public void ClearComboTexts()
    {
        foreach (ComboEffect combo in Children.OfType<ComboEffect>())
            combo.Destroy();
    }

    private Routine Fly(Vector2 from, Vector2 to, FlyingLight light, float seconds = 0.25f)
    {
        Add(light);
        return light.Run(light.Fly(from, to, seconds));
    }
}

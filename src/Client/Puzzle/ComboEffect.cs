/*
 * Shows the number of combos above a word, plays one clip on itself and is destroyed at the clip's
 * end. Whoever creates it must place it before Start, which takes that place as the base of the
 * rise.
 */
namespace Rosette.Client.Puzzle;

/// <summary>Counts a combo: jumps out, stands for a moment and fades.</summary>
public sealed class ComboEffect : Node
{
    /// <summary>Nearer to each other, two of them overlap.</summary>
    public const float Reach = 64;

    private static readonly Clip<ComboEffect> Pop = new(0.9)
    {
        { (effect, zoom) => effect.Zoom = zoom, Ease.QuadOut, (0, 0.4), (0.1, 1.25), (0.2, 1), (0.6, 1), (0.9, 1.1) },
        { (effect, alpha) => effect.Alpha = alpha, Ease.Linear, (0.6, 1), (0.9, 0) },
        { (effect, height) => effect.Y = effect.height + height, (0.2, 0), (0.9, 10) },
        { 0.9, effect => effect.Destroy() },
    };

    /// <summary>
    /// The clip writes Y as an offset from this, rising by 10 between 0.2 and 0.9.
    /// </summary>
    private float height;

    public ComboEffect(int combos)
    {
        Zoom = 0;
        if (PuzzleConfig.GetComboEffectIndex(combos) == 2)
            Add(new Sprite("combo-shine") { Y = 6, Z = 0.1f, Glows = true });
        // The number grows with the combo up to ten: 4 gives size 34, 10 and more give 40.
        Add(
            new FestiveWord($"{combos}", 30 + Math.Min(combos, 10)) { At = new(-2, 8) },
            new FestiveWord(TextManager.GetText("puzzle/combo"), 14) { At = new(0, -14), Z = -0.1f });
    }

    protected override void Start()
    {
        height = Y;
        this.Play(Pop);
    }
}

/*
 * Builds its sprites and particles in their starting state, then plays them through one routine.
 * The caller adds the node and runs StartAnim once, as it ends by destroying the node. Awaited
 * steps set the pace, while tweens that aren't awaited run on beneath them.
 */
namespace Rosette.Client.Puzzle;

/// <summary>The celebration when a turn has cleared the whole board: a word flies in, light breaks out, and off it goes.</summary>
public sealed class PuzzleAllClearEffect : Node
{
    private readonly Sprite veil;
    private readonly Sprite shine;
    private readonly Sprite flash;
    private readonly Sprite caption;
    private readonly Particles stars;

    public PuzzleAllClearEffect()
    {
        Add(
            veil = new Sprite("white") { Size = new(320, 1200), Color = Colors.NightDeep, Alpha = 0.45f },
            shine = new Sprite("all-clear-shine") { Glows = true, Alpha = 0, Zoom = 0.95f },
            stars = new Particles("all-clear-star")
            {
                Life = new(0.8f, 1.4f),
                Speed = new(120, 420),
                Drag = 1.4f,
                Gravity = new(0, -240),
                StartSize = new(14, 30),
                Growth = new(1, 0.3f),
                To = Color.White,
            },
            caption = new Sprite("all-clear") { At = new(480, 120), Zoom = 0.95f },
            flash = new Sprite("white") { Size = new(320, 1200), Alpha = 0 });
    }

    /// <summary>Plays once and is gone.</summary>
    public async Routine StartAnim()
    {
        await caption.MoveTo(default, Frames(4), Ease.Linear).Done;
        SoundManager.PlaySe(SeType.RaceSkill);
        await Seconds(0.15f);

        // Not awaited: the shine brightens while the stars fly and the flash builds up.
        shine.FadeTo(0.5f, Frames(20), Ease.Linear);
        stars.Emit(6);
        await Seconds(0.2f);
        await flash.FadeTo(0.5f, Frames(25), Ease.Linear).Done;

        SoundManager.PlaySe(SeType.GetItem);
        // The veil goes in one step while the flash is at its brightest, which covers the jump.
        veil.Alpha = 0;
        stars.Emit(30);
        caption.ScaleTo(1, Frames(60), Ease.Linear);
        shine.ScaleTo(1, Frames(60), Ease.Linear);
        await flash.FadeTo(0, Frames(10), Ease.Linear).Done;
        await Seconds(0.8f);

        // Moves the whole node, relative to its place. The caption came in from (480, 120), so it
        // leaves in the same direction.
        await MoveTo(At + new Vector2(-480, -120), Frames(4), Ease.Linear).Done;
        Destroy();
    }

    private static float Frames(int count) => count * Clock.Step;
}

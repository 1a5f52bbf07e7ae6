/*
 * Plays one clip from Start and destroys itself at its end, so whoever adds it needs no cleanup.
 * Zoom and alpha act on the whole node, shake and rise on the shield inside it.
 */
namespace Rosette.Client.Racing;

/// <summary>The shield that meets a rival's blow: it appears, shakes, and rises away. It plays once and is gone.</summary>
public sealed class SkillShieldAnim : Node
{
    private const double Appeared = 0.3;
    private const double Shaken = 0.55;
    private const double Gone = Shaken + 1;

    /// <summary>
    /// The shake's literal times must stay between Appeared and Shaken, in rising order.
    /// </summary>
    private static readonly Clip<SkillShieldAnim> Guard = new(Gone)
    {
        { (anim, zoom) => anim.Zoom = zoom, Ease.Linear, (0, 1.5), (Appeared, 1) },
        { (anim, alpha) => anim.Alpha = alpha, Ease.Linear, (0, 0), (Appeared, 1), (Shaken, 1), (Gone, 0) },
        { (anim, x) => anim.shield.X = x, Ease.Linear, (Appeared, 0), (0.34, -3), (0.41, 2.5), (0.48, -1.5), (Shaken, 0) },
        { (anim, y) => anim.shield.Y = y, Ease.Linear, (Shaken, 0), (Gone, 10) },
        { Gone, anim => anim.Destroy() },
    };

    private readonly Sprite shield = new("guard") { Size = new(34) };

    public SkillShieldAnim()
    {
        Add(shield);
        Alpha = 0;
    }

    protected override void Start() => this.Play(Guard);
}

/*
 * Pops up a sign over a short twinkle, lets it drift and fade, then destroys itself. The
 * constructor is private: Shield and Of choose picture, size and drift, and Of returns null for a
 * category without a sign, which callers must expect. One clip serves all signs, since each
 * instance brings its own rise.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The sign that plays once on each horse on which a skill begins to work: a shield, or an arrow up or down.</summary>
public sealed class SkillStartEffect : Node
{
    private static readonly Clip<SkillStartEffect> Pop = new(0.8)
    {
        { (effect, zoom) => effect.sign.Zoom = zoom, Ease.BackOut, (0, 0.2), (0.25, 1) },
        { (effect, share) => effect.sign.Y = share * effect.rise, Ease.QuadOut, (0, -0.5), (0.8, 0.5) },
        { (effect, alpha) => effect.Alpha = alpha, Ease.Linear, (0.55, 1), (0.8, 0) },
        { 0.8, effect => effect.Destroy() },
    };

    private readonly Sprite sign;
    private readonly float rise;

    private SkillStartEffect(string picture, float side, float rise)
    {
        this.rise = rise;
        Add(new Flash("twinkle", 0.5f) { Size = new(70), Glows = true }, sign = new Sprite(picture) { Size = new(side), Zoom = 0 });
    }

    /// <summary>
    /// With a rise of 0 the shield stays in the middle.
    /// </summary>
    public static SkillStartEffect Shield() => new("guard", side: 38, rise: 0);

    /// <summary>The effect of a category; most have none but their icon.</summary>
    public static SkillStartEffect? Of(SkillCategory category) => category switch
    {
        SkillCategory.ShieldUp or SkillCategory.EnemyShieldUp or SkillCategory.Barrier or SkillCategory.Absorb
            or SkillCategory.BindInvalidate or SkillCategory.ReduceDamageNextTurn1 or SkillCategory.ReduceDamageNextTurn2 => Shield(),
        SkillCategory.Enhance or SkillCategory.AllClearEnhance or SkillCategory.MultiAttack or SkillCategory.AllRange
            or SkillCategory.StaminaMaxUp or SkillCategory.Recovery or SkillCategory.EnemyRecovery => new("skill-up", side: 26, rise: 28),
        SkillCategory.ShieldBreake or SkillCategory.SpeedDown or SkillCategory.ConfuseEnemy => new("skill-down", side: 26, rise: -28),
        _ => null,
    };

    protected override void Start() => this.Play(Pop);
}

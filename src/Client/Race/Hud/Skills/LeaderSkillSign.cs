namespace Rosette.Client.Racing;

/// <summary>Says that a leader skill is the cause of what happens just now. It plays once and is gone.</summary>
public sealed class LeaderSkillSign : Sprite
{
    private static readonly Clip<LeaderSkillSign> Pop = new(1)
    {
        { (sign, zoom) => sign.Zoom = zoom, Ease.BackOut, (0, 0.3), (0.2, 1) },
        { (sign, alpha) => sign.Alpha = alpha, Ease.Linear, (0.8, 1), (1, 0) },
        { 1, sign => sign.Destroy() },
    };

    public LeaderSkillSign() : base("panel-night")
    {
        Size = new(112, 22);
        Zoom = 0;
        Add(
            new Sprite("crown") { X = -42, Size = new(18, 13.5f) },
            new Label(TextManager.GetText("race/byLeader"), Styles.Value.OnCloth()) { X = 9, MaxWidth = 80 });
    }

    protected override void Start() => this.Play(Pop);
}

namespace Rosette.Client.Racing;

/// <summary>What horse and jockey are doing.</summary>
public enum HorseState { Base, Gallop, Rush, Boss, LeftArmUp, RightArmUp, Spurt, Whip }

/// <summary>The figure of a horse with its jockey: its skin, its gait and its flashes.</summary>
public sealed class Horse : Puppet
{
    private const float CrossFade = 0.2f;

    /// <summary>The motion of the whip takes two strides; it begins about here, so that the stroke comes soon.</summary>
    private const float WhipStart = 13 / 30f;

    private static readonly string[] Motions =
        ["base", "gallop", "rush", "encountBoss", "winningRunLeftArmUp", "winningRunRightArmUp", "spurt", "whip"];

    private readonly RunnerModel model;
    private Tween? flash;

    /// <param name="gate">Counts from 0, and chooses the cap.</param>
    public Horse(RunnerModel model, NwDataRaceHorse record, int gate, bool isForCloseUps)
    {
        this.model = model;
        Mesh = model.Mesh;
        Color cap = RaceConfig.JockeyColor[gate % RaceConfig.JockeyColor.Count];
        Picture = model.Skins.Paint(record, RaceConfig.JockeyColor, cap, isForCloseUps);
        Gloss = 1;
        model.Charms.Dress(this, record.Name);
    }

    public HorseState State { get; private set; }

    /// <summary>Begins a motion at a share of its length.</summary>
    public void Reset(HorseState state, float phase)
    {
        State = state;
        Play(MotionOf(state), from: phase * MotionOf(state).Length);
    }

    /// <summary>Passes into another motion without falling out of step.</summary>
    public void ChangeState(HorseState state)
    {
        if (state == State)
            return;

        float phase = Time / StrideOf(State) % 1;
        if (state == HorseState.Whip && phase < 2 * WhipStart - 0.5f)
            phase++;
        State = state;
        Play(MotionOf(state), CrossFade, phase * StrideOf(state));
    }

    public void StartAttackAnim() => Flash(Color.White, 0.4f);

    public void StartDamageAnim() => Flash(new(255, 0, 0), 0.35f);

    /// <summary>Lights the figure up in a colour, which dies away.</summary>
    public void Flash(Color color, float seconds)
    {
        flash?.Stop();
        flash = Tween(seconds, share => Tint = color.WithAlpha(color.A / 255f * (1 - share)), Ease.QuadOut);
    }

    private Motion MotionOf(HorseState state) => model.Motions[Motions[(int)state]];

    private float StrideOf(HorseState state) => MotionOf(state).Length / (state == HorseState.Whip ? 2 : 1);
}

namespace Rosette.Client.Racing;

/// <summary>The words at the end of a won race, with rays behind them. They stay until the scene ends.</summary>
internal sealed class StageClear : Node
{
    private readonly ModelType model;
    private readonly Sprite shine = new("all-clear-shine") { Glows = true, Alpha = 0 };

    public StageClear(CourseView view, ModelType model)
    {
        this.model = model;
        CourseWord word = new(view, "word-race-won", down: 0.85f);
        (At, Z) = (word.At, word.Z);
        (word.At, word.Z) = (default, 0);
        Add(shine, word);
    }

    protected override void Start() => Run(model == ModelType.High ? Sparkle() : Shine());

    private async Routine Sparkle()
    {
        Particles stars = new("spark") { Spread = new(125, 18), Rate = 12, Speed = 8, StartSize = new(10, 22), To = Color.White };
        Add(stars);
        shine.FadeTo(0.7f, 0.3f);
        shine.Tween(1.2f, share => shine.Scale = new(1.2f + 0.15f * share, 0.6f + 0.1f * share), Ease.QuadInOut).PingPong = true;
        await Seconds(0.2f);
        stars.Emit(16);
        stars.Play();
    }

    private async Routine Shine()
    {
        shine.Size /= 3;
        while (true)
        {
            await Tween(2, ShowShine, Ease.Linear).Done;
            await Seconds(5);
        }
    }

    private void ShowShine(float share)
    {
        shine.Zoom = float.Lerp(1, 5, share);
        shine.Angle = -20 * share;
        shine.Alpha = share < 0.5f ? 0.5f + share : 2 - 2 * share;
    }
}

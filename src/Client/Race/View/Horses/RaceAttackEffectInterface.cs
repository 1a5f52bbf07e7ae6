namespace Rosette.Client.Racing;

/// <summary>What an attack shows around a horse: six flames of elements, three beyond it and three before it.</summary>
public abstract class RaceAttackEffectInterface : Node
{
    public const int Count = 6;

    private const float FramesASecond = 24;

    private readonly CourseView view;
    private readonly RaceHorse horse;
    private readonly float seconds;
    private readonly HorseElement[] elements = new HorseElement[Count];
    private readonly Picture[][] flames = [.. Enumerable.Range(0, 5).Select(static i => Stage.Current.Pictures.Frames($"blaze-{i}"))];

    private protected RaceAttackEffectInterface(CourseView view, RaceHorse horse, float seconds)
    {
        this.view = view;
        this.horse = horse;
        Age = this.seconds = seconds;
    }

    public bool IsAnim => Age < seconds;

    protected float Age { get; private set; }

    /// <summary>Where the horse is now.</summary>
    protected Vector2 OnTrack => horse.OnTrack;

    /// <param name="burning">Fewer than six take turns.</param>
    public virtual void StartAnim(IReadOnlyList<HorseElement> burning, int comboCount)
    {
        // Half of them belong to each flank, and a mirrored course shows the other one.
        int shift = RaceConfig.IsReverseDir(view.Track.Turn, view.Track.Type) ? Count / 2 : 0;
        for (int i = 0; i < Count; i++)
            elements[i] = burning[(i + shift) % Count % burning.Count];
        Age = 0;
        horse.Figure.Flash(RaceConfig.LightOf(elements[0]).WithAlpha(0.22f), seconds);
    }

    public void Stop() => Age = seconds;

    /// <summary>Flames hide a little less than they shine, so that they grow brighter where they overlap.</summary>
    protected static uint Shining(float alpha) => Color.White.Pack(alpha, light: true) | Color.Black.Pack(alpha * 0.8f);

    // They burn down on a paused course too: the race may be waiting for it.
    protected override void Update() => Age += Stage.Current.Clock.Delta;

    protected override void Draw(Canvas canvas)
    {
        if (!IsAnim || !horse.Active)
            return;

        CourseBrush brush = new(canvas, view);
        float behind = canvas.Z;
        for (int i = 0; i < Count; i++)
        {
            canvas.Z = i < Count / 2 ? behind : behind + CourseView.BeforeHorsesZ;
            DrawFlame(brush, i);
        }
    }

    protected HorseElement ElementOf(int flame) => elements[flame];

    protected Picture PictureOf(int flame)
    {
        Picture[] frames = flames[RaceConfig.PictureOf(elements[flame])];
        return frames[((int)(Age * FramesASecond) + flame * 2) % frames.Length];
    }

    /// <param name="place">Metres ahead of the horse's middle, and up.</param>
    protected Vector3 Near(Vector2 place) => view.InWorld(OnTrack + new Vector2(place.X, 0), place.Y);

    private protected abstract void DrawFlame(in CourseBrush brush, int flame);
}

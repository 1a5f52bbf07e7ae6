namespace Rosette.Client.Racing;

/// <summary>Confetti that the winner rides through: one burst, then a steady rain.</summary>
internal sealed class CourseConfetti(CourseView view) : Node
{
    private const int FirstBurst = 9;

    protected override void Start()
    {
        Z = CourseView.OverlayZ;
        float wind = -MathF.Sign(view.Eye.Right.X) * 50;
        foreach (Picture paper in Stage.Current.Pictures.Frames("confetti"))
        {
            Particles rain = new("white")
            {
                Picture = paper,
                At = view.Extent.Middle,
                Spread = new(view.Width * 0.7f, 0),
                Rate = 6,
                Life = 3.2f,
                Speed = new(60, 320),
                Direction = new(20, 160),
                Gravity = new(wind * 2, -170),
                Drag = 2,
                StartSize = new(4, 7.5f),
                Growth = 1,
                Spin = new(-500, 500),
                To = Color.White,
            };
            Add(rain);
            rain.Emit(FirstBurst);
            rain.At = new(view.Width / 2 - wind, 6);
            rain.Speed = new(0, 40);
            rain.Play();
        }
    }
}

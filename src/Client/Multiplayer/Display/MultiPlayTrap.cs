namespace Rosette.Client.Multiplayer;

/// <summary>A horse shoe that trots on the spot while another player has the turn.</summary>
internal sealed class MultiPlayTrap : Sprite
{
    private const float StridesASecond = 1.4f;
    private const float Lift = 6;

    private float strides;

    /// <param name="beat">The share of a stride by which it is ahead.</param>
    public MultiPlayTrap(float beat) : base("shoe-gold")
    {
        strides = beat;
        Size = new(12);
    }

    protected override void Update()
    {
        strides += StridesASecond * App.Current.Clock.Delta;
        float lifted = MathF.Max(0, MathF.Sin(strides * MathF.Tau));
        Y = Lift * (lifted - 0.4f);
        Angle = 18 * lifted;
    }
}

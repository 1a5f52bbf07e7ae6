/*
 * Shows that something is loading, on a black curtain if the caller wants one. Show places the
 * sign and notes the time, and Update derives the fade and the shoes' hops from the time since
 * then, so no other state has to be reset.
 */
namespace Rosette.Client;

/// <summary>Three golden shoes that gallop on the spot.</summary>
public sealed class LoadingSign : Node
{
    private const float Patience = 0.25f;
    private const float Stride = 0.66f;

    private readonly Curtain board = new(Color.Black);
    private readonly Node sign;
    private readonly Sprite[] shoes = [.. Enumerable.Range(0, 3).Select(i => new Sprite("shoe-gold") { X = (i - 1) * 32, Size = new(24, 24) })];
    private double since;

    public LoadingSign()
    {
        (Z, Active) = (Depths.Loading, false);
        Add(
            board,
            sign = new Node
            {
                new Sprite("panel-night") { Size = new(128, 74) },
                new Label(TextManager.GetText("common/loading")) { Y = -22, TextSize = 10, Color = new(0xFF, 0xF3, 0xB0) },
            });
        sign.Add(shoes);
    }

    public void Show(bool black)
    {
        (Active, board.Active) = (true, black);
        sign.At = new(GlobalConfig.DefaultWindowWidth / 2, -GlobalConfig.DefaultWindowHeight / 2);
        since = App.Current.Clock.FrameTime;
        Update();
    }

    protected override void Update()
    {
        float time = (float)(App.Current.Clock.FrameTime - since);
        // Short waits show no sign: it is invisible for 0.25 seconds and fully there after 0.4.
        sign.Alpha = Math.Clamp((time - Patience) / 0.15f, 0, 1);

        // One after another, with a pause before the next stride, as in a gallop.
        for (int i = 0; i < shoes.Length; i++)
        {
            // Each shoe lags 0.17 of a stride, about 0.11 seconds, behind the one before. Until
            // its first turn the remainder is negative and it rests. It hops in the first half of
            // its stride, highest at a quarter, and rests in the second.
            float step = (time / Stride - i * 0.17f) % 1;
            float hop = step is > 0 and < 0.5f ? MathF.Sin(step * 2 * MathF.PI) : 0;
            shoes[i].Y = 4 + hop * 13;
            shoes[i].Angle = hop * -14;
        }
    }
}

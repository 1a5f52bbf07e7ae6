using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>Dims the board while another player has the turn: lightly, since his drag is to be watched through it.</summary>
public sealed class MultiGreyPanel : Sprite
{
    private const float Strength = 0.6f;
    private const float FadeTime = 0.15f;

    private readonly GreyPanelEffect originalEffect;
    private float shown;

    /// <param name="originalEffect">The race's own veil, to which it gives way.</param>
    public MultiGreyPanel(GreyPanelEffect originalEffect) : base("white")
    {
        this.originalEffect = originalEffect;
        At = originalEffect.At;
        Z = originalEffect.Z;
        Size = originalEffect.Size;
        Color = Colors.Veil;
        Alpha = 0;
    }

    protected override void Update()
    {
        float step = App.Current.Clock.Delta / FadeTime;
        shown = Math.Clamp(shown + (MultiPlayManager.IsMultiOtherTurn ? step : -step), 0, 1);
        Alpha = Strength * shown * (1 - originalEffect.Alpha);
    }
}

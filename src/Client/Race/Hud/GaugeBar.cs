namespace Rosette.Client.Racing;

/// <summary>A trough with a filling, and behind the filling a pale part that shows what is about to come or go.</summary>
public sealed class GaugeBar : Sprite
{
    private const float Rim = 1.4f;

    private readonly Sprite pale = new("gauge-pale") { Fill = 0 };
    private readonly Sprite filling = new();

    public GaugeBar(string picture, Vector2 size) : base("gauge")
    {
        Size = size;
        pale.Size = filling.Size = size - new Vector2(2 * Rim);
        filling.Show(picture);
        Add(pale, filling);
    }

    /// <summary>The filled share, from 0 to 1.</summary>
    public float Share { get => filling.Fill; set => filling.Fill = value; }

    /// <summary>How far the pale part reaches.</summary>
    public float PaleShare { get => pale.Fill; set => pale.Fill = value; }

    public Color PaleColor { set => pale.Color = value; }

    public void ShowFilling(string picture, int frame) => filling.Show(picture, frame);
}

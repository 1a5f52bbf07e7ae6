namespace Rosette.Client.Horses;

/// <summary>The large picture of a horse. It fades in when it has arrived, and breathes.</summary>
public sealed class HorseFigureSprite : Node
{
    /// <summary>Where the ground is, from the middle of the figure.</summary>
    public const float Ground = -84;

    /// <summary>From the hooves of a tall horse to the tips of its ears.</summary>
    public const float Tallest = 176;

    /// <summary>From the tips of the ears to below the chin, in any pose.</summary>
    public const float Head = 92;

    private const float Side = 200;
    private const float EffectTime = 0.2f;

    private static readonly Clip<AssetSprite> Breath = new(3.6, Wrap.Loop)
    {
        { (picture, scale) => picture.Scale.Y = scale, (0, 1), (1.6, 1.012), (3.6, 1) },
    };

    private readonly Node body = new() { Alpha = 0 };
    private readonly AssetSprite picture = new() { Y = -Side / 2, Size = new(Side), Anchor = Anchor.Bottom };

    public HorseFigureSprite()
    {
        Size = new(Side);
        body.Add(new Sprite("shadow") { Y = Ground - 2, Size = new(230, 36), Alpha = 0.6f }, picture);
        Add(body);
        picture.Play(Breath);
    }

    /// <summary>
    /// Something hides all but the head. So the ears are always as high as those of a tall horse, also when it bows or gallops.
    /// </summary>
    public bool LooksOver { get; init; }

    /// <inheritdoc cref="Sprite.Tint"/>
    public Color Tint { get => picture.Tint; set => picture.Tint = value; }

    /// <summary>Leaves only its shape: somebody may still come.</summary>
    /// <param name="depth">From 0 in front to 1 far behind, where it is paler: shapes that overlap stay apart.</param>
    public void Shade(float depth) => (picture.Color, Tint) = (Color.Black, Color.Lerp(Colors.NightDeep, Colors.NightLight, depth));

    /// <param name="arrived">Called when the picture has come and begins to fade in.</param>
    public void SetData(MasterHorseData card, Action? arrived = null)
    {
        body.StopTweens();
        body.Alpha = 0;
        picture.Arrived = () => Run(Appear(arrived));
        picture.Show(AssetType.HorseDetail, card.HorseCardId, card.ImageVersion);
    }

    /// <summary>Fades the horse out.</summary>
    public async Routine DisappearTexture()
    {
        picture.Arrived = null;
        body.StopTweens();
        await body.FadeTo(0, EffectTime, Ease.Linear).Done;
    }

    private async Routine Appear(Action? arrived)
    {
        if (LooksOver)
        {
            Texture texture = picture.Picture!.Texture;
            float above = await Routine.From(Task.Run(texture.FindTop));
            body.Y = Tallest + Ground - Side * (0.5f - above);
        }

        body.FadeTo(1, EffectTime, Ease.Linear);
        arrived?.Invoke();
    }
}

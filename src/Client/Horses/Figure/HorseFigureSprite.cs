namespace Rosette.Client.Horses;

/// <summary>The large picture of a horse. It fades in when it has arrived, and breathes.</summary>
public sealed class HorseFigureSprite : Node
{
    /// <summary>Where the ground is, from the middle of the figure.</summary>
    public const float Ground = -84;

    /// <summary>From the tips of the ears to below the chin, in any pose.</summary>
    public const float Head = 92;

    /// <summary>From the hooves of a tall horse to the tips of its ears.</summary>
    public const float Tallest = 179;

    private const float Side = 200;

    /// <summary>How large a foal is beside a grown horse. Its picture is as large.</summary>
    private const float FoalZoom = 0.88f;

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
        body.Add(Shadow(), picture);
        Add(body);
        picture.Play(Breath);
    }

    /// <summary>Among others a foal is the small one. Alone it takes all the room that there is for a horse.</summary>
    public bool IsAmongOthers { get; init; }

    /// <inheritdoc cref="Sprite.Tint"/>
    public Color Tint { get => picture.Tint; set => picture.Tint = value; }

    /// <summary>What lies under its hooves. It is cool, as on the course: a plum one would be a stain on the green.</summary>
    public static Sprite Shadow() =>
        new("shadow") { Y = Ground - 2, Size = new(230, 36), Color = Color.Black, Tint = new(8, 30, 44), Alpha = 0.6f };

    /// <summary>What a lone horse stands on, in the figure's own measure.</summary>
    public static Sprite Podium() => new("podium") { Y = Ground - 7, Size = new(212, 50) };

    /// <summary>Leaves only its shape: somebody may still come.</summary>
    /// <param name="depth">From 0 in front to 1 far behind, where it is paler: shapes that overlap stay apart.</param>
    public void Shade(float depth) => (picture.Color, Tint) = (Color.Black, Color.Lerp(Colors.NightDeep, Colors.NightLight, depth));

    /// <param name="arrived">Called when the picture has come and begins to fade in.</param>
    public void SetData(MasterHorseData card, Action? arrived = null)
    {
        body.StopTweens();
        body.Alpha = 0;
        body.Zoom = IsAmongOthers && card.Rank == HorseRank.C ? FoalZoom : 1;
        body.Y = Ground * (1 - body.Zoom);
        picture.Arrived = () =>
        {
            body.FadeTo(1, EffectTime, Ease.Linear);
            arrived?.Invoke();
        };
        picture.Show(AssetType.HorseDetail, card.HorseCardId, card.ImageVersion);
    }

    /// <summary>Fades the horse out.</summary>
    public async Routine DisappearTexture()
    {
        picture.Arrived = null;
        body.StopTweens();
        await body.FadeTo(0, EffectTime, Ease.Linear).Done;
    }
}

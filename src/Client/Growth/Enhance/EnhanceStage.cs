using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The upper half of an enhancement's result: grade, experience, and the horse before which its gains are celebrated.</summary>
public sealed class EnhanceStage : Button
{
    /// <summary>The room of a banner, or of grade and experience.</summary>
    private const float HeadingHeight = 96;

    /// <summary>A lower room has its heading beside the horse and not above it.</summary>
    private const float LowRoom = 220;

    /// <summary>The hooves stand so high that the board leaves room for the shadow.</summary>
    private const float Floor = 14;

    private const float HorseHeight = 96 - HorseFigureSprite.Ground;

    /// <summary>Between the edge of the screen and a heading, also for the longest gallop.</summary>
    private const float ZoomBeside = 0.67f;

    private readonly HorseFigureSprite figure = new();
    private readonly Sprite grade = new() { Zoom = 0.75f };
    private readonly Label exp = new(Styles.Title.OnCloth().In(Colors.GoldLight)) { Y = -32 };
    private readonly Node heading = new();
    private readonly Node banners = new();

    // It stands in the free corner of the board under the stage.
    private readonly Label prompt = new(TextManager.GetText("farm/enhance/tapPrompt"), Styles.Value.In(Colors.Claret))
    {
        At = new(140, -123), Z = -1, Anchor = Anchor.Right,
    };

    /// <summary>Where the horse stands when it doesn't leap.</summary>
    private Vector2 stand;

    public EnhanceStage()
    {
        Anchor = Anchor.Bottom;
        Silent = true;
        heading.Add(grade, exp);
        prompt.Tween(0.6f, share => prompt.Alpha = 1 - 0.6f * share, Ease.QuadInOut).PingPong = true;
        Add(figure, heading, banners, prompt);
    }

    /// <summary>The place of the horse on the screen.</summary>
    public Vector2 Focus => At + stand;

    public void Fit(Box room)
    {
        At = new(room.Middle.X, room.Bottom);
        Size = room.Size;
        bool isLow = room.Height < LowRoom;
        heading.At = banners.At = isLow ? new(63, room.Height / 2 + 24) : new(0, room.Height - 24);
        heading.Zoom = banners.Zoom = isLow ? 0.78f : 1;
        figure.Zoom = isLow ? ZoomBeside : (room.Height - HeadingHeight - Floor) / HorseHeight;
        stand = new(isLow ? -93 : 0, Floor - HorseFigureSprite.Ground * figure.Zoom);
        figure.At = stand;
    }

    public void Show(MasterHorseData horse, EnhanceGrade result, int gained)
    {
        grade.Picture = App.Current.Pictures[EnhanceEffect.WordOf(result)];
        grade.Size = grade.Picture.Size;
        exp.Text = gained == 0 ? "" : TextManager.Format("farm/enhance/expFormat", gained);
        figure.SetData(horse);
        banners.Clear();
        prompt.Active = false;
    }

    /// <summary>The horse gives a leap, and the banner appears, with its word in the place of the grade.</summary>
    public Routine Celebrate(GainBanner banner)
    {
        banners.Add(banner);
        figure.Tween(0.35f, share => figure.Y = stand.Y + 14 * MathF.Sin(share * MathF.PI), Ease.Linear);
        return banner.Appear();
    }

    /// <summary>Asks for a tap anywhere on the screen, and waits for it.</summary>
    public async Routine WaitForTap(Func<bool>? unless = null)
    {
        prompt.Active = true;
        await ScreenTouchReactionObject.EndOrTouch(Until(() => unless?.Invoke() == true));
        prompt.Active = false;
    }

    protected override void LateUpdate() => heading.Active = banners.Children.Count == 0;
}

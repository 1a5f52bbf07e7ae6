using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The upper half of an enhancement's result: grade, experience, and the horse before which its gains are celebrated.</summary>
public sealed class EnhanceStage : Button
{
    private const float HeadingHeight = 54;
    private const float FigureHeight = 190;

    /// <summary>The horse stands so high that a banner's board hides only its hooves.</summary>
    private const float Lift = 20;

    private readonly Sprite grade = new() { Zoom = 0.75f };
    private readonly Label exp = new(Styles.Name.OnCloth());
    private readonly Node place = new();
    private readonly Rays rays = new(diameter: 400);
    private readonly HorseFigureSprite figure = new();
    private readonly Node banners = new();

    // It stands in the free corner of the board under the stage.
    private readonly Label prompt = new(TextManager.GetText("farm/enhance/tapPrompt"), Styles.Value.In(Colors.Claret))
    {
        At = new(140, -123), Z = -1, Anchor = Anchor.Right,
    };

    public EnhanceStage()
    {
        Anchor = Anchor.Bottom;
        Silent = true;
        place.Add(rays, figure);
        prompt.Tween(0.6f, share => prompt.Alpha = 1 - 0.6f * share, Ease.QuadInOut).PingPong = true;
        Add(place, grade, exp, banners, prompt);
    }

    public void Fit(Box room)
    {
        At = new(room.Middle.X, room.Bottom);
        Size = room.Size;
        grade.Y = room.Height - 24;
        exp.Y = room.Height - HeadingHeight + 4;
        place.Zoom = (room.Height - HeadingHeight - Lift) / FigureHeight;
        place.Y = Lift + FigureHeight / 2 * place.Zoom;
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
        figure.Tween(0.35f, share => figure.Y = 14 * MathF.Sin(share * MathF.PI), Ease.Linear);
        return banner.Appear(grade.Y);
    }

    /// <summary>Asks for a tap anywhere on the screen, and waits for it.</summary>
    public async Routine WaitForTap(Func<bool>? unless = null)
    {
        prompt.Active = true;
        await ScreenTouchReactionObject.EndOrTouch(Until(() => unless?.Invoke() == true));
        prompt.Active = false;
    }

    protected override void LateUpdate() => grade.Active = banners.Children.Count == 0;
}

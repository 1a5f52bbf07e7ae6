using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// The show in which a horse grows, over the whole screen: it fades in, waits for figure and ground, plays its <see cref="Acts"/> and
/// fades to the result. A touch skips the acts.
/// <code>await new EnhanceEffect(horse, materials, grade).Play(() => Enter&lt;EnhanceExp&gt;());</code>
/// </summary>
public abstract class GrowthEffect : Node, IHoldsInvitations
{
    private const float FadeTime = 0.3f;
    private const float FigureZoom = 1.3f;
    private const float LongestWait = 4;
    private const float Behind = 0.5f;

    private static readonly Color Moonlight = new(140, 190, 255);
    private static readonly Color Darkness = new Color(0x1C, 0x18, 0x58).WithAlpha(0.85f);

    private readonly MasterHorseData horse;
    private readonly Node show = new() { Alpha = 0 };
    private readonly Sprite halo = new("glow") { Size = new(330), Glows = true, Alpha = 0, Z = Behind };
    private readonly Curtain flash = new(Color.White) { Alpha = 0, Z = -Behind };
    private readonly Curtain cover = new(Colors.NightDeep) { Alpha = 0, Z = -Behind };

    /// <param name="materials">Cards or other nodes of a card's size.</param>
    protected GrowthEffect(MasterHorseData horse, IEnumerable<Node> materials)
    {
        this.horse = horse;
        Z = Depths.Header - 2;
        Preload("words", "cards");
        var middle = new Vector2(App.Width / 2, -App.Current.Height * 0.54f);
        var floor = new Sprite("glow")
        {
            Y = HorseFigureSprite.Ground * FigureZoom, Size = new(380, 90), Color = Moonlight, Glows = true, Alpha = 0.5f, Z = Behind,
        };
        Backdrop = new Node { At = middle, Z = Behind };
        Materials = new(materials);
        Middle = new Node { At = middle, Nodes = [floor, halo, Figure, Materials] };
        show.Add(new Night { Z = Behind }, Backdrop, Middle, flash);
        Add(show, cover);
    }

    /// <summary>The place of the horse. What an act adds here lies in front of it.</summary>
    protected Node Middle { get; }

    /// <summary>The same place, behind the horse: for rays, auras and colours.</summary>
    protected Node Backdrop { get; }

    protected HorseFigureSprite Figure { get; } = new() { Zoom = FigureZoom };

    protected MaterialRing Materials { get; }

    /// <summary>The colour into which the show fades at its end.</summary>
    protected Color EndColor { get; init; } = Colors.NightDeep;

    /// <param name="bringResult">Brings the next screen while nothing is seen. It must not wait for the player.</param>
    public async Routine Play(Func<Routine> bringResult)
    {
        App.Current.Overlay<Layer>().Add(this);
        try
        {
            bool hasFigure = false;
            Figure.SetData(horse, () => hasFigure = true);
            await cover.FadeTo(1, FadeTime, Ease.Linear).Done;
            double end = App.Current.Clock.Time + LongestWait;
            Routine loading = Run(App.Current.Preloads.Finish());
            await Until(() => (hasFigure && loading.IsCompleted) || App.Current.Clock.Time > end);
            loading.Stop();

            if (hasFigure)
                await Perform();
            show.Destroy();
            await bringResult();
            await cover.FadeTo(0, FadeTime, Ease.Linear).Done;
        }
        finally
        {
            Destroy();
        }
    }

    /// <summary>What happens on the stage, from top to bottom. A touch stops it anywhere.</summary>
    protected abstract Routine Acts();

    /// <summary>The materials circle the horse and stream into it. It glows brighter with each, and ends as a white shape.</summary>
    protected async Routine Absorb(Color light)
    {
        halo.Color = light;
        await Materials.Circle(light);
        await Materials.StreamIn(share =>
        {
            halo.FadeTo(share, 0.2f);
            Figure.Tint = Color.White.WithAlpha(0.6f * share);
            Pop(1.06f);
            Ripple(light, diameter: 240);
        });
        await Figure.Tween(0.3f, share => Figure.Tint = Color.White.WithAlpha(0.6f + 0.4f * share), Ease.QuadIn).Done;
    }

    /// <summary>A flash, out of which the horse comes in its colours again.</summary>
    protected void Reveal()
    {
        Flash();
        Pop(1.2f);
        halo.FadeTo(0.45f, 0.8f);
        Figure.Tween(0.6f, share => Figure.Tint = Color.White.WithAlpha(1 - share), Ease.QuadOut);
    }

    protected void Flash(float seconds = 0.4f)
    {
        flash.StopTweens();
        flash.Alpha = 1;
        flash.FadeTo(0, seconds, Ease.QuadOut);
    }

    /// <summary>Rays from the horse over the whole screen. The course goes dark: its mown stripes would look like seams in them.</summary>
    protected void Shine(Color light, float alpha = 1)
    {
        Backdrop.Insert(0, new Curtain(Darkness) { At = -Backdrop.At });
        Backdrop.Add(new Rays(820) { Color = light, Alpha = alpha });
    }

    /// <summary>A ring of light that spreads from the horse.</summary>
    protected void Ripple(Color light, float diameter, float delay = 0)
    {
        var ring = new Sprite("ring") { Size = new(diameter), Color = light, Glows = true, Zoom = 0, Alpha = 0.7f };
        Middle.Add(ring);
        ring.ScaleTo(1, 0.6f, Ease.CubicOut, delay);
        ring.FadeTo(0, 0.6f, Ease.QuadOut, delay).Ended = ring.Destroy;
    }

    /// <summary>Stamps a picture such as "word-evolution" above the horse.</summary>
    protected Sprite Announce(string word)
    {
        var sprite = new Sprite(word) { Y = 165, Zoom = 2.4f, Alpha = 0 };
        Middle.Add(sprite);
        sprite.FadeTo(1, 0.1f, Ease.Linear);
        sprite.ScaleTo(Math.Min(1.15f, 304 / sprite.Width), 0.3f, Ease.BackOut);
        return sprite;
    }

    private async Routine Perform()
    {
        show.Alpha = 1;
        Routine acts = Run(Acts());
        await cover.FadeTo(0, FadeTime, Ease.Linear).Done;
        await ScreenTouchReactionObject.EndOrTouch(acts);

        cover.Color = EndColor;
        await cover.FadeTo(1, FadeTime, Ease.Linear).Done;
    }

    private void Pop(float zoom)
    {
        Figure.Zoom = FigureZoom * zoom;
        Figure.ScaleTo(FigureZoom, 0.3f, Ease.QuadOut);
    }

    /// <summary>The course at night, the ground of the stage. The menus behind it are not painted.</summary>
    private sealed class Night : Node
    {
        private static readonly Color Moonlight = new(0x58, 0x6C, 0xD0);

        public Night()
        {
            var course = new Sprite("ground-dusk") { Anchor = Anchor.TopLeft, Color = Moonlight };
            Preload(course.Picture!.Texture);
            Add(new Curtain(Colors.NightDeep), course);
        }

        protected override void Draw(Canvas canvas) => canvas.HideFartherQuads();
    }

    private sealed class Layer : Node;
}

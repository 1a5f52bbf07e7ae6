using Rosette.Client.Horses;

namespace Rosette.Client.Result;

/// <summary>What lies behind the result's panel: the leader on the podium in rays and confetti, or alone on the course at dusk.</summary>
internal sealed class ResultScenery : Node
{
    private const float HorizonDepth = 340;
    private const float HeadRoom = 100;
    private const float LargestZoom = 1.25f;

    /// <summary>A smaller winner would look like a toy. Behind a high panel it stands low, and looks over the edge.</summary>
    private const float SmallestZoom = 0.75f;

    private readonly Node ribbon = new() { At = new(160, -82), Zoom = 0 };
    private readonly Node stand = new() { X = 160 };
    private readonly HorseFigureSprite figure = new() { Y = 30 - HorseFigureSprite.Ground };
    private readonly Confetti cannon = Confetti.Cannon(reach: 130);
    private readonly bool isWin;

    /// <param name="floor">The top edge of the panel.</param>
    public ResultScenery(bool isWin, float floor)
    {
        this.isWin = isWin;
        var ground = new Sprite(isWin ? "ground-gala" : "ground-dusk") { Anchor = Anchor.TopLeft };
        if (Leader is { } card)
            figure.SetData(card);

        (stand.Zoom, stand.Y) = PlaceOn(floor);
        ribbon.Add(new Sprite("ribbon") { Size = new(286, 44) });
        if (isWin || RaceData.IsCloseDefeat)
            ribbon.Add(new Sprite(isWin ? "word-winner" : "word-so-close") { Y = 4, Zoom = 0.68f });
        else
            ribbon.Add(new FestiveWord(TextManager.GetText("result/lost"), 27) { Y = 4 });
        Add(ground);
        if (isWin)
        {
            Add(new Rays(diameter: 560) { At = new(160, -200), Alpha = 0.3f }, Confetti.Rain(rate: 12));
            stand.Add(new Sprite("podium") { Y = 25 });
        }
        else
        {
            ground.Y = DuskY(floor);
        }

        // Ears may reach over the hem of the ribbon.
        stand.Add(figure);
        Add(ribbon, stand, cannon);
    }

    private static MasterHorseData? Leader => RaceData.IsFixedRace && RaceData.FixedHorseCardIds is [> 0 and int card, ..]
        ? MasterDataManager.Instance.GetHorseData(card)
        : UserDataManager.GetUseLeaderHorse()?.Master;

    /// <summary>The textures of its large pictures.</summary>
    public static IEnumerable<Texture> Textures(bool isWin)
    {
        string[] names = isWin ? ["ground-gala", "podium", "word-winner"] : ["ground-dusk", "word-so-close"];
        return names.Select(static name => App.Current.Pictures[name].Texture);
    }

    /// <summary>Where the picture of the dusk must stand, so that its horizon lies behind a horse on this floor.</summary>
    public static float DuskY(float floor) =>
        Math.Clamp(floor + HorizonDepth, 0, Math.Max(0, LayoutAdjuster.Screen_16_9_WindowHeigt - App.Current.Height));

    /// <summary>Makes way for another panel.</summary>
    /// <param name="floor">The top edge of that panel.</param>
    public void StandOn(float floor, float seconds)
    {
        (float zoom, float y) = PlaceOn(floor);
        stand.ScaleTo(zoom, seconds, Ease.CubicOut);
        stand.MoveTo(stand.At with { Y = y }, seconds, Ease.CubicOut);
    }

    public void Cheer()
    {
        cannon.At = stand.At + figure.At * stand.Zoom;
        cannon.Burst(70);
    }

    protected override void Start() => Run(Unfurl());

    private (float Zoom, float Y) PlaceOn(float floor)
    {
        float reach = figure.Y + figure.Height / 2 - 14;
        float room = -floor - HeadRoom;
        float zoom = MathF.Min(LargestZoom, room / (room < reach * SmallestZoom ? HorseFigureSprite.Head : reach));
        return (zoom, Math.Min(floor - 2, -HeadRoom - reach * zoom));
    }

    private async Routine Unfurl()
    {
        await Seconds(0.2f);
        ribbon.ScaleTo(1, 0.4f, Ease.BackOut);
        if (isWin)
            Cheer();
    }
}

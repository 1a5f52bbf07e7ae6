using Rosette.Client.Social;

namespace Rosette.Client.RaceEntry;

/// <summary>What the rows of races and stages share: the cloth and emblem of their kind, the element and the marks.</summary>
public abstract class RacePlate : Button
{
    public const float PlateHeight = 56;

    /// <summary>Where the lines of text begin.</summary>
    protected const float Left = -83;

    private const string WinnersRosette = "rank-plate/6";
    private const float EmblemX = -122;
    private const float FadedAlpha = 0.6f;

    // The ids of the server's boards.
    private const int SpecialBoard = 1;
    private const int EventBoard = 2;

    private readonly Node face = new();
    private (Color Color, Color Light) rest = (Color.White, Color.Clear);

    /// <param name="whatOpens">What the player has to do first; null for an open row. Some kinds of races leave that to the start.</param>
    /// <param name="tapped">Not called by a closed row.</param>
    protected RacePlate(ListedRace race, StageClearStatus status, string? whatOpens, Action tapped)
    {
        Size = new(302, PlateHeight);
        (string? look, string emblem) = LookOf(race, status);
        Add(face, Words);
        if (whatOpens != null && look is null or "row-normal")
        {
            face.Add(
                new Sprite("row-closed") { Size = Size, Color = Colors.Paled, Tint = Colors.PaleLight },
                new Sprite("lock") { X = EmblemX, Zoom = 1.3f });
            Words.Alpha = FadedAlpha;
            this.Close(whatOpens);
            return;
        }

        AddGround(look, race);
        var sign = new Sprite(emblem) { X = EmblemX, Size = new(38) };
        face.Add(sign);
        if (emblem == WinnersRosette)
        {
            Preload(sign.Picture!.Texture);
            sign.Add(new Label("1", Styles.Name.OnCloth()) { Y = 1 });
        }

        if (race.Data.IsAptRace)
        {
            (sign.Y, sign.Zoom) = (7, 0.84f);
            Add(new Label(TextManager.GetText("race/aptitude"), Styles.FineValue.OnCloth())
            {
                At = new(EmblemX - 3, -19.5f), MaxWidth = 47,
            });
        }

        if (MarkOf(status) is { } mark)
            Add(mark);

        Tapped = tapped;
        Pressed = () => Dye((Colors.ShadeLight, Color.Clear));
        Released = () => Dye(rest);
    }

    /// <summary>The lines of text.</summary>
    protected Node Words { get; } = new();

    /// <summary>The flag on the top right corner of what is new or won; null for anything else.</summary>
    public static Sprite? MarkOf(StageClearStatus status)
    {
        string? name = status switch { StageClearStatus.New => "new", StageClearStatus.Clear => "clear", _ => null };
        return name == null ? null : new($"mark-{name}")
        {
            At = new(123, 21),
            Size = new(48, 16),
            Nodes = [new Label(TextManager.GetText($"race/marks/{name}"), Styles.FineValue.OnCloth()) { X = -3 }],
        };
    }

    /// <summary>The element as its block, in the design that the player has chosen; nothing for a race without one.</summary>
    public static Node ElementOf(int element, Vector2 at) =>
        element < 1 ? new Node { Active = false } : new Sprite($"block-{SaveData.BlockId}/{element}") { At = at, Size = new(25) };

    protected void Pale()
    {
        Dye(rest = (Colors.Paled, Colors.PaleLight));
        Words.Alpha = FadedAlpha;
    }

    protected Label AddLine(string text, TextStyle style, float y, float maxWidth, float indent = 0)
    {
        var line = new Label(text, style) { At = new(Left + indent, y), Anchor = Anchor.Left, MaxWidth = maxWidth - indent };
        Words.Add(line);
        return line;
    }

    /// <summary>The friends from a social network who have come this far, on the corner of the emblem.</summary>
    protected void AddFriends(IReadOnlyList<NwDataFacebookId> friends)
    {
        if (FaceBookList.ButtonFor(friends) is not { } button)
            return;

        button.At = new(EmblemX + 18, -12);
        Add(button);
    }

    /// <summary>No picture means a board from the server.</summary>
    private static (string? Look, string Emblem) LookOf(ListedRace race, StageClearStatus status) => race switch
    {
        { Type: RaceType.Ranking, IsTicketRace: false } => (race.Data.IsSuperadvent ? "row-legend" : "row-ranking", "icon-race"),
        { Data.IsNeighborMulti: true } => ("row-allies", "icon-friends"),
        { Type: RaceType.Special or RaceType.Ranking, IsTicketRace: true } => ("row-ticket", "race-ticket"),
        { Data.IsSuperadvent: true } => ("row-legend", "icon-trophy"),
        { Type: RaceType.Normal } => ("row-normal", status == StageClearStatus.Clear ? WinnersRosette : "icon-trophy"),
        { Type: RaceType.Special } => (null, "icon-trophy"),
        _ => (null, "icon-friends"),
    };

    private void AddGround(string? look, ListedRace race)
    {
        var ground = new Sprite(look ?? "row-ranking") { Size = Size };
        face.Add(ground);
        if (look != null)
            return;

        NwaDataRaceBoardVersion? versions = NwCmdBasicInfo.Known?.RaceMenuBoardVersion;
        var board = new AssetSprite { Size = Size, Arrived = () => ground.Active = false };
        if (race is { Type: RaceType.Special, Data.IsRankingRace: false })
            board.Show(AssetType.RaceMenuBoard, SpecialBoard, versions?.SpecialVersion ?? 0);
        else
            board.Show(AssetType.RaceMenuBoard, EventBoard, versions?.EventVersion ?? 0);
        face.Add(board);
    }

    private void Dye((Color Color, Color Light) look)
    {
        foreach (Sprite part in face.All<Sprite>())
            (part.Color, part.Tint) = look;
    }
}

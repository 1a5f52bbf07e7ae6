namespace Rosette.Client.Horses;

/// <summary>
/// A square button with a picture from the server, its <see cref="CardMarks"/> and a line of text that hangs under it. Without
/// a picture it is an empty place. A card that nobody listens to lets touches through.
/// </summary>
public class Card : Button
{
    public const float Side = 50;

    /// <summary>How far the line of text hangs below the card.</summary>
    public const float TextHeight = 12;

    /// <summary>Where a second line stands below the first.</summary>
    public const float SecondLineY = -Side / 2 - 1.5f * TextHeight;

    /// <summary>The place of the heart and of the NEW mark.</summary>
    protected static readonly Vector2 Corner = new(18.5f, 19.5f);

    /// <summary>The right end of the label.</summary>
    private static readonly Vector2 LabelEnd = new(26, -19.5f);

    // Green: a golden frame would be lost on the cards that have one.
    private const string PickedFrame = "card-fit/0";
    private const float FaintAlpha = 0.3f;
    private const int HighestNumber = 10;
    private const float BehindAllCards = 0.1f;

    private readonly Sprite ground;
    private readonly AssetSprite picture = new() { Size = new(Side) };
    private readonly Node marks = new();
    private readonly Label text = new(Styles.SmallValue) { Y = -(Side + TextHeight) / 2, MaxWidth = Side + 2 };
    private Sprite? newMark;

    /// <param name="ground">The picture that is seen until the one from the server has come.</param>
    protected Card(string ground = "card-blank")
    {
        Size = new(Side);
        Silent = true;
        Add(Face = new Node { Nodes = [this.ground = new Sprite(ground) { Size = Size }, picture] }, Ornaments, marks, Tags, text);
    }

    public CardMarks Marks
    {
        get;
        set
        {
            field = value;
            ShowMarks();
        }
    } = CardMarks.None;

    /// <summary>The line under the card.</summary>
    public string Text { get => text.Text; set => text.Text = value; }

    /// <summary>For a card on night or coloured silk, where that line needs an outline. Paper and the menus' ground are light.</summary>
    public bool OnCloth { set => text.Style = value ? Styles.SmallValue.OnCloth() : Styles.SmallValue; }

    /// <summary>The picture and the sprites that pale with it.</summary>
    protected Node Face { get; }

    /// <summary>What lies on the picture and never does.</summary>
    protected Node Ornaments { get; } = new();

    /// <summary>What hangs on the upper edge, also over the frame of a pick.</summary>
    protected Node Tags { get; } = new();

    /// <summary>Seconds in which the picture from the server fades in.</summary>
    protected virtual float AppearTime => 0.4f;

    /// <summary>An empty place in a box or a team.</summary>
    public static Card Blank() => new();

    /// <summary>An empty place that asks to be filled.</summary>
    public static Card Plus() => new ActionCard("panel-inset") { Nodes = [new Sprite("button-plus") { Zoom = 0.7f }] };

    /// <summary>The card that a list offers for taking a pick or a member out.</summary>
    public static Card Remove(Action tapped) => new ActionCard("card-remove") { Tapped = tapped };

    public override bool Covers(Vector2 point) => (Tapped ?? Held ?? Pressed) != null && base.Covers(point);

    /// <summary>Shows the mark of a favourite.</summary>
    public void ShowHeart() => Tags.Add(new Sprite("card-mark/0") { At = Corner });

    /// <summary>Loads the picture. It fades in, unless it was at hand: a list that is redrawn must not flicker.</summary>
    protected void ShowPicture(AssetType type, int id, int version)
    {
        picture.Show(type, id, version);
        ground.Active = picture.Picture == null;
        picture.Arrived = () =>
        {
            picture.Alpha = 0;
            picture.FadeTo(1, AppearTime, Ease.Linear).Ended = () => ground.Active = false;
        };
    }

    /// <summary>Shows the NEW mark until the card is tapped or held.</summary>
    protected void ShowNew() => Tags.Add(newMark = new Sprite("card-mark/1") { At = Corner });

    /// <summary>Called when the player has tapped or held the card, before the screen hears of it.</summary>
    protected virtual void Noticed()
    {
    }

    protected override void OnTap()
    {
        if (Tapped != null)
            Answer();
        base.OnTap();
    }

    protected override void TouchHold(Touch touch)
    {
        if (Held != null && Enabled)
            Answer();
        base.TouchHold(touch);
    }

    private void Answer()
    {
        SoundManager.PlaySe(SeType.ButtonTap);
        newMark?.Destroy();
        Noticed();
    }

    private void ShowMarks()
    {
        bool isPicked = Marks.Number > 0;
        (Color color, Color light) =
            Marks.IsFree || isPicked ? (Color.White, Color.Clear)
            : Marks.Status == CardStatus.Missing ? (Colors.Unlit, Colors.UnlitLight)
            : (Colors.Paled, Colors.PaleLight);
        foreach (Sprite sprite in Face.All<Sprite>())
            (sprite.Color, sprite.Tint) = (color, light);
        Face.Alpha = Ornaments.Alpha = Tags.Alpha = Marks.Status == CardStatus.Impossible ? FaintAlpha : 1;

        marks.Clear();
        if (Marks.Shines)
            marks.Add(new Sprite("glow") { Z = BehindAllCards, Size = new(1.9f * Side), Color = Colors.Gold, Glows = true });
        if (isPicked)
        {
            int frame = Marks.ShowsCheck || Marks.Number > HighestNumber ? HighestNumber : Marks.Number - 1;
            marks.Add(new Sprite(PickedFrame), new Sprite($"card-chosen/{frame}") { At = Corner with { X = -Corner.X } });
        }

        IReadOnlyList<CardLabelType> labels = Marks is { Status: CardStatus.Got, Labels: [] } ? [CardLabelType.GetMark] : Marks.Labels;
        if (labels.Count > 0)
        {
            int[] words = [.. labels.Select(static label => (int)label)];
            marks.Add(new CardBand("card-label", words) { At = LabelEnd, Anchor = Anchor.Right });
        }

        if (Marks.Amount.Length > 0)
            marks.Add(new Label(Marks.Amount, Styles.Value.OnCloth()) { At = new(23, -17), Anchor = Anchor.Right, MaxWidth = 30 });
    }

    /// <summary>A card that is only a button. It alone pales while it is disabled: a pale horse or Lei would look missing.</summary>
    private sealed class ActionCard(string ground) : Card(ground)
    {
        protected override void Update()
        {
            base.Update();
            Alpha = Enabled ? 1 : FaintAlpha;
        }
    }
}

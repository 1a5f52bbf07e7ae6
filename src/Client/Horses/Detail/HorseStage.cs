namespace Rosette.Client.Horses;

/// <summary>
/// The upper part of the detail window, placed by the middle of its top edge: the horse on a podium, with rank and stars on the
/// right. Its types and aptitudes stand on the left, above its card, where they can't hide its head.
/// </summary>
internal sealed class HorseStage : Node
{
    private const float Margin = 6;
    private const float TraitWidth = 70;
    private const float Left = -160 + Margin;

    // From the tip of the ears to the foot of the podium, at the figure's own size.
    private const float FigureHeight = 226;
    private const float LargestZoom = 1.2f;

    public HorseStage(NwDataUserHorse horse, float height)
    {
        MasterHorseData card = horse.Master;
        var (aura, figure) = (new HorseEffect(), new HorseFigureSprite());
        var rank = new RankLabel { At = new(-Left - 31, -22) };
        var stars = new HomeStars { Anchor = Anchor.Left, Angle = -90, At = new(-Left - 12, -41) };
        aura.ChangeEffect(card);
        figure.SetData(card);
        rank.SetData(horse);
        stars.SetHomeRarity(card);
        foreach (Node star in stars)
            star.Angle = 90;

        Add(
            new Node
            {
                Y = FocusOf(height),
                Zoom = ZoomOf(height),
                Nodes = [new Sprite("podium") { Y = HorseFigureSprite.Ground - 7, Size = new(212, 50) }, aura, figure],
            },
            rank,
            stars,
            HorseCardSprite.ForWindow(horse, new(Left + 2 + Card.Side / 2, -height + 3 + Card.Side / 2)),
            new Column(Traits(horse)) { Gap = 1, Align = Align.Left, Anchor = Anchor.TopLeft, At = new(Left, -Margin) },
            new Node { Y = -height + 11, Nodes = [Facts(card)] });
    }

    /// <summary>Where the horse's middle is on a stage of this height.</summary>
    public static float FocusOf(float height) => -height + (FigureHeight - 100) * ZoomOf(height);

    private static float ZoomOf(float height) => MathF.Min(LargestZoom, height / FigureHeight);

    private static IEnumerable<Node> Traits(NwDataUserHorse horse)
    {
        foreach (string type in horse.GetHorseTypeNames())
            yield return new HorseTypeText([new(type, Colors.GoldLight)]);
        foreach ((_, TextCycleAnimElement[] texts) in ShowHorseParameterUsecase.Rows(horse))
            yield return new HorseTypeText(texts);
        if (horse.Master.Campaign is not { } campaign)
            yield break;

        string key = campaign.IsForSomeRaces ? "campaignSpecificRace" : "campaignAllRace";
        yield return new HorseTypeText([new(TextManager.Format($"common/horse/detail/{key}", campaign.Coefficient))], "badge");
    }

    private static Sprite Facts(MasterHorseData card)
    {
        List<string> facts =
        [
            TextManager.Format("common/horse/detail/horseIdFormat", card.HorseCardId),
            TextManager.GetTexts("common/horse/sex")[card.Sex - HorseSex.Male],
            TextManager.Format("common/horse/detail/costFormat", card.Cost),
        ];
        if (!card.Evolutions[0].Exists)
            facts.Add(TextManager.GetText("common/horse/maxEvolution"));
        var line = new Label(string.Join("  ·  ", facts), Styles.SmallValue.In(Color.White)) { MaxWidth = 184 };
        return new("panel-night") { Size = new(line.TextExtent.X + 16, 17), Nodes = [line] };
    }

    /// <summary>One type, aptitude or campaign on a small plate.</summary>
    private sealed class HorseTypeText : Sprite
    {
        public HorseTypeText(TextCycleAnimElement[] texts, string plate = "panel-night") : base(plate)
        {
            // A text that is a little too long is squeezed, a longer one wrapped.
            var label = new TextCycleAnim
            {
                Style = Styles.FineValue.In(Color.White),
                MaxWidth = TraitWidth - 8,
                WrapWidth = TraitWidth,
                LineHeight = 0.9f,
            };
            label.SetTexts(texts);
            Size = new(TraitWidth, label.TextExtent.Y + 4);
            Add(label);
        }
    }
}

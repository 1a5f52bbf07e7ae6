using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// The card of a horse, with its level under it. It shows by itself what the horse has: heart or NEW, harness, breakthrough,
/// and the bonuses of events. To show another horse, make another card.
/// <code>new HorseCardSprite(horse) { Param = ParamType.Cost, Held = () => Run(MenuHorseDetail.Show(horse)) }</code>
/// </summary>
public sealed class HorseCardSprite : Card
{
    private const int GleamingRarity = 8;

    private readonly Node fitting = new();

    // Above the ears, and between the crown and the heart on the corners.
    private readonly Node events = new() { At = new(2, 25), Zoom = 0.74f };

    public HorseCardSprite(NwDataUserHorse horse) : this(horse, horse.Master)
    {
        Param = ParamType.Level;
        ShowEvents();
        if (horse.Master.IsPowerupHorse)
            return;

        if (horse.IsFavorite)
            ShowHeart();
        else if (horse.IsNew)
            ShowNew();
    }

    /// <summary>A card of the tables, for books and previews: the picture without text and bonuses.</summary>
    public HorseCardSprite(MasterHorseData card) : this(new NwDataUserHorse(card, 1), card)
    {
    }

    private HorseCardSprite(NwDataUserHorse horse, MasterHorseData card)
    {
        Horse = horse;
        ShowPicture(AssetType.HorseCard, card.HorseCardId, card.ImageVersion);
        if (card.Rarity >= GleamingRarity)
            Face.Add(new CardGleam());
        if (horse.Harness.Count() is > 0 and int worn)
        {
            var nails = new Sprite($"card-gear-{card.Rarity - 1}/{worn - 1}") { Y = 21.5f, Zoom = 0.8f };
            Face.Add(nails);
            events.Y += 2;
        }

        // The picture tells the first element by its colour.
        if (card.HasSecondElement)
            Face.Add(new Sprite($"element-{card.SubElement}") { X = -17, Size = new(13) });

        if (horse.Breakthrough != null)
            Ornaments.Add(new Sprite("card-breakthrough"));
        Ornaments.Add(fitting);
        Tags.Add(events);
    }

    /// <summary>The numbers are those of the pictures "card-event".</summary>
    private enum Bonus { Ranking, Campaign, CampaignForSomeRaces }

    /// <summary>The horse; for a card of the tables, one of level 1 that nobody owns.</summary>
    public NwDataUserHorse Horse { get; }

    /// <summary>Which of the horse's values stands under the card.</summary>
    public ParamType Param { set => Text = Horse.GetParamText(value); }

    /// <summary>The card of a horse, or an empty place.</summary>
    public static Card OrBlank(NwDataUserHorse? horse) => horse == null ? Blank() : new HorseCardSprite(horse);

    /// <summary>The card without text, as the windows show it. On the way into a race, only a ranking race has its bonus shown.</summary>
    public static HorseCardSprite ForWindow(NwDataUserHorse horse, Vector2 at)
    {
        var card = new HorseCardSprite(horse) { At = at, Text = "" };
        card.ShowEvents(showsRanking: MainMenuLogic.Instance?.CurMenuType != MenuType.RaceList || SaveData.RacePage == RaceType.Ranking);
        return card;
    }

    /// <summary>Shows the bonuses of ranking race and campaign. With a race, a campaign for other races is left out.</summary>
    public void ShowEvents(int raceId = HorsePower.AnyRace, bool showsRanking = true)
    {
        List<int> bonuses = [];
        if (showsRanking && Horse.Master.IsRankingRevision())
            bonuses.Add((int)Bonus.Ranking);
        if (Horse.Master.Campaign is { IsForSomeRaces: false })
            bonuses.Add((int)Bonus.Campaign);
        else if (Horse.Master.Campaign is { } campaign && campaign.GetSpecialRating(raceId) != 1)
            bonuses.Add((int)Bonus.CampaignForSomeRaces);

        events.Clear();
        if (bonuses.Count > 0)
            events.Add(new CardBand("card-event", bonuses));
    }

    /// <summary>Frames the card by how the race suits the horse: red when it doesn't, green at its best distance.</summary>
    /// <param name="isChangeable">The player could take another horse: an arrow points the misfit out.</param>
    public void ShowFittingIfNeeded(bool noFit, bool bestDistance, bool isChangeable)
    {
        fitting.Clear();
        if (noFit || bestDistance)
            fitting.Add(new Sprite(noFit ? "card-fit/1" : "card-fit/0"));
        if (noFit && isChangeable)
            fitting.Add(new Sprite("card-unfit") { At = new(17, -16) });
    }

    protected override void Noticed()
    {
        Horse.IsNew = false;
        BadgeManager.RemoveNewHorseId(Horse.HorseId);
    }
}

using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Social;

namespace Rosette.Client.RaceEntry;

/// <summary>The poster of a race that isn't on every day: its name and motto, its <see cref="RaceTerm"/>, and who is made for it.</summary>
public sealed class RacePoster : Poster
{
    public RacePoster(ListedRace race, float height, Action tapped)
        : base(GroundOf(race), race.Data.Name, DetailOf(race), height)
    {
        Preload("posters");
        Cast = race switch
        {
            { IsTicketRace: true } => Ticket(),
            { Type: RaceType.Ranking } => WinnersStand(),
            { Type: RaceType.Special } => new TeamFigures(BestOf(race.Data.StageElement), HorseHeight),
            _ => new TeamFigures(TeamFigures.Lineup.Take(3), HorseHeight),
        };
        Tapped = tapped;
        Words.Add(new Row(
            RacePlate.ElementOf(race.Data.StageElement, at: default),
            new RaceTerm(race, Styles.Value.OnCloth(), maxWidth: 180)));
        if (race.Data.IsAptRace)
            Add(new Label(TextManager.GetText("race/aptitude"), Styles.SmallValue.OnCloth()) { At = new(-110, 15 - height / 2) });

        if (RacePlate.MarkOf(race.Status) is { } mark)
        {
            mark.Y = height / 2 - 7;
            Add(mark);
        }

        if (FaceBookList.ButtonFor([.. race.Data.StageList.SelectMany(static stage => stage.Friends)]) is { } friends)
        {
            friends.At = new(128, height / 2 - 32);
            Add(friends);
        }
    }

    /// <summary>On a low poster the ears stay below the mark in its corner.</summary>
    private float HorseHeight => MathF.Min(MathF.Min(CastHeight, Height - 30), 250);

    private static string GroundOf(ListedRace race) => race switch
    {
        { Type: RaceType.Ranking } => "ground-gala",
        { Type: RaceType.Special, IsTicketRace: false, Data.IsSuperadvent: false } => "ground-course",
        _ => "ground-dusk",
    };

    private static string DetailOf(ListedRace race) =>
        race.IsTicketRace ? TextManager.Format("race/ticketCount", race.Data.OwnTicketNum) : race.Data.SubTitle;

    /// <summary>The player's rarest horse of an element, or else the leader.</summary>
    private static IEnumerable<NwDataUserHorse> BestOf(int element) => UserDataManager.GetHorseList()
        .Where(horse => horse.Master.CanRace && (int)horse.Master.Element == element)
        .OrderByDescending(static horse => horse.Master.Rank)
        .Concat(TeamFigures.Lineup)
        .Take(1);

    private Sprite Ticket() =>
        new("poster-ticket") { Y = Height * 0.24f, Zoom = MathF.Min(1.1f, Height / 290), Angle = 8 };

    /// <summary>The player's leader stands where the winner will, below the words.</summary>
    private Node WinnersStand() => new()
    {
        Zoom = HorseHeight / 280,
        Nodes = [new Sprite("podium") { Y = 14 }, new TeamFigures(TeamFigures.Lineup.Take(1), 250) { Y = 24 }],
    };
}

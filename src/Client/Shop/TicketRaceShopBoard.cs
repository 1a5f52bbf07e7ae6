using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Shop;

/// <summary>The poster of a race that takes a ticket, with the price of one. Until it may be bought again it counts down.</summary>
public sealed class TicketRaceShopBoard : Poster
{
    private readonly NwDataTicketRaceShop ticket;
    private readonly Label countdown = new(Styles.Name.OnCloth());
    private readonly Sprite price = new("button-gold") { Size = new(150, 50) };
    private int? shownSeconds;

    public TicketRaceShopBoard(NwDataTicketRaceShop ticket, float height, Action tapped)
        : base("ground-dusk", ticket.RaceName, TextManager.Format("shop/ticket/ticketCount", ticket.OwnTicketNum), height)
    {
        this.ticket = ticket;
        Tapped = tapped;
        Cast = new Node
        {
            Y = height * 0.38f,
            Zoom = MathF.Min(1.1f, height / 270),
            Nodes = [new Rays(diameter: 250) { Color = Colors.GoldLight, Alpha = 0.6f }, new Sprite("poster-ticket") { Angle = 8 }],
        };
        price.Add(
            new Label(TextManager.GetText("shop/ticket/buy"), Styles.Name) { Y = 12 },
            new Purse("shoe-gold", 52) { Y = -8, Zoom = 1.15f, Text = $"{NwCmdBasicInfo.Known!.GoldPrices.RaceTicket}" });
        countdown.Y = price.Y = 32 - height / 2;
        Add(price, countdown, RacePlate.ElementOf((int)ticket.StageElement, at: new(128, 24 - height / 2)));
    }

    /// <summary>A wait in the units that it needs.</summary>
    public static string CountdownText(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { Days: > 0 } left => TextManager.Format("shop/ticket/repurchCountDays", left.Days, left.Hours, left.Minutes, left.Seconds),
        { Hours: > 0 } left => TextManager.Format("shop/ticket/repurchCountHours", left.Hours, left.Minutes, left.Seconds),
        { Minutes: > 0 } left => TextManager.Format("shop/ticket/repurchCountMinutes", left.Minutes, left.Seconds),
        _ => TextManager.Format("shop/ticket/repurchCountSeconds", seconds),
    };

    protected override void Update()
    {
        base.Update();
        int seconds = Math.Max(0, ticket.TimeLeft - TimeManager.GetIntervalTime(SaveTimeType.TicketsRepurchTime));
        if (seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        Enabled = price.Active = seconds == 0;
        countdown.Text = seconds == 0 ? "" : CountdownText(seconds);
    }
}

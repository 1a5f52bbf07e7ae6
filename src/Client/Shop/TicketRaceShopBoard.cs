using Rosette.Client.Rewards;

namespace Rosette.Client.Shop;

/// <summary>A race ticket in the shop. Until it may be bought again it is shaded and counts down.</summary>
public sealed class TicketRaceShopBoard(NwDataTicketRaceShop ticket, Action tapped) : Node
{
    private readonly Label countdown = new(Styles.Value.OnCloth()) { At = new(138, -18), Anchor = Anchor.Right };
    private int? shownSeconds;

    /// <summary>A wait in the units that it needs.</summary>
    public static string CountdownText(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { Days: > 0 } left => TextManager.Format("shop/ticket/repurchCountDays", left.Days, left.Hours, left.Minutes, left.Seconds),
        { Hours: > 0 } left => TextManager.Format("shop/ticket/repurchCountHours", left.Hours, left.Minutes, left.Seconds),
        { Minutes: > 0 } left => TextManager.Format("shop/ticket/repurchCountMinutes", left.Minutes, left.Seconds),
        _ => TextManager.Format("shop/ticket/repurchCountSeconds", seconds),
    };

    protected override void Start() => Add(countdown);

    protected override void Update()
    {
        int seconds = Math.Max(0, ticket.TimeLeft - TimeManager.GetIntervalTime(SaveTimeType.TicketsRepurchTime));
        if (seconds == shownSeconds)
            return;

        if (shownSeconds == null || seconds == 0 || shownSeconds == 0)
            ChangeView(isOnSale: seconds == 0);
        countdown.Text = seconds == 0 ? "" : CountdownText(seconds);
        shownSeconds = seconds;
    }

    private void ChangeView(bool isOnSale)
    {
        var icon = new Sprite("race-ticket") { Size = new(44) };
        if (App.Current.Pictures.Has($"element-{ticket.StageElement}"))
            icon.Add(new Sprite($"element-{ticket.StageElement}") { At = new(15, -15) });

        Find<OfferBoard>()?.Destroy();
        Insert(0, new OfferBoard(icon, ticket.RaceName, TextManager.Format("shop/ticket/ticketCount", ticket.OwnTicketNum))
        {
            End = isOnSale ? OfferBoard.Price($"{NwCmdBasicInfo.Known!.GoldPrices.RaceTicket}", "shoe-gold") : null,
            IsClosed = !isOnSale,
            Tapped = tapped,
        });
    }
}

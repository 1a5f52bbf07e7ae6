namespace Rosette.Server;

/// <summary>Logins and the daily bonus, which begins after the tutorial races.</summary>
public static class Login
{
    private static readonly Refusal Unreadable = new("unreadable");

    [Api("appli_login", Idempotent = true)]
    public static Answer<NwDataAuth> LogIn(LoginRequest request, World world)
    {
        if (world.Edit(request.UserId) is not { } player)
            return world.HasAccount(request.UserId) ? Unreadable : Refusal.NotFound;

        Credentials credentials = player.Credentials;
        if (!credentials.IsCode(request.SecureCode) && !AccountTransfer.Complete(player, request.SecureCode, world))
        {
            if (request.SecureCode == null || !world.IsHost(request.HostKey) || !credentials.IsOn(request.SerialNumber))
                return Refusal.NotFound;

            // The stables of this machine have gone back to a copy that is older than the player's code. Where no device is noted, the
            // stable may as well have moved on.
            credentials.SecureCode = Secret.Digest(request.SecureCode);
        }

        credentials.Device = request.SerialNumber;
        Calendar calendar = player.Calendar;
        calendar.LastLogin = world.Now;
        player.Facebook = SocialIds.Of(request) ?? player.Facebook;
        LimitWaits(player, world);

        if (player.Tutorials.Races && request.StartDatetime != calendar.Start)
        {
            calendar.Start = request.StartDatetime;
            calendar.Greeting = Greet(player, world);
            LobbyEntrance.CancelLeft(player, world);
        }

        string token = credentials.IssueToken(world.Now);
        return calendar.Greeting with { AccessToken = $"{player.Id}-{token}", AliasCd = player.AliasCd };
    }

    /// <summary>A clock that was put back must not keep the player waiting: no wait lasts longer than if it began now.</summary>
    private static void LimitWaits(Account player, World world)
    {
        DateTimeOffset now = world.Now;
        if (player.EntryPoints.Since > now)
            player.EntryPoints.Since = now;

        Limit(player.Helpers, _ => now);
        Limit(player.NextRaceTickets, _ => now.AddHours(world.Season.Economy.Shop.TicketRace.HoursUntilAgain));
        Limit(player.ComingFriends, id => now + InventedPlayer.TimeToAnswer(id));
    }

    private static void Limit(IDictionary<int, DateTimeOffset> times, Func<int, DateTimeOffset> latest)
    {
        foreach ((int id, DateTimeOffset time) in times.ToArray())
            times[id] = time < latest(id) ? time : latest(id);
    }

    private static NwDataAuth Greet(Account player, World world)
    {
        Calendar calendar = player.Calendar;
        int help = world.Season.Economy.Helper.PointsWhenOthersTakeYours * (calendar.HelpedFriends + calendar.HelpedOthers);
        var greeting = new NwDataAuth
        {
            FriendHelpNum = calendar.HelpedFriends,
            OtherHelpNum = calendar.HelpedOthers,
            GetFriendPoint = help,
        };
        player.Earn(PresentItemType.SilverHorseShoe, help, world);
        calendar.HelpedFriends = 0;
        calendar.HelpedOthers = 0;

        // A clock that was put back over midnight doesn't bring the same day twice.
        var today = DateOnly.FromDateTime(world.Now.Date);
        if (calendar.LastDay == today || calendar.LastDay == today.AddDays(1))
            return greeting;

        calendar.DaysInARow = calendar.LastDay == today.AddDays(-1) ? calendar.DaysInARow + 1 : 1;
        calendar.Days++;
        calendar.LastDay = today;
        player.Deeds.Count(Deed.Login, world.Now);
        return GiveBonus(greeting, player, world);
    }

    private static NwDataAuth GiveBonus(NwDataAuth greeting, Account player, World world)
    {
        const int BigDay = 5;
        Economy economy = world.Season.Economy;
        Calendar calendar = player.Calendar;

        int[] money = economy.Login.MoneyByDaysInARow;
        int moneyToday = money[Math.Min(calendar.DaysInARow, money.Length) - 1];
        List<Reward> bonus = [.. economy.Login.EachDay, new(PresentItemType.Money, 0, moneyToday)];
        if (calendar.Days % BigDay == 0)
            bonus.AddRange(economy.Login.EveryFifthDay);
        foreach (Reward reward in bonus)
            player.Receive(reward, "Login bonus", world);

        return greeting with
        {
            LoginNum = calendar.DaysInARow,
            TotalLoginNum = calendar.Days,
            NextLoginNum = (calendar.Days + BigDay - 1) / BigDay * BigDay,
            GetGoldHorseShoe = Sum(PresentItemType.GoldHorseShoe),
            GetLoginFriendPoint = Sum(PresentItemType.SilverHorseShoe),
            GetMoney = Sum(PresentItemType.Money),
            StampRally = Stamp(player, world),
        };

        int Sum(PresentItemType type) => bonus.Where(reward => reward.Type == type).Sum(reward => reward.Count);
    }

    /// <summary>The first days bring a stamp each; its present waits in the present box.</summary>
    private static Stamprally? Stamp(Account player, World world)
    {
        Reward[] stamps = world.Season.Economy.StampRally;
        int day = player.Calendar.Days;
        if (day > stamps.Length)
            return null;

        player.Send(stamps[day - 1], $"Stamp of day {day}", world);
        return new(day, [.. stamps.Select(reward => new StamprallyInfo(reward.Type, reward.Id, reward.Count, reward.Id))]);
    }
}

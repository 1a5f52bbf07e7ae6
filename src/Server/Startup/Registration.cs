namespace Rosette.Server;

/// <summary>Creates accounts and issues their login codes.</summary>
public static class Registration
{
    private static readonly Refusal AlreadyIssued = new("alreadyIssued");

    [Api("member_regist")]
    public static Answer<NwDataRegistUser> Register(RegistUserRequest request, World world)
    {
        Economy economy = world.Season.Economy;
        StartingTeam? team = economy.StartingTeams.FirstOrDefault(team =>
            team.Horses.Select(horse => horse.HorseCardId).SequenceEqual(request.HorseCardIds));
        if (team == null || !PlayerName.IsValid(request.Name, world.Season.BadWords))
            return Refusal.InvalidRequest;

        Account player = world.CreateAccount(request.Name);
        player.HorseBox = economy.Start.HorseBox;
        player.LeiBox = economy.Start.LeiBox;
        player.EntryPoints.Points = player.Limits(world).EntryPoints;
        player.EntryPoints.Since = world.Now;
        player.Teams.Add(new() { Id = 1, Horses = [.. team.Horses.Select(horse => player.Add(horse, world).HorseId)] });
        for (int id = 2; id <= Account.MostTeams; id++)
            player.Teams.Add(new() { Id = id, Horses = [.. Enumerable.Repeat(NwDataTeamDetail.EmptyPlace, NwDataTeamDetail.Places)] });

        // The login code comes with a request of its own, which can be repeated until the player has got it.
        return new NwDataRegistUser(player.Id, player.AliasCd, "");
    }

    /// <summary>
    /// Hands out the login code, once. A player who asks again with a retry code hasn't got it and is given a new one;
    /// after the first login that is over for good, or anybody could take the account. Only the game that runs this server
    /// may lose the code later too: the stable lies in its own folder.
    /// </summary>
    [Api("secure_code")]
    public static Answer<NwDataGetSecure> IssueCode(SecureCodeRequest request, World world)
    {
        if (world.Edit(request.UserId) is not { Credentials: { } credentials } player)
        {
            if (!world.IsHost(request.HostKey) || !world.HasAccount(request.UserId))
                return AlreadyIssued;

            // A damaged stable can't note its code. The login tells the player of the damage, and takes the code once a copy is back.
            return new NwDataGetSecure(Secret.New());
        }

        // A stable that has moved on belongs to the device that it has moved to.
        if (world.IsHost(request.HostKey) && (credentials.Device == null || credentials.IsOn(request.SerialNumber)))
            return new NwDataGetSecure(credentials.IssueCode());
        if (player.HasLoggedIn)
            return AlreadyIssued;

        // Only the player's own machine can make the retry code, so the first one that comes is the right one.
        if (request.Retry != null)
            credentials.RetryCode ??= Secret.Digest(request.Retry);
        if (credentials.SecureCode != null && !Secret.Matches(request.Retry, credentials.RetryCode))
            return AlreadyIssued;

        return new NwDataGetSecure(credentials.IssueCode());
    }
}

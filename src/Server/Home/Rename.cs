namespace Rosette.Server;

/// <summary>A player's change of name, under the same rules as the first one.</summary>
public static class Rename
{
    [Api("user_name_change")]
    public static Answer<NwDataUserNameEdit> Change(UserNameEditRequest request, Account player, World world)
    {
        if (!PlayerName.IsValid(request.Name, world.Season.BadWords))
            return Refusal.InvalidRequest;

        player.Nickname = request.Name;
        return new NwDataUserNameEdit(player.Nickname);
    }
}

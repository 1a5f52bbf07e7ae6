namespace Rosette.Shared;

public enum SchemeType { MultiRoom = 1, FriendInvite }

/// <summary>An invitation to a friendship or to a multiplayer room, which reaches the game as a link.</summary>
public sealed record Invitation(SchemeType Type, string Code)
{
    private const string MultiRoomScheme = "zorvi://multi_invite?code=";
    private const string FriendInviteScheme = "zorvi://friend_invite?code=";
    private const int LongestCode = 32;

    public string Link => (Type == SchemeType.MultiRoom ? MultiRoomScheme : FriendInviteScheme) + Code;

    private bool IsWellFormed => Code.Length is > 0 and <= LongestCode &&
        (Type == SchemeType.MultiRoom ? Code.All(char.IsAsciiLetterOrDigit) : PlayerCode.NumberOf(Code) != null);

    /// <summary>Null unless the text ends in one of the two links, with a well-formed code.</summary>
    public static Invitation? Read(string text)
    {
        return After(MultiRoomScheme, SchemeType.MultiRoom) ?? After(FriendInviteScheme, SchemeType.FriendInvite);

        Invitation? After(string scheme, SchemeType type) =>
            text.Split(scheme) is [_, string code] && new Invitation(type, code.Trim()) is { IsWellFormed: true } found ? found : null;
    }
}

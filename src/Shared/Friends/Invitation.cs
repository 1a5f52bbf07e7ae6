namespace Rosette.Shared;

public enum SchemeType { MultiRoom = 1, FriendInvite }

/// <summary>An invitation to a friendship or to a multiplayer room, which reaches the game as a link.</summary>
public sealed record Invitation(SchemeType Type, string Code)
{
    /// <summary>Systems open links that begin so with the game.</summary>
    public const string Scheme = "zorvi";

    private const string MultiRoomScheme = Scheme + "://multi_invite?code=";
    private const string FriendInviteScheme = Scheme + "://friend_invite?code=";
    private const int LongestCode = 32;

    public string Link => (Type == SchemeType.MultiRoom ? MultiRoomScheme : FriendInviteScheme) + Code;

    private bool IsWellFormed => Code.Length is > 0 and <= LongestCode &&
        (Type == SchemeType.MultiRoom ? Code.All(char.IsAsciiLetterOrDigit) : PlayerCode.NumberOf(Code) != null);

    /// <summary>Null unless the text ends in one of the two links, with a well-formed code.</summary>
    public static Invitation? Read(string text)
    {
        // On its way through browsers and mail programs a link may get a slash in front of its question mark.
        string link = text.Replace("/?", "?");
        return After(MultiRoomScheme, SchemeType.MultiRoom) ?? After(FriendInviteScheme, SchemeType.FriendInvite);

        Invitation? After(string scheme, SchemeType type) =>
            link.Split(scheme) is [_, string code] && new Invitation(type, code.Trim()) is { IsWellFormed: true } found ? found : null;
    }
}

/*
 * Sends the three commands about invitations, each a thin wrapper that hands its request to the
 * inherited Exec and returns the outcome as a NetworkError. The two that take a code pack it in
 * the same InviteRequest and differ in API name and error set. Nothing here changes the account
 * copy.
 */
namespace Rosette.Client;

/// <summary>Fetches the text with which the player invites others.</summary>
public sealed class NwCmdFriendInviteMessage()
    : NwCmd<NwDataFriendInviteMessage, NwCmdFriendInviteMessage.ErrorType>("friend_invite_message")
{
    public enum ErrorType
    {
        None,
        /// <summary>
        /// The text contains a space, which no C# member name can hold, so the attribute has to
        /// carry it.
        /// </summary>
        [ErrorName("database error")]
        DatabaseError,
        [ErrorName("kvs error")]
        KvsError,
        NotFound,
    }

    public Routine<NetworkError> ExecCmd() => Exec();
}

/// <summary>Follows an invitation to a friendship.</summary>
public sealed class NwCmdFriendInviteFixed() : NwCmd<NwDataFriendInviteFixed, NwCmdFriendInviteFixed.ErrorType>("friend_invite_fixed")
{
    public enum ErrorType
    {
        None,
        [ErrorName("code parameter error")]
        CodeParameterError,
        [ErrorName("database error")]
        DatabaseError,
        [ErrorName("kvs error")]
        KvsError,
        InvalidRequest,
        AlreadyInvited,
        NotFound,
    }

    public Routine<NetworkError> ExecCmd(string code) => Exec(new InviteRequest(code));
}

/// <summary>Finds the multiplayer room that an invitation leads to.</summary>
public sealed class NwCmdMultiInviteEntry() : NwCmd<NwDataMultiInviteEntry, NwCmdMultiInviteEntry.ErrorType>("multiplay_invite_entry")
{
    public enum ErrorType
    {
        None,
        [ErrorName("code parameter error")]
        CodeParameterError,
        /// <summary>
        /// Spelt with a capital B, unlike DatabaseError in the other two enums, though the
        /// attribute text is the same.
        /// </summary>
        [ErrorName("database error")]
        DataBaseError,
        NotFound,
    }

    public Routine<NetworkError> ExecCmd(string code) => Exec(new InviteRequest(code));
}

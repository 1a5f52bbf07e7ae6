namespace Rosette.Client.Multiplayer;

/// <summary>What a host says to those who look for a lobby. Two of the comments also decide who gets in.</summary>
public static class LobbyComments
{
    /// <summary>The index of the comment whose host types a key.</summary>
    public const int Keyed = 1;

    /// <summary>The index of the comment whose lobby gets a random key and an invitation link.</summary>
    public const int Invitation = 2;

    public static IReadOnlyList<string> Texts => TextManager.GetTexts("multi/multicomment/comments");

    public static bool HasKey(int index) => index is Keyed or Invitation;

    /// <summary>The server counts the comments from 1.</summary>
    public static int ToRoomComment(int index) => index + 1;

    /// <inheritdoc cref="ToRoomComment"/>
    public static int IndexOf(NwDataMultiLobbyData lobby) => lobby.RoomComment - 1;
}

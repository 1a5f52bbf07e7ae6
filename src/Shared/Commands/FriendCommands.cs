namespace Rosette.Shared;

public sealed record FriendApplyRequest(int ApplyUserId);

/// <summary>Accepts or declines the request of one player, or declines all.</summary>
public sealed record FriendRegistRequest(int? Id = null, bool? ReplyType = null, bool? AllReject = null);

public sealed record FriendDeleteRequest(int FriendId);

public sealed record FriendFavoriteRequest(int FriendId, bool IsFavorite);

public sealed record UserSearchRequest(string AliasCd);

/// <param name="TargetUserId">None for the player's own record.</param>
public sealed record UserRankRequest(int? TargetUserId = null);

/// <param name="Message">"{0}" stands for the player's code. In an e-mail, "@" breaks the line.</param>
public sealed record NwDataFriendInviteMessage(string Message);

/// <summary>Follows an invitation.</summary>
public sealed record InviteRequest(string Code);

/// <param name="IsInvitedUser">False when players follow their own invitation.</param>
public sealed record NwDataFriendInviteFixed(string InviteUserName, bool IsInvitedUser);

/// <param name="LobbyId">A decimal number.</param>
public sealed record NwDataMultiInviteEntry(bool IsHostPlayer, string LobbyId);

public sealed record NwDataSumGoldHorseShoe(string Status, NwDataGoldHorseShoeStatement Gold);

public sealed record NwDataGoldHorseShoeStatement(int Total, int Free, int Pay);

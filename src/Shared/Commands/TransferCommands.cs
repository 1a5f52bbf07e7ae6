namespace Rosette.Shared;

public sealed record AccountLinkCheckRequest(int UserId, bool Retry);

public sealed record NwDataAccountLinkCheck(string Url);

public sealed record AccountLinkExecRequest(int UserId, string LinkData, bool Retry);

public sealed record NwDataAccountLinkExec(int SnsUserId);

public sealed record AccountTransferCheckRequest(int UserId, bool Retry);

public sealed record NwDataAccountTransferCheck(string Url);

public sealed record AccountTransferExecRequest(int UserId, string TransferData, bool Retry);

public sealed record NwDataAccountTransferExec(int UserId, string AliasCd, string SecureCode, int SnsUserId);

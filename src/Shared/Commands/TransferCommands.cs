namespace Rosette.Shared;

public sealed record AccountLinkCheckRequest(int UserId, int Retry);

public sealed record NwDataAccountLinkCheck(string Url);

public sealed record AccountLinkExecRequest(int UserId, string LinkData, int Retry);

public sealed record NwDataAccountLinkExec(int SnsUserId);

public sealed record AccountTransferCheckRequest(int UserId, int Retry);

public sealed record NwDataAccountTransferCheck(string Url);

public sealed record AccountTransferExecRequest(int UserId, string TransferData, int Retry);

public sealed record NwDataAccountTransferExec(int UserId, string AliasCd, string SecureCode, int SnsUserId);

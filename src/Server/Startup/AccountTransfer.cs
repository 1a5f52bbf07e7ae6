using System.Security.Cryptography;

namespace Rosette.Server;

/// <summary>
/// A stable moves to another device. At home the player opens a page with a code and the game confirms it; on the new
/// device a second page takes that code, and the login code of the old device stops working.
/// </summary>
public static class AccountTransfer
{
    private const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private static readonly TimeSpan PageLife = TimeSpan.FromMinutes(30);

    [Api("account_link_check")]
    public static Answer<NwDataAccountLinkCheck> OpenLink(AccountLinkCheckRequest request, Account player, World world)
    {
        if (player.Transfer.Code != null && !request.Retry)
            return new Refusal("alreadyLinked");

        string page = Secret.New();
        player.Transfer.Page = Secret.Digest(page);
        player.Transfer.PageEnd = world.Now + PageLife;
        return new NwDataAccountLinkCheck(new Uri(world.Address, $"?pid=account_link&user={player.Id}&page={page}").ToString());
    }

    [Page("account_link")]
    public static string LinkPage(LinkPageRequest request, World world)
    {
        if (world.Find(request.User) is not { } player || !Secret.Matches(request.Page, player.Transfer.Page) || world.Now > player.Transfer.PageEnd)
            return Page.Write("account_link_over");

        string code = RandomNumberGenerator.GetString(CodeLetters, 16);
        string confirmation = Secret.New();
        player.Transfer.ShownCode = Secret.Digest(code);
        player.Transfer.Confirmation = Secret.Digest(confirmation);
        return Page.Write("account_link", ("code", string.Join('-', code.Chunk(4).Select(part => new string(part)))), ("data", confirmation));
    }

    [Api("account_link_exec")]
    public static Answer<NwDataAccountLinkExec> Link(AccountLinkExecRequest request, Account player, World world)
    {
        Transfer transfer = player.Transfer;
        if (!Secret.Matches(request.LinkData, transfer.Confirmation))
            return Refusal.InvalidRequest;

        if (transfer.Code != transfer.ShownCode)
        {
            world.Forget($"transfer/{transfer.Code}");
            world.Name($"transfer/{transfer.ShownCode}", player);
            transfer.Code = transfer.ShownCode;
            transfer.LinkNumber = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        }

        return new NwDataAccountLinkExec(transfer.LinkNumber);
    }

    [Api("account_transfer_check")]
    public static Answer<NwDataAccountTransferCheck> OpenTransfer(AccountTransferCheckRequest request, World world) =>
        new NwDataAccountTransferCheck(new Uri(world.Address, "?pid=account_transfer").ToString());

    [Page("account_transfer")]
    public static string TransferPage(TransferPageRequest request, World world)
    {
        if (request.Code == null)
            return Page.Write("account_transfer");

        string code = string.Concat(request.Code.ToUpperInvariant().Where(char.IsAsciiLetterOrDigit));
        if (world.Find($"transfer/{Secret.Digest(code)}") is not { } player)
            return Page.Write("account_transfer_unknown");

        string arrival = Secret.New();
        world.Forget($"arrival/{player.Transfer.Arrival}");
        player.Transfer.Arrival = Secret.Digest(arrival);
        player.Transfer.ArrivalEnd = world.Now + PageLife;
        world.Name($"arrival/{player.Transfer.Arrival}", player);
        return Page.Write("account_transfer_found", ("name", player.Nickname), ("rank", $"{player.Rank}"), ("data", arrival));
    }

    /// <summary>Hands the stable over. When the answer got lost it is given again, until the new owner has logged in.</summary>
    [Api("account_transfer_exec")]
    public static Answer<NwDataAccountTransferExec> TakeOver(AccountTransferExecRequest request, World world)
    {
        if (world.Find($"arrival/{Secret.Digest(request.TransferData)}") is not { } player)
            return Refusal.NotFound;

        Transfer transfer = player.Transfer;
        bool isRepeated = transfer.Code == null && request.Retry && !player.Credentials.IsCodeInUse;
        if (world.Now > transfer.ArrivalEnd || (transfer.Code == null && !isRepeated))
            return Refusal.InvalidRequest;

        world.Forget($"transfer/{transfer.Code}");
        transfer.Code = null;
        return new NwDataAccountTransferExec(player.Id, player.AliasCd, player.Credentials.IssueCode(), transfer.LinkNumber);
    }
}

public sealed record LinkPageRequest(int User, string Page);

public sealed record TransferPageRequest(string? Code = null);

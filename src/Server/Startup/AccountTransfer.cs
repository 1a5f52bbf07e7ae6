using System.Security.Cryptography;

namespace Rosette.Server;

/// <summary>
/// A stable moves to another device. At home the player opens a page with a code and the game confirms it; on the new
/// device a second page takes that code, and the game gets a login code of its own. Only the first login with it ends the
/// old device's login and the transfer code: until then a lost answer locks nobody out.
/// </summary>
public static class AccountTransfer
{
    private static readonly TimeSpan PageLife = TimeSpan.FromMinutes(30);

    /// <summary>Opens the page with a new code, as often as the player asks: the old one may be lost.</summary>
    [Api("account_link_check")]
    public static Answer<NwDataAccountLinkCheck> OpenLink(Account player, World world)
    {
        string page = Secret.New();
        player.Transfer.Page = Secret.Digest(page);
        player.Transfer.PageEnd = world.Now + PageLife;
        return new NwDataAccountLinkCheck(new Uri(world.Address, $"?pid=account_link&user={player.Id}&page={page}").ToString());
    }

    [Page("account_link")]
    public static string LinkPage(LinkPageRequest request, World world)
    {
        if (world.Read(request.User)?.Transfer is not { } known || !Secret.Matches(request.Page, known.Page) || world.Now > known.PageEnd)
            return Page.Write("account_link_over");

        string code = RandomNumberGenerator.GetString(Secret.ReadableLetters, 16);
        string confirmation = Secret.New();
        Transfer transfer = world.Edit(request.User)!.Transfer;
        transfer.ShownCode = Secret.Digest(code);
        transfer.Confirmation = Secret.Digest(confirmation);
        string grouped = string.Join('-', code.Chunk(4).Select(part => new string(part)));
        return Page.Write("account_link", ("code", grouped), ("data", confirmation));
    }

    [Api("account_link_exec")]
    public static Answer<NwDataAccountLinkExec> Link(AccountLinkExecRequest request, Account player, World world)
    {
        Transfer transfer = player.Transfer;
        if (!Secret.Matches(request.LinkData, transfer.Confirmation))
            return Refusal.InvalidRequest;

        if (transfer.Code != transfer.ShownCode)
        {
            // Whoever has used the old code must not be able to finish the move.
            Forget(transfer, world);
            world.AddName($"transfer/{transfer.ShownCode}", player);
            transfer.Code = transfer.ShownCode;
            transfer.LinkNumber = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        }

        return new NwDataAccountLinkExec(transfer.LinkNumber);
    }

    [Api("account_transfer_check", ReadOnly = true)]
    public static Answer<NwDataAccountTransferCheck> OpenTransfer(AccountTransferCheckRequest request, World world) =>
        new NwDataAccountTransferCheck(new Uri(world.Address, "?pid=account_transfer").ToString());

    [Page("account_transfer")]
    public static string TransferPage(TransferPageRequest request, World world)
    {
        if (request.Code == null)
            return Page.Write("account_transfer");

        string code = string.Concat(request.Code.ToUpperInvariant().Where(char.IsAsciiLetterOrDigit));
        if (world.IdNamed($"transfer/{Secret.Digest(code)}") is not { } id || world.Edit(id) is not { } player)
            return Page.Write("account_transfer_unknown");

        string arrival = Secret.New();
        world.RemoveName($"arrival/{player.Transfer.Arrival}");
        player.Transfer.Arrival = Secret.Digest(arrival);
        player.Transfer.ArrivalEnd = world.Now + PageLife;
        world.AddName($"arrival/{player.Transfer.Arrival}", player);
        return Page.Write("account_transfer_found", ("name", player.Nickname), ("rank", $"{player.Rank}"), ("data", arrival));
    }

    /// <summary>Promises the stable to the new device. The token of its look-up becomes its login code.</summary>
    [Api("account_transfer_exec")]
    public static Answer<NwDataAccountTransferExec> TakeOver(AccountTransferExecRequest request, World world)
    {
        if (world.IdNamed($"arrival/{Secret.Digest(request.TransferData)}") is not { } id || world.Edit(id) is not { } player)
            return Refusal.NotFound;

        Transfer transfer = player.Transfer;
        if (world.Now > transfer.ArrivalEnd)
            return Refusal.InvalidRequest;

        transfer.NewOwner = transfer.Arrival;
        return new NwDataAccountTransferExec(player.Id, player.AliasCd, request.TransferData, transfer.LinkNumber);
    }

    /// <summary>Hands the stable over if this is the new owner's login code.</summary>
    internal static bool Complete(Account player, string? secureCode, World world)
    {
        Transfer transfer = player.Transfer;
        if (!Secret.Matches(secureCode, transfer.NewOwner))
            return false;

        player.Credentials.SecureCode = transfer.NewOwner;
        Forget(transfer, world);
        return true;
    }

    private static void Forget(Transfer transfer, World world)
    {
        world.RemoveName($"transfer/{transfer.Code}");
        world.RemoveName($"arrival/{transfer.Arrival}");
        transfer.Code = transfer.Arrival = transfer.NewOwner = null;
    }
}

public sealed record LinkPageRequest(int User, string Page);

public sealed record TransferPageRequest(string? Code = null);

using System.Text.RegularExpressions;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A player without a game: sends commands to a server and reads what comes back.</summary>
public sealed class TestPlayer(Uri address) : IDisposable
{
    private static readonly MasterTables Tables = Season.Load(GameContent.Folder).Tables;

    private readonly HttpClient http = new() { BaseAddress = address };

    public int UserId { get; set; }
    public string AliasCd { get; private set; } = "";
    public string SecureCode { get; set; } = "";
    public string Token { get; set; } = "";
    public string Start { get; set; } = "20260701090000";
    public int Edition { get; init; } = Protocol.Edition;

    /// <summary>The random id of the player's settings.</summary>
    public string Device { get; init; } = "a machine";

    /// <summary>Asks for something that must succeed.</summary>
    public T Get<T>(string command, object? request = null, string? requestId = null)
    {
        (string status, string body) = Send(command, request, requestId);
        Assert.True(status == "200", $"{command}: {status} {body}");
        return Wire.Read<T>(body, Tables);
    }

    /// <summary>The error of a command that must be refused. The game has to know it.</summary>
    public string Refused(string command, object? request = null)
    {
        (string status, string body) = Send(command, request);
        Assert.True(status == "400", $"{command}: {status} {body}");
        string error = Wire.Read<Refusal>(body, Tables).Error;
        Assert.True(CatalogueTests.Knows(command, error), $"{command}: the game doesn't know \"{error}\".");
        return error;
    }

    public (string Status, string Body) Send(string command, object? request = null, string? requestId = null)
    {
        UrlData data = ApiCatalogue.Find(command);
        List<KeyValuePair<string, string>> sent = [.. request == null ? [] : WireForm.Write(request)];
        if (data.UseAuth)
            sent.Add(new("access_token", Token));

        var form = new FormUrlEncodedContent(sent);
        using HttpRequestMessage message = data.Method == "GET"
            ? new(HttpMethod.Get, $"{Protocol.CommandPath}{command}?{form.ReadAsStringAsync().Result}")
            : new(HttpMethod.Post, $"{Protocol.CommandPath}{command}") { Content = form };
        message.Headers.Add(Protocol.RequestId, requestId ?? Guid.NewGuid().ToString("N"));
        message.Headers.Add(Protocol.EditionHeader, $"{Edition}");

        using HttpResponseMessage reply = http.Send(message);
        return (reply.Headers.GetValues(Protocol.Status).Single(), reply.Content.ReadAsStringAsync().Result);
    }

    public string Page(string url) => http.GetStringAsync(url).Result;

    /// <summary>The cards of one of the teams that new players may choose from.</summary>
    public int[] StartingTeam(int index = 0) =>
        Get<NwDataBasicInfo>("appli_start", new BasicInfoRequest("a", Protocol.GameVersion)).InitHorses[index].HorseCardIds;

    /// <summary>Everything from the name to the first login.</summary>
    public TestPlayer Register(string name = "Hazel")
    {
        var player = Get<NwDataRegistUser>("member_regist", new RegistUserRequest(Protocol.GameVersion, "a", name, StartingTeam()));
        (UserId, AliasCd) = (player.UserId, player.AliasCd);
        SecureCode = Get<NwDataGetSecure>("secure_code", new SecureCodeRequest(UserId, Protocol.GameVersion, "a")).SecureCode;
        LogIn();
        return this;
    }

    public NwDataAuth LogIn(string facebookId = "", string facebookFriends = "")
    {
        var login = Get<NwDataAuth>("appli_login", Login() with { FacebookId = facebookId, FacebookFriendList = facebookFriends });
        Token = login.AccessToken;
        return login;
    }

    public LoginRequest Login() => new("a", UserId, Protocol.GameVersion, Device, "", Start, "", "", SecureCode: SecureCode);

    /// <summary>Gets a code for another device and confirms it.</summary>
    public string TransferCode()
    {
        string page = Page(Get<NwDataAccountLinkCheck>("account_link_check", new AccountLinkCheckRequest(UserId, Retry: false)).Url);
        Get<NwDataAccountLinkExec>("account_link_exec", new AccountLinkExecRequest(UserId, DataOf(page), Retry: false));
        return Regex.Match(page, "<h2>(.*)</h2>").Groups[1].Value;
    }

    /// <summary>Fetches a stable with such a code. It is this player's from the first login on.</summary>
    public void TakeOver(string code)
    {
        var request = new AccountTransferExecRequest(-1, DataOf(LookUp(code)), Retry: false);
        var moved = Get<NwDataAccountTransferExec>("account_transfer_exec", request);
        (UserId, SecureCode) = (moved.UserId, moved.SecureCode);
    }

    /// <summary>The page that tells whose stable a transfer code opens.</summary>
    public string LookUp(string code) =>
        Page(Get<NwDataAccountTransferCheck>("account_transfer_check", new AccountTransferCheckRequest(-1, false)).Url + $"&code={code}");

    /// <summary>What a page hands to the game with its button.</summary>
    public static string DataOf(string page) => Regex.Match(page, @"\?data=(\w+)").Groups[1].Value;

    public NwDataMyData Account() => Get<NwDataMyData>("user_data");

    public void Dispose() => http.Dispose();
}

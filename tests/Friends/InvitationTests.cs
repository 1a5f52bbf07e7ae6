using Rosette.Client.Friends;
using Rosette.Client.Menus;
using Rosette.Client.Social;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class InvitationTests
{
    public const string FromPip = "zorvi://friend_invite?code=000-000-004";
    private const string Friendship = "You and Pip Larkin are friends now.";

    [Theory]
    [InlineData("see zorvi://friend_invite?code=123456789", SchemeType.FriendInvite)]
    [InlineData("zorvi://multi_invite?code=AB12", SchemeType.MultiRoom)]
    [InlineData("zorvi://multi_invite/?code=AB12", SchemeType.MultiRoom)]
    [InlineData("zorvi://multi_invite?code=", null)]
    [InlineData("zorvi://friend_invite?code=123-456-789&x=1", null)]
    [InlineData("appnav://shop", null)]
    public void Only_two_forms_of_links_are_invitations(string link, SchemeType? type) => Assert.Equal(type, Invitation.Read(link)?.Type);

    [Fact]
    public void A_link_at_the_start_skips_the_title_and_waits_for_the_news()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.App.OpenLink(FromPip);

        game.App.Load(static () => new TitleLogic());
        game.WaitFor(() => MainMenuLogic.Instance?.CurMenuType == MenuType.Login && !game.App.InputLock.Locked);
        game.Seconds(20);
        Assert.False(game.Sees(Friendship));
        game.Do(static () => TitleBoardManager.Instance.TouchBack());

        game.WaitFor(() => game.Sees(Friendship));
        Assert.Equal([4], game.Account.Friends);
    }

    [Fact]
    public void A_link_that_comes_after_the_login_goes_before_the_news()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(static () => MainMenuLogic.IsExecLogin = true);
        game.App.OpenLink(FromPip);
        game.Frames(1);

        game.Open<MainMenuLogic>();

        game.WaitFor(() => game.Sees(Friendship));
        Assert.False(game.Do(static () => FooterManager.Instance!.IsLocked));
    }

    [Theory]
    [InlineData(SchemeEvent.JumpMode.ImaginaryCodeFriendInvite, MenuType.HomeList, 1)]
    [InlineData(SchemeEvent.JumpMode.ForcingGuest, MenuType.RaceList, 0)]
    public void A_developer_chooses_the_way_of_a_link(SchemeEvent.JumpMode mode, MenuType tab, int friends)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(() => SchemeEvent.Instance.Mode = mode);
        game.Open<MainMenuLogic>();

        game.App.OpenLink("zorvi://multi_invite?code=000000004");

        game.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == tab && game.Account.Friends.Count == friends);
    }

    [Fact]
    public void A_link_outside_the_menus_is_kept_and_followed_once()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Open<Scene>();
        game.App.OpenLink(FromPip);
        game.Seconds(1);
        game.App.SendToBackground(true);
        game.App.SendToBackground(false);

        game.Open<MainMenuLogic>();
        game.WaitFor(() => game.Sees(Friendship));
        game.Tap("OK");
        game.App.OpenLink(FromPip);

        game.WaitFor(() => game.Sees("You two are friends already."));
    }

    [Fact]
    public void A_link_that_has_waited_through_the_tutorial_is_sent_before_its_end_and_told_at_home()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(static () => TutorialManager.CurPhase = TutorialPhase.Phase3);
        game.App.OpenLink(FromPip);
        game.Open<MainMenuLogic>();

        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Tap("OK");

        game.WaitFor(() => TutorialManager.CurPhase == TutorialPhase.End);
        Assert.Equal([4], game.Account.Friends);
        game.WaitFor(() => game.Sees(Friendship));
    }

    [Fact]
    public void The_mail_holds_a_link_that_the_game_reads()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        List<string> opened = ((NotedBrowser)game.App.Browser).Opened;
        game.Open<SNSInviteMain>();

        game.DoubleClick("Invite by e-mail");

        game.WaitFor(() => opened.Count > 0);
        Assert.Single(opened);
        Assert.StartsWith("mailto:?subject=Race%20with%20me", opened[0]);
        Assert.Equal(game.Account.AliasCd, Invitation.Read(Uri.UnescapeDataString(opened[0]))?.Code);
        Assert.EndsWith($"body=%7Bhi%0A{game.Account.AliasCd}", game.Do(static () => ShareLinks.Mail("", "{hi@{0}")));
    }

    [Theory]
    [InlineData("the game's own", "http://127.0.0.1:4711", "Only players on this machine")]
    [InlineData(null, "http://localhost:5080", "its terminal shows it")]
    [InlineData(null, "http://192.168.1.20:5080", "http://192.168.1.20:5080")]
    public void Whoever_copies_a_code_reads_who_can_use_it(string? hostKey, string server, string words)
    {
        using TestGame game = TestGame.Start(new App { HostKey = hostKey });
        game.Do(() => NwConfig.Server = server);
        game.Open(CopyField.OwnCode);

        game.Do(game.App.Root.Find<Button>()!.Tap);

        game.WaitFor(() => game.Sees(words));
    }

    [Theory]
    [InlineData(true, true, 1, 1)]
    [InlineData(true, false, 1, 0)]
    [InlineData(false, true, 0, 0)]
    public void A_post_logs_in_and_asks_for_its_permission_once(bool acceptsLogin, bool grants, int asked, int posted)
    {
        var network = new ScriptedNetwork { AcceptsLogin = acceptsLogin, GrantsPermissions = grants };
        using TestGame game = TestGame.Start(new App { Facebook = network });

        Routine<bool> post = game.Do(static () => FacebookController.Instance.PostMessage("Hello"));

        game.WaitFor(() => post.IsCompleted);
        Assert.Equal((asked, posted, posted > 0), (network.Asked.Count, network.Posts.Count, post.GetResult()));
    }

    [Fact]
    public void The_title_offers_a_login_only_where_there_is_a_network()
    {
        const string login = "Log in to Facebook";
        using TestGame game = TestGame.Start();
        game.Open<Scene>();
        game.Do(SettingWindow.Open);
        game.WaitFor(() => game.Sees("Reload all pictures"));
        Assert.False(game.Sees(login));
        game.Tap("Close");

        game.App.Facebook = new ScriptedNetwork();
        game.Do(SettingWindow.Open);
        game.Tap(login);

        game.WaitFor(() => game.Do(static () => GlobalConfig.FacebookFriendIds) is ["78", "79"]);
    }
}

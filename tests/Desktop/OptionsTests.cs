using Rosette.Desktop;

namespace Rosette.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void The_player_chooses_profile_and_server() =>
        Assert.Equal(new("second", new("http://stables:5080")), Options.Read(["--profile", "second", "--server", "http://stables:5080"]));

    [Fact]
    public void An_invitation_may_stand_anywhere()
    {
        const string Link = "zorvi://friend_invite?code=123-456-789";
        Assert.Equal(new("second", Link: Link), Options.Read([Link, "--profile", "second"]));
    }

    [Fact]
    public void A_clicked_link_brings_no_other_wishes()
    {
        const string Link = "zorvi://multi_invite?code=AB12";
        Assert.Equal(new(Link: Link), Options.Read([Options.OpenLink, Link]));
        Assert.Null(Options.Read([Options.OpenLink, Link, "--server", "http://elsewhere"]));
    }

    [Theory]
    [InlineData("192.168.1.20:5080", "http://192.168.1.20:5080/")]
    [InlineData("https://stables", "https://stables/")]
    [InlineData("ask Pip", null)]
    [InlineData("file:///etc", null)]
    public void An_address_may_lack_its_scheme(string text, string? server) => Assert.Equal(server, Options.ServerAt(text)?.ToString());

    [Theory]
    [InlineData("zorvi://friend_invite?code=../x")]
    [InlineData("--profile")]
    [InlineData("--profile", "../../elsewhere")]
    [InlineData("--server", "file:///etc")]
    [InlineData("--fast")]
    public void Other_wishes_get_the_help(params string[] args) => Assert.Null(Options.Read(args));
}

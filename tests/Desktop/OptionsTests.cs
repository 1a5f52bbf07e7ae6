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

    [Theory]
    [InlineData("zorvi://friend_invite?code=../x")]
    [InlineData("--profile")]
    [InlineData("--profile", "../../elsewhere")]
    [InlineData("--server", "file:///etc")]
    [InlineData("--fast")]
    public void Other_wishes_get_the_help(params string[] args) => Assert.Null(Options.Read(args));
}

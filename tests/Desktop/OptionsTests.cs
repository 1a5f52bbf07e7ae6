using Rosette.Desktop;

namespace Rosette.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void The_player_chooses_profile_and_server() =>
        Assert.Equal(new("second", new("http://stables:5080")), Options.Read(["--profile", "second", "--server", "http://stables:5080"]));

    [Theory]
    [InlineData("--profile")]
    [InlineData("--profile", "../../elsewhere")]
    [InlineData("--server", "file:///etc")]
    [InlineData("--fast")]
    public void Other_wishes_get_the_help(params string[] args) => Assert.Null(Options.Read(args));
}

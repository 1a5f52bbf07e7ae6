using Rosette.Client.Multiplayer;

namespace Rosette.Tests;

public sealed class LocationTests
{
    [Theory]
    [InlineData(null, "0,0")]
    [InlineData("51.5, -0.12", "51.5,-0.12")]
    [InlineData("91,0", "-999,-999")]
    [InlineData("off", "-999,-999")]
    public void The_location_is_a_setting_and_all_goes_on_without_one(string? setting, string sent)
    {
        using var game = TestGame.Start();
        game.App.Preferences.Set(PlayerLocation.Setting, setting);

        Routine start = game.Do(MultiLobbyStatus.LatlonStart);
        if (sent == "-999,-999")
            game.Tap("OK");
        game.WaitFor(() => start.IsCompleted);

        Assert.Equal(sent, game.Do(static () => MultiLobbyStatus.Latlon));
    }
}

/*
 * Checks what the game derives from the server's basic info and address: the events that run, the
 * place of the pictures, and a player's host. Each test starts a game of its own and works inside
 * its Do, since the settings and commands are reached through static members.
 */
namespace Rosette.Tests;

public sealed class BasicInfoTests
{
    [Fact]
    public void The_first_event_of_a_type_counts_until_it_ends()
    {
        using TestGame game = TestGame.Start();
        var info = new NwDataBasicInfo { LimitedEvent = [Bonus(1.5f, closeTime: 60), Bonus(3, closeTime: 600)] };

        game.Do(() => NetworkManager.GetCmd<NwCmdBasicInfo>().MakeData(info));
        // 25 × 1.5 = 37.5, rounded to 38. The second event would have given 75, and Single shows
        // that it doesn't run beside the first.
        Assert.Equal(38, game.Do(() => info.RunningEvents().Single().GetCalcValue(25)));
        game.Seconds(61);

        // The second event is open until 600, yet it doesn't step in when the first closes at 60.
        Assert.Empty(game.Do(() => info.RunningEvents().ToList()));

        static NwDataLimitedEvent Bonus(float value, int closeTime) => new()
        {
            EventType = LimitedEventType.EnhanceSkillBonus,
            CalcType = NwDataLimitedEvent.ValueCalcType.Multiple,
            Value = value,
            CloseTime = closeTime,
            RaceIds = [7],
        };
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("-1", "")]
    [InlineData("5.0.5", "/next")]
    [InlineData("5.1", "")]
    public void Testers_of_a_version_find_its_pictures_elsewhere(string version, string folder)
    {
        using TestGame game = TestGame.Start();

        game.Do(() =>
        {
            NwConfig.Server = "http://localhost:80/";
            NetworkManager.GetCmd<NwCmdBasicInfo>().MakeData(new() { AsbPreReleaseVersion = version, AsbPreReleaseReviewDir = "next" });
            // Among the cases only "5.0.5" leads to the folder. The server's closing slash is
            // dropped.
            Assert.Equal("http://localhost:80" + folder, NwConfig.AssetHost);
        });
    }

    [Fact]
    public void A_large_server_spreads_its_players_over_a_hundred_hosts()
    {
        using TestGame game = TestGame.Start();

        game.Do(() =>
        {
            NwConfig.Server = "https://stable{0:D2}.example/";
            NwConfig.SetHost(1234);
            // The last two digits choose the host: 1234 gives 34, and 100 gives 00 with both
            // digits written.
            Assert.Equal("https://stable34.example", NwConfig.Host);
            NwConfig.SetHost(100);
            Assert.Equal("https://stable00.example", NwConfig.Host);
        });
    }
}

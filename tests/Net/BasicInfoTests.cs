namespace Rosette.Tests;

public sealed class BasicInfoTests
{
    [Fact]
    public void An_event_raises_the_chance_for_a_skill_until_it_ends()
    {
        using TestGame game = TestGame.Start();
        var info = new NwDataBasicInfo
        {
            SkillupPercent = [25, 80],
            LimitedEvent = [Bonus(1.5f, closeTime: 60), Bonus(3, closeTime: 600)],
        };

        game.Do(() => NetworkManager.GetCmd<NwCmdBasicInfo>().MakeData(info));
        Assert.Equal((38, 100, 0), game.Do(() => (info.GetSkillUpPercent(1), info.GetSkillUpPercent(2), info.GetSkillUpHorseUpPercent(0))));
        game.Seconds(61);

        Assert.Equal(25, game.Do(() => info.GetSkillUpPercent(1)));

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
            Assert.Equal("https://stable34.example", NwConfig.Host);
            NwConfig.SetHost(100);
            Assert.Equal("https://stable00.example", NwConfig.Host);
        });
    }
}

namespace Rosette.Tests;

public sealed class HorseTextTests
{
    [Fact]
    public void A_campaign_shows_in_the_colour_of_its_races()
    {
        using var app = new App().Enter();
        MasterHorseData card = new()
        {
            HorseCardId = 126, MainType = HorseType.Speed, SubType = HorseType.Turf, MaxLevel = 15, EvolutionType = 2,
        };
        var horse = new NwDataUserHorse { Master = card, Speed = 101, SpeedPlus = 10, Level = 35 };

        Assert.Equal("101", horse.GetDisplaySpeed(withColor: true, defaultPower: false));
        Assert.Equal(["MAX", "-"], [horse.GetLevelString(), horse.GetSkillLevelString()]);
        Assert.Equal(["Speed", "Turf", "Skill"], horse.GetHorseTypeNames());

        card.Campaign = new(126, 1.5f);
        Assert.Equal("[#FFA500]152[#FFFFFF]", horse.GetDisplaySpeed(withColor: true, defaultPower: false));
        Assert.Equal("101", horse.GetDisplaySpeed(withColor: false, defaultPower: true));

        card.Campaign = new(126, 1.5f, [7]);
        Assert.StartsWith("[#A64A97]", horse.GetDisplaySpeed(withColor: true, defaultPower: false));
    }
}

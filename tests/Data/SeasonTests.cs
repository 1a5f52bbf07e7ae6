/*
 * Tests the rules that Season.Make checks while it builds a season from its sources. The real
 * sources must give no problems. Then each row plants one mistake in a copy of the text, leaving
 * the sources themselves as they are, and expects a problem that names both the place and the
 * reason.
 */
using Rosette.Studio;

namespace Rosette.Tests;

public sealed class SeasonTests
{
    [Fact]
    public void The_season_keeps_its_rules() => Assert.Empty(Season.Make(SeasonSources.Open()).Problems);

    /// <summary>
    /// Each row holds the file, the right text, the wrong text that replaces it, and two pieces of
    /// the expected message: where and why. For example, raising a rival's drop from 5.5 to 95.5
    /// pushes the sum of Village Light above 100, and turning horse 131 into 126 takes an id that
    /// Kindle already has.
    /// </summary>
    [Theory]
    [InlineData("horses", "126,Kindle,", "126,Kindle,,", "126,Kindle", "stands without quotes")]
    [InlineData("horses", "131,Firecracker", "126,Firecracker", "126 Firecracker", "the id 126 is taken")]
    [InlineData("horses", "C,0,1,Fire,,Male,Senko,Balance,,3,15,",
        "C,0,1,Fire,,Male,Senko,Balance,,3,1,", "126 Kindle", "needs more than one level")]
    [InlineData("horses", "Fire Friends", "Fire Fiends", "126 Kindle", "names 'Fire Fiends'")]
    [InlineData("horses", "Sneezes sparks when he is happy.",
        "Sneezes sparks when he is happy and also when he is not and whenever he likes.", "126 Kindle", "there is room for 66")]
    [InlineData("routes", "Forgeheart,Evolution,1,Blazonmane", "Forgeheart,Evolution,1,Kindle", "horse Kindle", "leads back to itself")]
    [InlineData("routes", "Kindlewick,Clover Lei", "Kindlewick,Poppy Lei", "horse 126", "must become 255 with Lei 40 alone")]
    [InlineData("skills", "Turns all Wind blocks into Fire.,12,5,17,",
        "Turns all Wind blocks into Fire.,12,5,999,", "1 Horse", "there is no pattern 999")]
    [InlineData("skills", "Turns all Wind blocks into Fire.,12,5,17,",
        "Turns all Wind blocks into Fire.,12,5,24,", "1 Horse", "pattern 24 does nothing on this side")]
    [InlineData("skills", "Turns all Wind blocks into Fire.", "Turns 7 Wind blocks into Fire.", "1 Horse", "the text says 7")]
    [InlineData("leaderSkills", "Fire horses: speed +20%.,10,",
        "Fire horses: speed +20%.,999,", "Fire Friends", "there is no pattern 999")]
    [InlineData("drawAnimation", "0,60\n2,5,3,4,4,3,0,0,0,20,30\n3,4,3,4,5,3,0,0,0,20,10",
        "0,0", "draw animation", "nothing stages a draw of rank S")]
    [InlineData("stages", "Village chase,Popcorn,", "Village chase,Popcom,", "Sunhallow Fete 1", "names 'Popcom'")]
    [InlineData("plans", "Village chase,1,LinearBack,2,0", "Village chase,1,LinearBack,4,0",
        "First Bunting", "can't show 4 ahead and 0 behind")]
    [InlineData("drops", "Village Light,Rival,5.5", "Village Light,Rival,95.5", "drops Village Light", "are above 100")]
    [InlineData("routes", "Kindlewick,Clover Lei", "Puddlejumper,Clover Lei", "routes Kindle Evolution", "leads into another family")]
    [InlineData("horses", "C,0,1,Fire,,Male,Senko,Balance", "C,0,1,Fire,,Gelding,Senko,Balance",
        "126 Kindle", "changes its sex as Kindlewick")]
    [InlineData("drops", "Forge School II,Boss,100,", "Forge School II,Boss,10,", "Forge School, difficulty 4", "brings fewer Leis")]
    [InlineData("economy.json", "\"Popcorn Parade\"", "\"Popcorn Charade\"", "economy campaignHorses", "names 'Popcorn Charade'")]
    [InlineData("missions", "GoldHorseShoe 1\n", "GoldHorseShow 1\n", "missions 2", "no reward 'GoldHorseShow 1'")]
    public void A_broken_rule_is_named_with_its_row(string file, string right, string wrong, string row, string problem)
    {
        SeasonSources project = SeasonSources.Open();
        // Tables are named without their ending, so "horses" becomes "horses.csv", while
        // "economy.json" stays as it is.
        string broken = Path.HasExtension(file) ? file : $"{file}.csv";
        // Guards the row itself: if the sources change and the right text is gone, Replace would
        // plant nothing, and the test would fail further down with a misleading message.
        Assert.Contains(right, project.Text(broken));

        // Only the named file is altered, in each place where the text occurs; the others are
        // passed through.
        var planted = new SeasonSources(name => name == broken ? project.Text(name).Replace(right, wrong) : project.Text(name));

        // Place and reason must stand in the same line. Further problems are allowed, since one
        // wrong cell can break several rules.
        Assert.Contains(Season.Make(planted).Problems, line => line.Contains(row) && line.Contains(problem));
    }
}

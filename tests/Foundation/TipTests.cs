using System.Text.Json.Nodes;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class TipTests
{
    [Fact]
    public void The_handbook_tells_more_about_every_lesson_of_a_race()
    {
        JsonNode texts = JsonNode.Parse(File.ReadAllText(GameContent.Path("texts/raceSkills.json")))!;

        Assert.All(texts["normal"]!["ingame"]!["lessons"]!.AsObject(), static lesson => Assert.NotNull(HelpManager.FindTip(lesson.Key)));
    }

    /// <param name="counted">How many an earlier build has told, perhaps others than the first.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Tips_come_once_in_their_order_and_tell_nothing_of_closed_races(int counted)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(() => game.App.Preferences.Set("TipsTold", counted));
        string[] first = HelpManager.Data.Tips[0].Titles;
        string[] all = [.. HelpManager.Data.Tips.SelectMany(static step => step.Titles)];

        Assert.Equal([.. first[counted..], .. first[..counted]], Draw(first.Length, races: 1));
        Assert.All(Draw(20, races: 1), title => Assert.Contains(title, first));
        Assert.Equal(all[first.Length..], Draw(all.Length - first.Length, races: 16));

        string[] Draw(int count, int races)
        {
            HelpTitleData[] tips =
                game.Do(() => Enumerable.Range(0, count).Select(_ => HelpManager.DrawTip(game.App.Random, races)).ToArray());
            Assert.DoesNotContain(tips, static tip => tip.Description == "");
            return [.. tips.Select(static tip => tip.TitleName)];
        }
    }
}

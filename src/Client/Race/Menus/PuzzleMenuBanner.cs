namespace Rosette.Client.Racing;

/// <summary>
/// Names the race that was lost, and opens the page about races of its kind. It opens here: a browser would interrupt the race.
/// </summary>
public sealed class PuzzleMenuBanner : Button
{
    private const float TextLeft = -92;
    private const float TextWidth = 190;

    public PuzzleMenuBanner()
    {
        Size = new(290, 56);
        Look = "button-cream";
        Tapped = JumpWebPage;
        Add(
            new Sprite("icon-race") { At = new(-117, 2) },
            Line(RaceData.ChapterName, Styles.Value, y: 15),
            Line(RaceData.StageName, Styles.Small with { Color = Colors.Claret }, y: 2),
            Line(TextManager.GetText("puzzlemenu/banner"), Styles.Small with { Color = Colors.Link }, y: -11),
            new Sprite("button-next") { At = new(121, 1), Zoom = 0.8f });
    }

    private static Label Line(string text, TextStyle style, float y) =>
        new(text, style) { At = new(TextLeft, y), Anchor = Anchor.Left, MaxWidth = TextWidth };

    private void JumpWebPage()
    {
        string? page = SaveData.RacePage switch
        {
            RaceType.Normal => GlobalConfig.NormalRaceUrl,
            RaceType.Special => GlobalConfig.SpecialRaceUrl,
            RaceType.Ranking => GlobalConfig.EventRaceUrl,
            _ => null,
        };
        if (page != null)
            Run(PageWindow.Read(page));
    }
}

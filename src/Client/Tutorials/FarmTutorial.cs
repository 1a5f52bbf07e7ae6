namespace Rosette.Client.Tutorials;

/// <summary>The slides that end the lesson on training.</summary>
public sealed class FarmTutorial : MenuBase
{
    private static readonly int?[] PictureOfSlide = [1, 2, null, 3, 4, 5, null, null];

    private readonly AssetSprite picture = new() { Size = new(280, 170) };
    private readonly Sprite frame;

    public FarmTutorial() => Add(frame = new Sprite("panel") { Size = new(298, 188), Alpha = 0, Nodes = [picture] });

    public async Routine ShowSlides()
    {
        frame.At = new(Area.Middle.X, Area.Top - (Area.Height - TutorialWindow.UsualHeight) / 2 + 8);
        foreach ((int slide, int? id) in PictureOfSlide.Index())
        {
            if (id is { } number)
                picture.Show(AssetType.TutorialEnhance, number, NwCmdBasicInfo.Known?.GetTutorialEnhanceVersion($"enhance{number}") ?? 0);
            frame.FadeTo(id == null ? 0 : 1, GlobalConfig.MenuInTime);
            await TutorialWindow.Say(TextManager.GetTexts("EnhanceDescription", TextType.TutorialMenu)[slide]);
        }
    }
}

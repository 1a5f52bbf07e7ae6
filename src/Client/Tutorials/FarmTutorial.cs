using Rosette.Client.Menus;

namespace Rosette.Client.Tutorials;

/// <summary>
/// The slides that end the lesson on training. Where a slide has no picture, the host stands in its place, and one without words
/// is left out.
/// </summary>
public sealed class FarmTutorial : MenuBase
{
    /// <summary>What a dialog with a third line takes from the picture's room.</summary>
    private const float ThirdLine = 16;

    private const float Gap = 8;

    private static readonly int?[] PictureOfSlide = [1, 2, null, 3, 4, 5, null, null];

    private readonly AssetSprite picture = new() { Size = new(280, 170) };
    private readonly TutorialHost host = new() { Alpha = 0 };
    private readonly Node frame;

    public FarmTutorial()
    {
        var rim = new PictureFrame(picture.Size);
        Add(host, frame = new Node { Size = rim.Size, Alpha = 0, Nodes = [picture, rim] });
    }

    public override void In()
    {
        base.In();
        MainMenuLogic.Instance!.LockFooterHeader();
        MainMenuLogic.Instance.LockBackGround();
    }

    public async Routine ShowSlides()
    {
        float room = Area.Height - TutorialWindow.UsualHeight - ThirdLine;
        frame.Zoom = MathF.Min(1, (room - Gap) / frame.Size.Y);
        frame.At = new(Area.Middle.X, Area.Top - room / 2);
        host.StandAboveWords(Area);
        foreach ((int? id, string words) in PictureOfSlide.Zip(TextManager.GetTexts("EnhanceDescription", TextType.TutorialMenu)))
        {
            if (words.Length == 0)
                continue;

            if (id is { } number)
                picture.Show(AssetType.TutorialEnhance, number, NwCmdBasicInfo.Known?.GetTutorialEnhanceVersion($"enhance{number}") ?? 0);
            frame.FadeTo(id == null ? 0 : 1, GlobalConfig.MenuInTime);
            host.FadeTo(id == null ? 1 : 0, GlobalConfig.MenuInTime);
            await TutorialWindow.Say(words);
        }
    }
}

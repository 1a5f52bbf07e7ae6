using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// Everything about one horse, whoever owns it, on two pages: the horse, and its harness. A prize wears none yet, and a teacher never
/// does: they have no second page.
/// </summary>
public sealed class MenuHorseDetail : DetailWindow
{
    /// <summary>The old mare's words lie on the lower edge: no footer is below them.</summary>
    private const float MessageFloor = 4;

    private MenuHorseDetail(NwDataUserHorse horse, bool isPrize = false)
        : base(NameOf(horse), GlobalConfig.CaptureHorse, horse.Master.HorseCardId)
    {
        float stage = HorsePage.StageHeightOf(horse, Room.Height);
        var back = new RarityBack { Focus = Room.Top + HorseStage.FocusOf(stage) };

        // The lamps keep to the corner: in the middle they would hang over the ears.
        var pages = new Carousel(Room.Size)
        {
            At = Room.Middle, Wraps = false, LampsX = 20 - Room.Width / 2, LampsY = Room.Height / 2 - 11,
        };
        pages.ArrowsY = Room.Height / 2 - stage + 26;
        back.SetRarity(horse.Master.Rank);
        int count = isPrize || horse.Master.IsTeacher ? 1 : 2;
        pages.Show(count, page => page == 0 ? new HorsePage(horse, Room.Size) : new HarnessPage(horse, Room.Size));
        Fill(back, pages);
        EndsWithTap = isPrize;
    }

    /// <summary>Ends when the player has left the window.</summary>
    /// <param name="isPrize">It has just been won, and a tap goes on.</param>
    public static Routine Show(NwDataUserHorse horse, bool isPrize = false) => new MenuHorseDetail(horse, isPrize).Open();

    /// <summary>The same, out of a screen that has turned white.</summary>
    public static Routine ShowOutOfWhite(NwDataUserHorse horse) => new MenuHorseDetail(horse) { OpensThrough = Color.White }.Open();

    protected override void Start()
    {
        base.Start();
        if (TutorialManager.CurPhase == TutorialPhase.Phase3)
            Run(TutorialManager.ShowMenuMessage(MessageFloor));
    }

    private static NameFrame NameOf(NwDataUserHorse horse)
    {
        var name = new NameFrame();
        name.SetData(horse);
        return name;
    }
}

using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The first page of the race tab: the ways to ride.</summary>
public sealed class RaceMultiSelect : MenuBase
{
    private readonly Node rows = new();

    public RaceMultiSelect()
    {
        Panel = new SuggestPanel("race/banner", static () => MainMenuLogic.OpenAddress(GlobalConfig.NormalRaceUrl));
        Add(rows);
    }

    /// <summary>Whether the server lets players ride together.</summary>
    public static bool MultiModeEnable => NwCmdBasicInfo.Known?.IsMulti == 1;

    /// <summary>Called when the player chooses to ride alone.</summary>
    public Action? Alone { get; set; }

    /// <summary>Called when the player chooses to ride with others.</summary>
    public Action? Together { get; set; }

    protected override TitleBar Bar => new(TitleBoardType.Normal);

    protected override string InfoText =>
        UserDataManager.GetUseTeamHorses().All(static horse => horse == null) ? "RaceMultiSelectWithoutTeam" : base.InfoText;

    public override void In()
    {
        FooterManager.Instance?.SetFooterAction(MenuType.RaceList);
        NwDataUserHorse[] team = [.. TeamFigures.Lineup.Take(4)];
        var alone = new RaceMultiSelectItem("single", "ground-course", team.Take(1), Area) { Tapped = Alone };
        RaceMultiSelectItem together = MultiModeEnable
            ? new("multi", "ground-dusk", team.Skip(1), Area) { Tapped = Together }
            : RaceMultiSelectItem.Closed(Area);
        rows.Clear();
        rows.Add(new Column(alone, together) { Gap = RaceMultiSelectItem.Gap, At = Area.Middle });
        base.In();
    }
}

/// <summary>The poster of one way to ride: two of them fill a screen.</summary>
public sealed class RaceMultiSelectItem : Poster
{
    public const float Gap = 14;

    private const float Highest = 168;

    /// <param name="way">Its texts stand under "race/ways".</param>
    /// <param name="area">The room for both posters.</param>
    /// <param name="awaited">How many of the horses are yet to come.</param>
    public RaceMultiSelectItem(string way, string ground, IEnumerable<NwDataUserHorse> horses, Box area, int awaited = 0)
        : base(
            ground,
            TextManager.GetText($"race/ways/{way}/name"),
            TextManager.GetText($"race/ways/{way}/detail"),
            MathF.Min(Highest, (area.Height - 3 * Gap) / 2))
    {
        Cast = new TeamFigures(horses, CastHeight, awaited);
    }

    /// <summary>The poster that says that nobody can ride together today.</summary>
    public static RaceMultiSelectItem Closed(Box area) =>
        new RaceMultiSelectItem("multiClosed", "ground-dusk", [], area).Close(TextManager.GetText("race/ways/multiClosed/detail"));
}

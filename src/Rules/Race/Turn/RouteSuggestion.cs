namespace Rosette.Rules;

/// <summary>When the board suggests a drag, and what that costs. Searching and drawing the route is left to the screen.</summary>
internal static class RouteSuggestion
{
    /// <summary>A running suggestion holds for a new turn and for a changed board. At the start of a step, luck may bring one.</summary>
    public static void ShowIfDue(Race race, bool isRoundStart)
    {
        if (race.Skills.Runs(SkillCategory.BlockRouteNavi))
            Show(race, NaviActionType.FromSkill);
        else if (isRoundStart && DrawLuck(race))
            Start(race, NaviActionType.FromAbility);
    }

    /// <summary>Neither a tutorial nor a multiple drag gets a suggestion for the asking.</summary>
    public static void Show(Race race, NaviActionType source)
    {
        if (!race.Setup.IsTutorial && race.MultipleDragSeconds == null)
            Start(race, source);
    }

    /// <summary>Lets the screen show a route, unless a skill has just ended the battle.</summary>
    public static void Announce(Race race, NaviActionType source)
    {
        if (race.Enemies.AllDown || race.Team.IsDie)
            return;

        race.Enemies.NotifyUseNavi();
        race.Tell(new RouteShown(source));
    }

    private static bool DrawLuck(Race race)
    {
        float percent = race.Team.Abilities.GetPercentForShowNavigatePuzzle() + race.Leaders.Sum(skill => skill.ShowNavigatePuzzlePercent);
        return percent >= 100 || (percent > 0 && percent > race.Random.Enemies.Range(0f, 100f));
    }

    /// <summary>Only the button in a single race has a price, and only when no suggestion runs. Dark blocks allow none.</summary>
    private static void Start(Race race, NaviActionType source)
    {
        if (race.Board.ExistsDarkness)
            return;

        if (!race.Skills.Runs(SkillCategory.BlockRouteNavi))
        {
            bool costs = source == NaviActionType.FromFunction && !race.Setup.IsMultiplay;
            SkillUse.Play(SkillUse.BuiltIn(race, costs ? ImaginarySkillData.NaviFunction : ImaginarySkillData.NaviFunctionNoPenalty));
        }

        Announce(race, source);
    }
}

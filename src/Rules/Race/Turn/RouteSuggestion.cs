namespace Rosette.Rules;

/// <summary>When the board suggests a drag, and what that costs.</summary>
internal static class RouteSuggestion
{
    /// <summary>At the start of a turn a running skill, or at the start of a step the team's luck, may bring one.</summary>
    public static void ShowIfDue(Race race, bool isRoundStart)
    {
        if (race.Skills.Any(skill => skill.Category == SkillCategory.BlockRouteNavi))
            Show(race, NaviActionType.FromSkill);
    }

    public static void Show(Race race, NaviActionType source)
    {
        if (race.Board.ExistsDarkness || race.Setup.IsTutorial)
            return;

        race.Enemies.NotifyUseNavi();
        race.Tell(new RouteShown(source));
    }
}

using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>Tells a team that is out of breath what would have helped, in one line.</summary>
public static class DefeatAdvice
{
    /// <summary>Who takes more than this share of the full stamina with one blow needs a stronger team, not a better drag.</summary>
    private const float TooStrong = 0.6f;

    public static string For(Race race)
    {
        IReadOnlyList<PuzzlePlayerHorse> team = race.Team.Horses;
        if (SkillUse.FindReady(race).FirstOrDefault(horse => !race.Setup.IsMultiplay || MultiPlayManager.IsOwn(horse)) is { } ready)
            return TextManager.Format("race/advice/skill", ready.Data.Master.Name);

        RaceHorseParam? strongest = race.Enemies.Standing.MaxBy(static rival => rival.Param.Speed);
        if (strongest?.Param.Speed > TooStrong * race.Team.Stamina.Max)
            return TextManager.GetText("race/advice/training");

        HorseElement better = Enum.GetValues<HorseElement>().FirstOrDefault(element => RateOf(element) > 1);
        return team.Count(horse => RateOf(horse.Element) < 1) > team.Count(horse => RateOf(horse.Element) > 1)
            ? TextManager.Format("race/advice/element", NameOf(better), NameOf(strongest!.Element))
            : TextManager.GetText("race/advice/hearts");

        float RateOf(HorseElement element) => ElementAdaptationRule.GetDamageRate(
            element, strongest?.Element ?? HorseElement.None, race.Enemies.IsElementReverse(strongest));

        static string NameOf(HorseElement element) => TextManager.GetTexts("common/horse/elementName")[(int)element - 1];
    }
}

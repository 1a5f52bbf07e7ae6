using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>
/// Tells a team that is out of breath what would have helped, in one line. Of several that are true it is the one that the player
/// hasn't heard for longest.
/// </summary>
public static class DefeatAdvice
{
    /// <summary>Who takes more than this share of the full stamina with one blow needs a stronger team, not a better drag.</summary>
    private const float TooStrong = 0.6f;

    public static string For(Race race)
    {
        string[] told = SaveData.AdviceTold;
        (string name, string text) = TrueOnes(race).MinBy(advice => Array.IndexOf(told, advice.Name));
        SaveData.AdviceTold = [.. told.Except([name]), name];
        return text;
    }

    /// <summary>
    /// Who is beaten before the first drag of all had full stamina, and couldn't have ridden any better. Where the ground has made the
    /// blow harder, more stamina is not what was missing.
    /// </summary>
    private static IEnumerable<(string Name, string Text)> TrueOnes(Race race) => race.Enemies.FirstStrikers.FirstOrDefault() switch
    {
        null => Usual(race),
        var striker when race.Turns.TurnInRace == 0 => [WrongGround(race) ?? Line("beatenAtOnce", striker.Name), Line("easier")],
        _ => Usual(race).Prepend(WrongGround(race) ?? Line("firstStrike")),
    };

    private static (string Name, string Text)? WrongGround(Race race) =>
        race.Setup.Ground.IsEnabled && !race.Team.Horses.All(horse => horse.Data.IsGoodAptitudeForGroundID(race.Setup.GroundID))
            ? Line("ground", TextManager.GetTexts("race/groundIDs")[(int)race.Setup.GroundID])
            : null;

    /// <summary>What is nearest at hand comes first. Elements are those with which all came: the next start brings them back.</summary>
    private static IEnumerable<(string Name, string Text)> Usual(Race race)
    {
        IReadOnlyList<PuzzlePlayerHorse> team = race.Team.Horses;
        HorseTraitsInRace[] traits = [.. team.Select(static horse => new HorseTraitsInRace(horse.Data))];
        HorseElement[] elements =
        [
            .. Enum.GetValues<HorseElement>()
                .Where(element => element > HorseElement.None && PuzzleConfig.GetPieceColor(element) != race.BannedColor),
        ];
        if (SkillUse.FindReady(race).FirstOrDefault(horse => !race.Setup.IsMultiplay || MultiPlayManager.IsOwn(horse)) is { } ready)
            yield return Line("skill", ready.Data.Master.Name);
        if (race.IsPoisonHarmful && race.Board.GetColorCount(PieceColor.Poison) > 0)
            yield return Line("poison");
        if (race.Board.ExistsDarkness)
            yield return Line("darkness");
        if (WrongGround(race) is { } ground)
            yield return ground;

        RaceHorseParam strongest = race.Enemies.Standing.MaxBy(static rival => rival.Param.Speed)!;
        HorseElement rivalElement = race.Setup.Reply.Horses[strongest.CourseIndex].Element;
        HorseElement better = elements.FirstOrDefault(Beats);
        if (better != HorseElement.None && 2 * traits.Count(horse => Beats(horse.Element)) < team.Count)
            yield return Line("element", NameOf(better), NameOf(rivalElement));

        bool isTooStrong = strongest.Param.Speed > TooStrong * race.Team.Stamina.Max;
        bool heartsHelp = !isTooStrong && race.BannedColor != PieceColor.Pink;
        if (heartsHelp)
            yield return Line("hearts");

        HorseElement missing = elements.FirstOrDefault(element => !traits.Any(horse => horse.HasElement(element)));
        if (missing != HorseElement.None)
            yield return Line("missing", NameOf(missing));

        if (!isTooStrong && !team.Any(Heals))
            yield return Line("healer");
        if (!heartsHelp)
            yield return Line("easier");
        if (team.Any(horse => horse != race.Team.Helper && !horse.Data.IsMaxLevelAndFillExceedLevel()))
            yield return Line("training");

        bool Beats(HorseElement element) =>
            ElementAdaptationRule.GetDamageRate(element, rivalElement, race.Enemies.IsElementReverse(enemy: null)) > 1;
    }

    private static bool Heals(PuzzlePlayerHorse horse) =>
        horse.Data.Master.Skills.OfType<MasterSkillData>().SelectMany(static skill => skill.Effects)
            .Any(static effect => MasterSkillParamManager.GetParamData(effect.PatternId)?.Type == SkillType.Recovery);

    private static (string Name, string Text) Line(string name, params object[] parts) =>
        (name, TextManager.Format($"race/advice/{name}", parts));

    private static string NameOf(HorseElement element) => TextManager.GetTexts("common/horse/elementName")[(int)element - 1];
}

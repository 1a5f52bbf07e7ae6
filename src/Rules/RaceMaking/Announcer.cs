namespace Rosette.Rules;

/// <summary>What there is to say about a step of a race.</summary>
public enum CallMoment
{
    Start,
    Corner,
    Ahead,
    Behind,
    Both,

    /// <summary>Somebody comes back for more.</summary>
    Again,

    Boss,
}

/// <summary>Says something about each step of a race, and names one of the horses.</summary>
internal sealed class Announcer(Dictionary<CallMoment, string[]> calls, SeededRandom random)
{
    private readonly HashSet<Rival> seen = [];

    public string Call(Encounter encounter, Rival[] met, Rival boss)
    {
        Rival? returning = met.FirstOrDefault(seen.Contains);
        CallMoment moment = (encounter, returning) switch
        {
            _ when seen.Count == 0 => CallMoment.Start,
            _ when met.Contains(boss) => CallMoment.Boss,
            (_, not null) => CallMoment.Again,
            ({ Course: RaceCourseType.CurveLeft or RaceCourseType.CurveRight }, _) => CallMoment.Corner,
            ({ Ahead: > 0, Behind: > 0 }, _) => CallMoment.Both,
            ({ Ahead: > 0 }, _) => CallMoment.Ahead,
            _ => CallMoment.Behind,
        };
        Rival named = moment switch
        {
            CallMoment.Start or CallMoment.Boss => boss,
            CallMoment.Again => returning!,
            _ => met[0],
        };
        seen.UnionWith(met);

        string[] sentences = calls[moment];
        return string.Format(sentences[random.Range(0, sentences.Length)], named.Horse.Name);
    }
}

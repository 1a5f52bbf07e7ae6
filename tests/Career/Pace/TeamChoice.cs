using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Chooses horses for a stage by what a player can see beforehand: their values, elements and leader skills.</summary>
public sealed class TeamChoice(SeasonRace race, SeasonStage stage)
{
    private const int LeadersTried = 8;

    /// <summary>About so many combos of hearts come between two hits that hurt.</summary>
    private const int Heals = 3;

    private readonly RaceSetup setup = SampleRaces.Setup((race, stage), SampleRaces.Team(HorseRank.C));

    /// <summary>The horses that run best together within a cost, their leader first.</summary>
    public NwDataUserHorse[] Team(IEnumerable<NwDataUserHorse> horses, int cost)
    {
        NwDataUserHorse[] able = [.. horses.Where(horse => horse.Master.CanRace && horse.Master.Cost <= cost).OrderByDescending(Merit)];
        IEnumerable<NwDataUserHorse[]> teams =
            from leader in able.DistinctBy(horse => horse.Master).Take(LeadersTried)
            from loyalty in (float[])[1, 1.6f]
            from evenness in (float[])[0.4f, 0.85f]
            let liked = able.OrderByDescending(horse => Merit(horse) * (horse.Master.Element == leader.Master.Element ? loyalty : 1))
            select Around(leader, [.. liked], cost, evenness);
        return teams.MaxBy(team => Strength(team, helper: null))!;
    }

    /// <summary>How hard the team strikes, times how much it can take.</summary>
    public float Strength(NwDataUserHorse[] team, NwDataUserHorse? helper)
    {
        var trial = new Race(setup with { Horses = Deck.ForUser(team, helper) }, seed: 1);

        // A leader who asks for longer runs costs more combos than his speed makes up for.
        if (trial.GetPuzzleMatchCount() > PuzzleConfig.DefaultMatchCount)
            return 0;

        PuzzleTeamManager inGate = trial.Team;
        float speed = inGate.Horses.Sum(horse =>
            horse.GetRevisionSpeedForRace() * horse.GetSpeedRateByLeaderSkill(onlyActive: true) * Advantage(horse.Element));
        return speed * (inGate.Stamina.Max + Heals * inGate.Horses.Sum(horse => horse.GetRecovery()));
    }

    private float Merit(NwDataUserHorse horse) =>
        MathF.Sqrt(horse.GetRevisionSpeed() * Advantage(horse.Master.Element) * horse.GetRevisionStamina());

    /// <summary>About two of three rivals have the race's element.</summary>
    private float Advantage(HorseElement element) => (2 * ElementAdaptationRule.GetDamageRate(element, race.Element) + 1) / 3;

    /// <summary>Fills the places one by one, each with the first horse that leaves enough of the cost to the others.</summary>
    /// <param name="evenness">How much of its equal share is left to each further place.</param>
    private static NwDataUserHorse[] Around(NwDataUserHorse leader, NwDataUserHorse[] liked, int cost, float evenness)
    {
        List<NwDataUserHorse> team = [leader];
        for (int places = NwDataTeamDetail.Places - 1; places > 0; places--)
        {
            int left = cost - team.Sum(horse => horse.Master.Cost);
            float most = left - evenness * left * (places - 1) / places;
            if (liked.Except(team).FirstOrDefault(horse => horse.Master.Cost <= most) is { } best)
                team.Add(best);
        }

        return [.. team];
    }
}

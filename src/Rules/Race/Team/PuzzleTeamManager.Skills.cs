namespace Rosette.Rules;

public sealed partial class PuzzleTeamManager
{
    private const float ExchangeSeconds = 0.8f;
    private const float ReturnSeconds = 0.5f;

    /// <summary>The leader changes places with a drawn horse: never the helper, and the last one only when there is no other.</summary>
    internal void ChangePlayerHorsePosition()
    {
        PuzzlePlayerHorse[] own = Array.FindAll(horses, horse => horse != Helper);
        if (own.Length > 1)
            ExchangeHorse(own[0].Index, own[race.Random.Skills.Range(1, own.Length - 1)].Index, ExchangeSeconds);
    }

    internal void ReturnChangePlayerHorsePosition()
    {
        if (Exchange is var (first, second))
            ExchangeHorse(first, second, ReturnSeconds);
    }

    /// <summary>Delays the skills of all horses but those that their harness spares.</summary>
    /// <param name="drawPercent">Draws from 0 up to 100; it is asked only where the chance leaves a doubt.</param>
    internal void AddSkillTurns(int turns, Func<float> drawPercent)
    {
        foreach (PuzzlePlayerHorse horse in horses)
        {
            float percent = Abilities.GetPercentForAvoidingAddTurn(horse.Data);
            bool isSpared = percent >= 100 || (percent > 0 && drawPercent() < percent);
            if (!isSpared)
                horse.AddSkillTurns(turns);
        }
    }

    /// <summary>Delays the skills of the horses of one element, or of all for <see cref="HorseElement.All"/>. No harness helps.</summary>
    internal void SkillExtendIfExistsHorseElementInPlayer(HorseElement element, int turns)
    {
        foreach (PuzzlePlayerHorse horse in horses.Where(horse => element == HorseElement.All || horse.HasElement(element)))
            horse.AddSkillTurns(turns);
    }
}

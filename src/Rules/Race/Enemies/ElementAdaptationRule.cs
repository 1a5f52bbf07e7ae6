namespace Rosette.Rules;

/// <summary>Fire beats wind, wind beats water and water beats fire. Light and earth beat each other.</summary>
public static class ElementAdaptationRule
{
    /// <summary>What a hit is worth: double against an element that it beats, half against one that only beats it.</summary>
    /// <param name="elementReverse">The triangle of fire, wind and water turns the other way.</param>
    public static float GetDamageRate(HorseElement attacker, HorseElement defender, bool elementReverse = false)
    {
        if (elementReverse)
            (attacker, defender) = (defender, attacker);

        return Beats(attacker, defender) ? 2 : Beats(defender, attacker) ? 0.5f : 1;
    }

    private static bool Beats(HorseElement winner, HorseElement loser) => (winner, loser)
        is (HorseElement.Fire, HorseElement.Wind) or (HorseElement.Wind, HorseElement.Water) or (HorseElement.Water, HorseElement.Fire)
        or (HorseElement.Light, HorseElement.Earth) or (HorseElement.Earth, HorseElement.Light);
}

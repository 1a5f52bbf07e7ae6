using System.Diagnostics;

namespace Rosette.Client.Multiplayer;

/// <summary>Sums up each turn of a race of several for the log. Where the logs of two players differ, their races have parted.</summary>
internal sealed class TurnTally
{
    /// <summary>By <see cref="HorseElement"/>, with none first.</summary>
    private readonly int[] damages = new int[(int)HorseElement.Earth + 1];
    private int comboNum;
    private int enemyAttackDamage;

    public void Count(IEnumerable<Beat> beats)
    {
        foreach ((RaceEvent what, RaceSnapshot after) in beats)
        {
            switch (what)
            {
                case ComboCleared combo: comboNum = combo.Index + 1; break;
                case EnemyHit hit: damages[Math.Max(0, (int)hit.Element)] += hit.Amount; break;
                case TeamHit hit: enemyAttackDamage += hit.Damage; break;
                case TurnEnded: TurnEnd(after); break;
            }
        }
    }

    private void TurnEnd(RaceSnapshot after)
    {
        Trace.WriteLine(
            $"Turn: {comboNum} combos, dealt {string.Join('/', damages)}, took {enemyAttackDamage}; "
            + $"stamina {Math.Max(0, after.Stamina.Current)} against {after.Enemies.Sum(static enemy => Math.Max(0, enemy.Stamina))}");
        Array.Clear(damages);
        comboNum = enemyAttackDamage = 0;
    }
}

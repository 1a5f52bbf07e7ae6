namespace Rosette.Rules;

/// <summary>The points that one element of a horse has gathered in this turn.</summary>
public sealed class PlayerAttackPoint
{
    public int Points { get; private set; }

    /// <summary>A large combo has spread the attack over all rivals.</summary>
    public bool HitsAll { get; internal set; }

    internal void AddPoint(int points) => Points = (int)Math.Min(int.MaxValue, (long)Points + points);

    internal void MulPoint(float factor) => Points = (int)(Points * factor);

    internal void Reset()
    {
        Points = 0;
        HitsAll = false;
    }
}

namespace Rosette.Client.Draws;

/// <summary>What the sky shows before the player's tap. The numbers are those of the rate table.</summary>
public enum SceneOnStart { NoIndicate, ShootingPuzzleBallOnNight, ShootingStarOnNight, OnNight, ShootingStarOnDay, None }

public enum TapButtonKind { NoIndicate, Rainbow, Red, White }

/// <summary>The numbers are those of the pictures "cut-in".</summary>
public enum BossEffectCutInColor { Blue, Red, Gold }

public enum LineEffectColor { Red, Blue }

/// <summary>The signs of luck in the race of a draw, as a row of the rate table chooses them for its five scenes.</summary>
public sealed class GachaRaceSigns(MasterGachaAnimRateData row)
{
    /// <summary>The plainest race, for a draw without a horse.</summary>
    private static readonly MasterGachaAnimRateData Plain = new() { Id = -1, SceneNumbers = [5, 3, 5, 10, 11] };

    public SceneOnStart Sky => (SceneOnStart)row.SceneNumbers[0];

    public bool IsNight => Sky is SceneOnStart.ShootingPuzzleBallOnNight or SceneOnStart.ShootingStarOnNight or SceneOnStart.OnNight;

    public TapButtonKind Prompt => row.SceneNumbers[1] is 1 or 2 ? (TapButtonKind)row.SceneNumbers[1] : TapButtonKind.White;

    public BossEffectCutInColor CutIn => row.SceneNumbers[2] switch
    {
        1 or 2 => BossEffectCutInColor.Gold,
        3 or 4 => BossEffectCutInColor.Red,
        _ => BossEffectCutInColor.Blue,
    };

    /// <summary>The better of each colour's two cut-ins ends in flames.</summary>
    public bool HasFlames => row.SceneNumbers[2] is 1 or 3;

    /// <summary>Under a golden cut-in the race stands still.</summary>
    public bool StopsTime => CutIn == BossEffectCutInColor.Gold;

    public LineEffectColor Line => row.SceneNumbers[3] is >= 4 and <= 8 ? LineEffectColor.Red : LineEffectColor.Blue;

    /// <summary>How the horse comes through the field, from 0 to 3. The best run hides behind the plain blue line.</summary>
    public int Surge => row.SceneNumbers[3] switch
    {
        2 or 3 => 3,
        7 or 8 => 2,
        >= 4 and <= 6 => 1,
        _ => 0,
    };

    /// <summary>By how many metres it wins, and how strong the light at the goal is, from 0 to 2.</summary>
    public (float Margin, int Strength) Finish => row.SceneNumbers[4] switch
    {
        3 or 4 => (1.2f, 0),
        5 or 6 => (2.6f, 1),
        7 => (4, 1),
        8 => (6, 2),
        9 => (8, 2),
        _ => (0.35f, 0),
    };

    /// <summary>Draws a row by the highest rank that the player has won.</summary>
    public static GachaRaceSigns For(NwDataUserHorse[] horses)
    {
        MasterHorseData? best = horses.Select(static horse => horse.Master).MaxBy(static horse => (horse.Rank, horse.IsRankPlus));
        return new(best == null ? Plain : MasterDataManager.Instance.GetGachaAnimRateData(
            best.Rank, best.IsRankPlus, static total => total * App.Current.Random.NextSingle()));
    }
}

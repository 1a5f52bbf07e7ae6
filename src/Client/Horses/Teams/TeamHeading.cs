namespace Rosette.Client.Horses;

/// <summary>The line above a team that is about to race: its name, and its stamina over a gauge. The middle is free for lamps.</summary>
public sealed class TeamHeading : Node
{
    private const int FullStamina = 60_000;
    private const float Left = 40;
    private const float Right = 126;

    /// <param name="horses">All who lend the team their stamina, a helper too.</param>
    /// <param name="raceId">The race, if it is known: some horses are in top form for some races only.</param>
    public TeamHeading(string name, IEnumerable<NwDataUserHorse?> horses, int raceId = HorsePower.EveryRace)
    {
        int stamina = TeamTotals.Of(horses, raceId).Stamina.Value;
        var gauge = new HorseParameterGauge("gauge-stamina", Right - Left) { At = new(Left, -5.5f), FullValue = FullStamina };
        gauge.SetData(stamina, 0, 0);
        Add(
            new Label(name, Styles.Value.OnCloth()) { X = -82, MaxWidth = 92 },
            gauge,
            new Label(TextManager.GetText("race/totalStamina"), Styles.Fine.OnCloth()) { At = new(Left + 1, 7), Anchor = Anchor.Left },
            new Label($"{stamina:N0}", Styles.Value.OnCloth()) { At = new(Right, 7.5f), Anchor = Anchor.Right, MaxWidth = 46 });
    }
}

namespace Rosette.Client.Horses;

/// <summary>The line above a team that is about to race: its name, and its stamina with a gauge. The middle is free for lamps.</summary>
public sealed class TeamHeading : Node
{
    private const int FullStamina = 60_000;

    public TeamHeading(string name, IEnumerable<NwDataUserHorse?> horses)
    {
        int total = horses.Sum(static horse => horse?.Stamina ?? 0);
        var gauge = new HorseParameterGauge("gauge-stamina", 86) { At = new(40, -7), FullValue = FullStamina };
        gauge.SetData(total, 0, 0);
        Add(
            new Label(name, Styles.Value.OnCloth()) { X = -82, MaxWidth = 92 },
            gauge,
            new Label(TextManager.GetText("race/totalStamina"), Styles.Fine.OnCloth()) { At = new(41, 6), Anchor = Anchor.Left },
            new Label($"{total:N0}", Styles.Value.OnCloth()) { At = new(126, 7), Anchor = Anchor.Right, MaxWidth = 46 });
    }
}

namespace Rosette.Client.Horses;

/// <summary>
/// The line above a team that is about to race: its name, and its stamina as the team editor shows it, over a gauge that tells what the
/// helper adds. The middle is free for lamps.
/// </summary>
public sealed class TeamHeading : Node
{
    private const int FullStamina = 60_000;
    private const float Left = 40;
    private const float Right = 126;
    private const float GaugeY = -5.5f;

    /// <param name="raceId">The race, if it is known: some horses are in top form for some races only.</param>
    public TeamHeading(
        string name, IEnumerable<NwDataUserHorse?> horses, NwDataUserHorse? helper = null, int raceId = HorsePower.EveryRace)
    {
        int own = TeamTotals.Of(horses, raceId).Stamina.Value;
        int lent = helper?.GetRevisionStamina(raceId) ?? 0;
        var gauge = new HorseParameterGauge("gauge-stamina", Right - Left) { At = new(Left, GaugeY), FullValue = FullStamina };
        gauge.SetData(own, lent, 0);
        Add(
            new Label(name, Styles.Value.OnCloth()) { X = -82, MaxWidth = 92 },
            gauge,
            new Label(TextManager.GetText("race/totalStamina"), Styles.Fine.OnCloth()) { At = new(Left + 1, 7), Anchor = Anchor.Left },
            new Label($"{own:N0}", Styles.Value.OnCloth()) { At = new(Right, 7.5f), Anchor = Anchor.Right, MaxWidth = 46 });
        if (helper != null)
        {
            Add(new Label(TextManager.Format("race/helperStamina", lent), Styles.FineValue.OnCloth())
            {
                At = new((Left + Right) / 2, GaugeY), MaxWidth = Right - Left - 6,
            });
        }
    }
}

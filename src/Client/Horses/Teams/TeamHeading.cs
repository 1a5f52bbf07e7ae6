namespace Rosette.Client.Horses;

/// <summary>
/// The line above a team that is about to race: its name, and its stamina as the team editor shows it, with a gauge and what the
/// helper adds. The middle is free for lamps.
/// </summary>
public sealed class TeamHeading : Node
{
    /// <summary>The sign of a helper, beside all that is the helper's.</summary>
    public const string HelperMark = "icon-friends";

    private const int FullStamina = 60_000;
    private const float Left = 40;
    private const float Right = 126;
    private const float HelperWidth = 46;

    /// <param name="raceId">The race, if it is known: some horses are in top form for some races only.</param>
    public TeamHeading(
        string name, IEnumerable<NwDataUserHorse?> horses, NwDataUserHorse? helper = null, int raceId = HorsePower.EveryRace)
    {
        int own = TeamTotals.Of(horses, raceId).Stamina.Value;
        int lent = helper?.GetRevisionStamina(raceId) ?? 0;
        var gauge = new HorseParameterGauge("gauge-stamina", Right - Left - (helper == null ? 0 : HelperWidth))
        {
            At = new(Left, -7), FullValue = FullStamina,
        };
        gauge.SetData(own, lent, 0);
        Add(
            new Label(name, Styles.Value.OnCloth()) { X = -82, MaxWidth = 92 },
            gauge,
            new Label(TextManager.GetText("race/totalStamina"), Styles.Fine.OnCloth()) { At = new(Left + 1, 6), Anchor = Anchor.Left },
            new Label($"{own:N0}", Styles.Value.OnCloth()) { At = new(Right, 7), Anchor = Anchor.Right, MaxWidth = 46 });
        if (helper == null)
            return;

        Add(
            new Sprite(HelperMark) { At = new(Right - HelperWidth + 8, -7), Size = new(12) },
            new Label($"+{lent:N0}", Styles.Fine.OnCloth()) { At = new(Right, -7), Anchor = Anchor.Right, MaxWidth = HelperWidth - 16 });
    }
}

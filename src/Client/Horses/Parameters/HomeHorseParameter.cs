/*
 * Draws the three main values of a horse as lines whose numbers can change in turn. SetData
 * collects the values, decides for all lines at once whether there are additions, and from that
 * sets the width of gauges and columns. Values and Additions then yield the texts of each line,
 * and Number wraps them in a right-aligned label. The constructor only fixes size and background,
 * so nothing shows until SetData is called.
 */
namespace Rosette.Client.Horses;

/// <summary>Which numbers stand beside the gauges of a horse.</summary>
public enum ShowGaugeType
{
    /// <summary>Its own values.</summary>
    Normal,

    /// <summary>Its values as a campaign raises them.</summary>
    Campaign,

    /// <summary>In turn its own values, those of a campaign and those with its breakthrough.</summary>
    SwitchView,
}

/// <summary>Speed, stamina and recovery of a horse: three lines of caption, gauge and numbers. It brings no panel of its own.</summary>
public sealed class HomeHorseParameter : Node
{
    private const float LineHeight = 19;
    private const float CaptionWidth = 63;
    private const float ValueWidth = 48;
    private const float PlusWidth = 42;

    private readonly bool onPaper;

    /// <param name="onPaper">Whether it stands on a light panel, or else on a dark one.</param>
    public HomeHorseParameter(float width, bool onPaper = true)
    {
        this.onPaper = onPaper;
        Size = new(width, 3 * LineHeight);
    }

    /// <summary>
    /// Can be called again for another horse, as it rebuilds all lines.
    /// </summary>
    public void SetData(NwDataUserHorse horse, bool visiblePlusText, ShowGaugeType showType = ShowGaugeType.SwitchView)
    {
        // The order here is the order of the lines from top to bottom.
        Parameter[] parameters =
        [
            new("speed", "gauge-speed", horse.Speed, horse.SpeedPlus, Bonus(BreakthroughBonusParamType.Speed), horse.GetRevisionSpeed()),
            new("stamina", "gauge-stamina", horse.Stamina, horse.StaminaPlus, Bonus(BreakthroughBonusParamType.Stamina),
                horse.GetRevisionStamina()),
            new("recovery", "gauge-entry", horse.Recovery, horse.RecoveryPlus, Bonus(BreakthroughBonusParamType.Recovery),
                horse.GetRevisionRecovery()),
        ];
        // One value with training is enough to give all three lines the column, so that their
        // gauges stay equally long.
        bool hasPlus = visiblePlusText && parameters.Any(static parameter => parameter.Plus != 0);
        // Counted even if additions are hidden, because Values has a text with the breakthrough
        // too.
        bool hasBonus = parameters.Any(static parameter => parameter.Bonus != 0);
        // Without additions the numbers move to the right edge and the gauge grows. At a width of
        // 238 they end at 119 and the gauge is 127 long; with additions they end at 77 and it is
        // 85 long.
        float valueRight = Width / 2 - (hasPlus || (visiblePlusText && hasBonus) ? PlusWidth : 0);

        Clear();
        foreach ((int index, Parameter parameter) in parameters.Index())
        {
            // Gives 19, 0 and -19, so the middle line lies on the node's centre.
            var line = new Node { Y = (1 - index) * LineHeight };
            float gaugeLeft = CaptionWidth - Width / 2;
            var gauge = new HorseParameterGauge(parameter.Look, valueRight - ValueWidth - gaugeLeft) { X = gaugeLeft };
            // The bar gets no campaign share; that shows only in the numbers.
            gauge.SetData(parameter.Own, parameter.Plus, parameter.Bonus);
            line.Add(
                new Label(TextManager.GetText($"common/horse/{parameter.Name}"), Styles.Text.In(onPaper ? Colors.Ink : Color.White))
                {
                    X = -Width / 2, Anchor = Anchor.Left, MaxWidth = CaptionWidth - 6,
                },
                gauge,
                Number(Values(parameter, horse.Master.Campaign, hasBonus, showType), Styles.Value, valueRight, ValueWidth));
            if (visiblePlusText)
                line.Add(Number(Additions(parameter, hasPlus, hasBonus), Styles.SmallValue, Width / 2, PlusWidth));
            Add(line);
        }

        int Bonus(BreakthroughBonusParamType type) => horse.GetBreakthroughBonus(type);
    }

    private Color BonusColor => onPaper ? Colors.BreakthroughDeep : Colors.Breakthrough;

    /// <summary>
    /// A campaign's colour isn't matched to the panel, so it moves a quarter of the way to the text
    /// colour of this background.
    /// </summary>
    private Color Readable(Color color) => Color.Lerp(color, onPaper ? Colors.Ink : Color.White, 0.25f);

    private TextCycleAnim Number(IEnumerable<TextCycleAnimElement> texts, TextStyle style, float right, float width)
    {
        var number = new TextCycleAnim
        {
            Style = style.In(onPaper ? Colors.Ink : Colors.GoldLight), X = right, Anchor = Anchor.Right, MaxWidth = width - 4,
        };
        number.SetTexts([.. texts]);
        return number;
    }

    /// <summary>
    /// Yields at least one text for each type, as Campaign falls back to the horse's own value if
    /// there is no campaign. The conditions are the same for all lines, which keeps their texts in
    /// step. With own 5,000, plus 200, bonus 300 and total 6,000, SwitchView gives 5,000, then
    /// 5,500, then 5,800: the plus is left out, since it has its own column.
    /// </summary>
    private IEnumerable<TextCycleAnimElement> Values(Parameter parameter, NwDataCampaignHorse? campaign, bool hasBonus, ShowGaugeType type)
    {
        if (type != ShowGaugeType.Campaign || campaign == null)
            yield return new($"{parameter.Own:N0}");
        if (type != ShowGaugeType.Normal && campaign != null)
            yield return new($"{parameter.Total - parameter.Plus - parameter.Bonus:N0}", Readable(campaign.GetColor()));
        if (type == ShowGaugeType.SwitchView && hasBonus)
            yield return new($"{parameter.Total - parameter.Plus:N0}", BonusColor);
    }

    // All three lines have as many texts, so that they change together.
    private IEnumerable<TextCycleAnimElement> Additions(Parameter parameter, bool hasPlus, bool hasBonus)
    {
        // The flags speak for all three lines, so a line whose own value is 0 still yields its
        // text and keeps its turn.
        if (hasPlus)
            yield return new(Signed(parameter.Plus), Colors.Plus);
        if (hasBonus)
            yield return new(Signed(parameter.Bonus), BonusColor);

        static string Signed(int value) => value == 0 ? "" : $"+{value:N0}";
    }

    /// <param name="Total">With campaign, plus and bonus.</param>
    private sealed record Parameter(string Name, string Look, int Own, int Plus, int Bonus, int Total);
}

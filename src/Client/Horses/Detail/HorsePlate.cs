/*
 * Builds a panel of up to four centred-dot lines about one horse, all in the constructor. Facts
 * and Types yield their entries lazily, while the aptitude rows are split by kind into distances
 * and the rest. Each entry becomes an array of texts with colours, so that Line can turn any
 * source into a row, and sources without entries get no row.
 */
namespace Rosette.Client.Horses;

/// <summary>The plate at the foot of the podium. Facts, types, distances and grounds have a line each.</summary>
internal sealed class HorsePlate : Sprite
{
    private const float Inner = 214;

    public HorsePlate(NwDataUserHorse horse) : base("panel-night")
    {
        Size = new(Inner + 12, Card.Side);
        // A lookup gives an empty sequence for a missing key, so a horse without rows of one kind
        // needs no check here.
        ILookup<bool, TextCycleAnimElement[]> aptitudes = ShowHorseParameterUsecase.Rows(horse).ToLookup(
            static row => row.Kind is Aptitude.Distance or Aptitude.BestDistance, static row => row.Texts);
        IEnumerable<TextCycleAnimElement[]>[] lines =
        [
            Facts(horse.Master).Select(static fact => Plain(fact, Color.White)),
            Types(horse),
            aptitudes[true],
            aptitudes[false],
        ];

        // Two panes, for the stripes of the podium show through one.
        Add(new Sprite("panel-night") { Size = Size }, new Column(lines.Where(Enumerable.Any).Select(Line)) { Gap = -1.5f });
        if (aptitudes.Count > 0)
            Add(new AptitudeInfo(Size, signY: -12));
    }

    private static IEnumerable<string> Facts(MasterHorseData card)
    {
        yield return TextManager.Format("common/horse/detail/horseIdFormat", card.HorseCardId);
        yield return TextManager.GetTexts("common/horse/sex")[card.Sex - HorseSex.Male];
        yield return TextManager.Format("common/horse/detail/costFormat", card.Cost);
        // A teacher is ruled out first, so its Evolutions are not indexed here.
        if (!card.IsTeacher && !card.Evolutions[0].Exists)
            yield return TextManager.GetText("common/horse/maxEvolution");
    }

    private static IEnumerable<TextCycleAnimElement[]> Types(NwDataUserHorse horse)
    {
        foreach (string type in horse.GetHorseTypeNames())
            yield return Plain(type, Colors.GoldLight);
        if (horse.Master.Campaign is not { } campaign)
            yield break;

        string key = campaign.IsForSomeRaces ? "campaignSpecificRace" : "campaignAllRace";
        yield return Plain(TextManager.Format($"common/horse/detail/{key}", campaign.Coefficient), Colors.Gold);
    }

    private static TextCycleAnimElement[] Plain(string text, Color color) => [new(text, color)];

    /// <summary>Texts with points between them. A line that is too long is squeezed.</summary>
    private static Row Line(IEnumerable<TextCycleAnimElement[]> texts)
    {
        var line = new Row { Gap = 4 };
        foreach (TextCycleAnimElement[] text in texts)
        {
            if (line.Children.Count > 0)
                line.Add(new Label("·", Styles.FineValue.In(Colors.CreamDeep)));
            var label = new TextCycleAnim { Style = Styles.FineValue.In(Color.White) };
            label.SetTexts(text);
            line.Add(label);
        }

        // Measured only once all labels are in. Only the width shrinks: a row 428 wide gets 214 /
        // 428 = 0.5, and one of 150 stays at 1.
        line.Scale.X = MathF.Min(1, Inner / LayoutGroup.Bounds(line).Width);
        return line;
    }
}

/*
 * Builds the two pages that the window's carousel asks for by index: Status for the first,
 * Aptitudes for the other. Both make new nodes at each call. Aptitudes turns each row of
 * ShowHorseParameterUsecase into a Line, with the verdict on the race as it stands at that moment.
 */
namespace Rosette.Client.Horses;

/// <summary>The pages of the <see cref="HorseSelectWindow"/>.</summary>
internal static class HorseSelectFrameItem
{
    public static readonly Vector2 Size = new(246, 116);

    private const float RowHeight = 20;

    /// <summary>The horse's values and its leader skill.</summary>
    public static Node Status(NwDataUserHorse horse)
    {
        var values = new HomeHorseParameter(Size.X - 8);
        values.SetData(horse, visiblePlusText: true);
        return new Column(values, new LeaderSkillViewSelector(horse.Master, Size.X)) { Gap = 5 };
    }

    /// <summary>The horse's types and aptitudes, marked where the race that is being entered speaks for or against them.</summary>
    public static Node Aptitudes(NwDataUserHorse horse)
    {
        // A line has room for one row of text only, so the breaks between types become commas.
        string types = TextManager.Format("common/horse/detail/type", horse.GetTypeName().Replace("\n", ", "));
        Node[] rows =
        [
            Line(null, new TextCycleAnimElement(types, Colors.GoldLight)),
            .. ShowHorseParameterUsecase.Rows(horse).Select(row => Line(ShowHorseParameterUsecase.Suits(horse, row.Kind), row.Texts)),
        ];
        var panel = new Sprite("panel-night") { Size = Size - new Vector2(0, 4), Nodes = [new Column(rows) { Gap = 0 }] };
        // The types always make one row; the info needs at least one aptitude besides.
        if (rows.Length > 1)
            panel.Add(new AptitudeInfo(panel.Size, signY: 40));
        return panel;
    }

    /// <summary>
    /// Null leaves the sign out. The label may take 198 of the 218 units, which keeps it clear of
    /// the sign on the last 16.
    /// </summary>
    private static Node Line(bool? suits, params TextCycleAnimElement[] texts)
    {
        var line = new Node { Size = new(Size.X - 28, RowHeight) };
        var label = new TextCycleAnim
        {
            Style = Styles.Text.In(Color.White), X = line.Extent.Left, Anchor = Anchor.Left, MaxWidth = line.Width - RowHeight,
        };
        label.SetTexts(texts);
        line.Add(label);
        if (suits is { } isGood)
            line.Add(new Sprite(isGood ? "chosen" : "card-unfit") { X = line.Extent.Right - 8, Size = new(16) });
        return line;
    }
}

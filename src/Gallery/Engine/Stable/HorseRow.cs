/*
 * Shows one horse as a tappable row with name, level, price and a star. The star is also where the
 * row keeps whether it is picked, and the Leave clip sends a sold row off to the right.
 */
namespace Rosette.Gallery;

/// <summary>A horse in the stable. A tap picks it, and its star lights up.</summary>
public sealed class HorseRow : Button
{
    /// <summary>
    /// X starts at 146, the middle of the 292 wide list in StableScreen, so the two widths must
    /// change together. The row draws back to 134 before it shoots out, and fades only from 0.2 on.
    /// </summary>
    public static readonly Clip<HorseRow> Leave = new(0.4)
    {
        { (row, x) => row.X = x, (0, 146), (0.1, 134), (0.4, 480) },
        { (row, alpha) => row.Alpha = alpha, (0.2, 1), (0.4, 0) },
        { 0.1, row => row.star.Tint = new(255, 255, 160) },
    };

    private readonly Sprite star;

    public HorseRow(SampleHorse horse, bool picked)
    {
        Horse = horse;
        Size = new(284, 42);
        Look = "row";
        Add(
            new Label(horse.Name) { At = new(-130, 8), Anchor = Anchor.Left, Font = Font.Black, TextSize = 14 },
            new Label($"Level {horse.Level}   {horse.Price:N0} coins") { At = new(-130, -9), Anchor = Anchor.Left, TextSize = 10 },
            star = new Sprite("star") { At = new(122, 0), Size = new(24, 24) });
        // Must follow Add, where star is assigned, because the setter writes to it.
        Picked = picked;
    }

    public SampleHorse Horse { get; }

    /// <summary>
    /// Has no field of its own: a star alpha of exactly 1 means picked. Leave fades the row and not
    /// the star, so a leaving row still counts as picked.
    /// </summary>
    public bool Picked { get => star.Alpha == 1; set => star.Alpha = value ? 1 : 0.25f; }
}

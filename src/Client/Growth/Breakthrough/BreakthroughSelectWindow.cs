/*
 * Lets the player pick one of the packages offered to a horse. Ask opens the window, waits for it
 * to close and returns the field that the tapped row has set. Describe words a package for the
 * rows here and for the dialogs of BreakthroughSelectBonus.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>A button for each package that a horse can take.</summary>
public sealed class BreakthroughSelectWindow : SubMenu
{
    private const float InnerWidth = 270;

    /// <summary>
    /// Stays null unless a row is tapped, which is how Ask reports the back button.
    /// </summary>
    private MasterBreakthroughBonusData? chosen;

    private BreakthroughSelectWindow(NwDataUserHorse horse)
    {
        Preload("signs");
        var hint = new Label(TextManager.GetText("farm/breakthrough/choose"), Styles.Small.In(Colors.Quiet));
        var rows = new Column([hint, .. horse.BreakthroughOffers(MasterDataManager.Instance).Select(RowOf)]) { Gap = 4, Y = -13 };
        // The height follows the number of offers, with 58 added for the name and the margins.
        var panel = new Sprite("window") { At = Area.Middle, Size = new(300, LayoutGroup.Bounds(rows).Height + 58), Touchable = true };
        panel.Add(new Label(horse.Master.Name, Styles.Title.OnCloth()) { Y = panel.Height / 2 - 17, MaxWidth = InnerWidth }, rows);
        Add(panel);
    }

    /// <summary>The package that the player has tapped; null after the back button.</summary>
    public static async Routine<MasterBreakthroughBonusData?> Ask(NwDataUserHorse horse)
    {
        var window = new BreakthroughSelectWindow(horse);
        await window.Open();
        return window.chosen;
    }

    /// <summary>What a package brings, as in "Speed +12".</summary>
    public static string Describe(MasterBreakthroughBonusData package) =>
        string.Format(TextManager.GetTexts("farm/breakthrough/selectTypeButtonText")[(int)package.BonusType - 1], package.BonusValue);

    /// <summary>
    /// Whatever isn't named, MinDistance included, gets the sprinter's sign, so a new type needs
    /// its own case to look different.
    /// </summary>
    private static HorseType SignOf(BreakthroughBonusParamType type) => type switch
    {
        BreakthroughBonusParamType.Speed => HorseType.Speed,
        BreakthroughBonusParamType.Stamina => HorseType.Stamina,
        BreakthroughBonusParamType.Recovery => HorseType.Recovery,
        BreakthroughBonusParamType.MaxDistance => HorseType.Stayer,
        _ => HorseType.Sprinter,
    };

    /// <summary>
    /// The caption comes from Describe, which takes the text at BonusType - 1: type 1 uses the
    /// first text, and a type of 0 would fail.
    /// </summary>
    private Button RowOf(MasterBreakthroughBonusData package) => new(Describe(package), "button-cream")
    {
        Size = new(InnerWidth, 36),
        Nodes = [new Sprite($"type-{SignOf(package.BonusType)}") { At = new(-110, 1.5f), Size = new(24) }],
        Tapped = () =>
        {
            // Set before closing, because Ask reads it as soon as the window is done.
            chosen = package;
            Close();
        },
    };
}

using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The rows of the farm tab.</summary>
public sealed class FarmTop : MenuPage
{
    private const int ExchangeRow = 5;

    public FarmTop() => Panel = new SuggestPanel("farm/banner", static () => MainMenuLogic.OpenAddress(GlobalConfig.BeginnerUrl));

    protected override HelpMessageType? Help => HelpMessageType.Farm;

    protected override IEnumerable<MenuRow> Rows =>
    [
        Row(0, FarmPhase.Team),
        Row(1, FarmPhase.Enhance),
        Row(2, FarmPhase.Evolution),
        Row(3, FarmPhase.Sell),
        Row(4, FarmPhase.Breakthrough),
        Row(ExchangeRow, FarmPhase.HorsePointExchange) with
        {
            Enabled = IsExchangeOpen,
            Note = IsExchangeOpen ? NoteOf(ExchangeRow) : TextManager.GetText("farm/horsepoint/openCondition"),
            Extra = static () => new Purse($"farm/{ExchangeRow}", 70) { Text = $"{UserDataManager.GetHorsePoint():N0}pt" },
        },
        Row(6, FarmPhase.Farm) with { Badge = BadgeManager.GetNewHorseCountWithoutPowerup() },
        Row(7, FarmPhase.PowerupHorse),
        Row(8, FarmPhase.HarnessBox),
        Row(9, FarmPhase.EvolutionBox) with { Badge = BadgeManager.GetNewLeiIds().Count },
        Row(10, FarmPhase.NewCollection),
    ];

    private static bool IsExchangeOpen => NwCmdBasicInfo.Known?.PlateNo >= NwDataHorsePointGoodsList.OpeningPlate;

    private static string NoteOf(int number) => TextManager.GetTexts("farm/notes")[number];

    private MenuRow Row(int number, FarmPhase phase) =>
        new(TextManager.GetTexts("farm/menu")[number], $"farm/{number}", Opens(phase)) { Note = NoteOf(number) };
}

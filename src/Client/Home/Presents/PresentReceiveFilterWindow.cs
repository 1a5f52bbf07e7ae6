using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>Lets the player tick the kinds of presents that "take all" takes. Every change is saved at once.</summary>
public sealed class PresentReceiveFilterWindow : SubMenu
{
    // In the order of the texts under "mypage/present/kinds".
    private static readonly PresentItemType[][] Pairs =
    [
        [PresentItemType.GoldHorseShoe, PresentItemType.SilverHorseShoe, PresentItemType.PlatinumHorseShoe],
        [PresentItemType.HorseCard],
        [PresentReceiveRequest.PowerupHorses],
        [PresentItemType.Lei],
        [PresentItemType.GachaTicket, PresentItemType.RaceTicket],
        [PresentItemType.Carrot, PresentItemType.Harness],
    ];

    private readonly WindowPanel panel = new("PresentReceiveAll", "", new(298, Math.Min(Area.Height, 360)));
    private bool isConfirmed;

    private PresentReceiveFilterWindow()
    {
        panel.At = Area.Middle;
        panel.Chosen = index =>
        {
            isConfirmed = index == 0;
            Close();
        };
        var hint = new Label(TextManager.GetText("mypage/present/kindsHint"), Styles.Small.In(Colors.Quiet));
        IEnumerable<OptionRow> rows = TextManager.GetTexts("mypage/present/kinds").Zip(Pairs, Pair);
        panel.Add(new Column([hint, .. rows]) { At = panel.Paper.Middle, Gap = 2 });
        Add(panel);
        ShowButton();
    }

    private static PresentItemType[] Kinds
    {
        get =>
        [
            .. from word in SaveData.PresentAllReceiveFilter.Split(',')
               where int.TryParse(word, out _)
               select (PresentItemType)int.Parse(word),
        ];
        set => SaveData.PresentAllReceiveFilter = string.Join(',', value.Select(static kind => (int)kind));
    }

    /// <summary>The kinds to take; none if the player has gone back.</summary>
    public static async Routine<PresentItemType[]> Ask()
    {
        var window = new PresentReceiveFilterWindow();
        await window.Open();
        return window.isConfirmed ? Kinds : [];
    }

    // The title bar's buttons stay free, to close the window again.
    protected override void Start() => TitleBoardManager.Instance.UnlockExtraBtn();

    // The rows share the paper, less the hint above them and the gaps.
    private OptionRow Pair(string name, PresentItemType[] kinds) =>
        OptionRow.OnOff(name, new(panel.Paper.Width, panel.Paper.Height / Pairs.Length - 4), () => Kinds.Any(kinds.Contains), isOn =>
        {
            Kinds = isOn ? [.. Kinds, .. kinds] : [.. Kinds.Where(kind => !kinds.Contains(kind))];
            ShowButton();
        });

    private void ShowButton() => panel.Buttons[0].Enabled = Kinds.Length > 0;
}

using Rosette.Client.Menus;
using static Rosette.Shared.NwDataGachaData;

namespace Rosette.Client.Draws;

/// <summary>The banner of a draw: its picture, the ways to learn more, and a row of buttons for its currency and one for tickets.</summary>
public sealed class GachaListItem : KZScrollItem
{
    private const float Top = -8, Rim = 6, PosterWidth = 290, RowHeight = 55, ButtonGap = 144;
    private const float PosterBottom = Top - Rim - PosterWidth * GachaPoster.Shape;

    /// <summary>Under the poster: what the player has for this draw, and how long it is open.</summary>
    private const float NoteHeight = 15;

    private readonly GachaMenu menu;

    public GachaListItem(NwDataGachaData gacha, GachaMenu menu)
    {
        Gacha = gacha;
        this.menu = menu;
        Node[][] rows = [.. ButtonRows().Where(static row => row.Length > 0)];
        Anchor = Anchor.Top;
        Size = new(PosterWidth + 2 * Rim, rows.Length * RowHeight + NoteHeight + Rim + 2 - PosterBottom);
        Add(
            new Sprite("panel-night") { Anchor = Anchor.Top, Y = Top, Size = new(Width, Height + Top) },
            new GachaPoster(gacha, PosterWidth) { Y = Top - Rim },
            Note(Balance, Anchor.Left),
            Note(gacha.Term, Anchor.Right),
            new Row(InfoRow()) { At = new(-141, PosterBottom + 19), Anchor = Anchor.Left, Gap = 4 });

        foreach ((int line, Node[] row) in rows.Index())
        {
            foreach ((int place, Node button) in row.Index())
                button.At = new((place - (row.Length - 1) / 2f) * ButtonGap, PosterBottom - NoteHeight - 3 - (line + 0.5f) * RowHeight);
            Add(row);
        }
    }

    public NwDataGachaData Gacha { get; }

    private bool IsEmpty => Gacha.IsBoxGacha() && Gacha.GetBoxGachaRemainingCount() == 0;

    private string Balance =>
        Gacha.GachaTicketId != 0 ? TextManager.Format("gacha/ticket/underText", Gacha.OwnTicketNum)
        : Gacha.UseType is GachaType.Normal or GachaType.Platinum ? TextManager.Format("gacha/list/own", Gacha.GetBalance(Kind.Single))
        : "";

    private static Label Note(string text, Anchor side) => new(text, Styles.SmallValue.OnCloth())
    {
        At = new(side == Anchor.Left ? -138 : 138, PosterBottom - NoteHeight / 2 - 1), Anchor = side, MaxWidth = 134,
    };

    private IEnumerable<Node[]> ButtonRows() => Gacha.MakeKindTable()
        .Where(_ => !IsEmpty)
        .GroupBy(Gacha.GetCurrency, DrawButton, static (_, row) => row.ToArray())
        .Append([.. BoxRow()]);

    private IEnumerable<Node> InfoRow()
    {
        yield return new Button { Look = "button-info", Size = new(28, 30), Tapped = TouchDetail };
        if (Gacha.IsBoxGacha())
            yield return Small(TextManager.Format("gacha/box/show", Gacha.GetBoxGachaRemainingCount()), TouchShowBox);
        else if (Gacha.EmissionRate.Length > 0)
            yield return Small("gacha/list/rates", () => Run(ChancesWindow.Show(Gacha)));

        static Button Small(string caption, Action tapped)
        {
            var button = new Button(caption, "button-claret") { Size = new(76, 30), Tapped = tapped };
            button.Caption!.TextSize = Styles.Value.Size;
            button.Caption.MaxWidth = button.Width - 12;
            return button;
        }
    }

    private IEnumerable<Node> BoxRow()
    {
        if (IsEmpty)
            yield return new Label(TextManager.GetText("gacha/box/empty"), Styles.Name.OnCloth());
        if (Gacha.IsAbleToResetBoxGacha())
            yield return new Button("gacha/box/reset") { Size = new(139, 42), Tapped = () => Run(ResetBoxGacha()) };
    }

    // The gold one is the largest draw that the player can pay.
    private Node DrawButton(Kind kind)
    {
        GachaType currency = Gacha.GetCurrency(kind);
        bool isGold = Gacha.CanPay(kind)
            && !Gacha.MakeKindTable().Any(other => other > kind && Gacha.GetCurrency(other) == currency && Gacha.CanPay(other));
        var button = new Button(Gacha.GetGachaButtonTitle(kind), isGold ? "button-gold" : "button-cream")
        {
            Size = new(139, 50),
            Enabled = Gacha.IsEnableButton(kind),
            Tapped = () => menu.ShowOffer(Gacha, kind),
        };
        button.Caption!.Y = 12;
        button.Caption.MaxWidth = button.Width - 16;
        button.Add(new Purse(currency.Symbol(), 52)
        {
            At = new(2, -8),
            Zoom = 1.15f,
            Alpha = button.Caption.Alpha,
            Text = $"{Gacha.GetGachaPrice(kind):N0}",
        });

        // Only tickets can't be bought.
        return button.Enabled ? button : button.Close(TextManager.Format("gacha/ticket/shortageText", Gacha.OwnTicketNum));
    }

    private void TouchDetail() => MainMenuLogic.OpenAddress(string.Format(GlobalConfig.GachaDetailUrl, Gacha.EventId));

    private void TouchShowBox() => menu.ShowBox(Gacha, Gacha.GetBoxGachaHorses().Any() ? PresentItemType.HorseCard : PresentItemType.Lei);

    private async Routine ResetBoxGacha()
    {
        var reset = NetworkManager.GetCmd<NwCmdBoxGachaReset>();
        NetworkError? error = await Purchase.Pay(reset.ExecCmd(Gacha.GachaId), AskToReset);

        // The box may be full again although no answer came. The reloaded list tells.
        if (error is not (null or NetworkError.NoError))
            MainMenuLogic.TouchGacha(Gacha.GachaId);
        if (error != NetworkError.NoError)
            return;

        NwDataBasicInfo info = NwCmdBasicInfo.Known!;
        info.UpdateBoxGachaOnReset(Gacha.GachaId, reset.GetData());
        info.UpdateBoxGachaResetFlag(Gacha.GachaId);
        info.ClearBoxGachaGetFlag(Gacha.GachaId);
        menu.ShowAnew(Gacha);
    }

    private async Routine<bool> AskToReset(bool isUnanswered)
    {
        string question = isUnanswered
            ? TextManager.GetText("gacha/resetConfirm/unanswered")
            : TextManager.Format("gacha/resetConfirm/detailMessageFormat", Gacha.GetBoxGachaResettableCount());
        return await CommonWindow.Ask("BoxGachaResetConfirmWindow", question) == 0;
    }
}

using Rosette.Client.Menus;
using static Rosette.Shared.NwDataGachaData;

namespace Rosette.Client.Draws;

/// <summary>The terms of one draw button: what it brings, what it costs, what the player has, and the button that draws.</summary>
internal sealed class GachaOfferPanel : Sprite
{
    private const float TextWidth = 260, HeightWithButton = 206, HeightWithout = 168;

    private readonly NwDataGachaData gacha;
    private readonly GachaType currency;
    private readonly int count, price, balance;
    private readonly Label description;

    public GachaOfferPanel(NwDataGachaData gacha, Kind kind, Action draw) : base("window")
    {
        this.gacha = gacha;
        currency = gacha.GetCurrency(kind);
        count = gacha.GetGachaCount(kind);
        price = gacha.GetGachaPrice(kind);
        balance = gacha.GetBalance(kind);
        Size = new(298, HeightWithButton);
        if (!IsShort)
            AddButton(gacha.GetGachaButtonTitle(kind), "button-gold", draw);
        else if (currency == GachaType.Rare)
            AddButton("gacha/gold/shortageBtnText", "button-cream", static () => MainMenuLogic.TouchShop());
        else
            Height = HeightWithout;

        Add(new Node
        {
            Y = (Height - HeightWithButton) / 2,
            Nodes =
            [
                new Label(gacha.Title, Styles.Title.OnCloth()) { Y = 86, MaxWidth = TextWidth },
                description = new(gacha.GetGachaWindowMessage(kind)) { Y = 46, WrapWidth = TextWidth, MaxLines = 2, LineHeight = 0.9f },
                PriceLine(),
                new Label(UnderText(), Styles.Small.In(IsShort ? Colors.Claret : Colors.Quiet))
                {
                    Y = -22,
                    Anchor = Anchor.Top,
                    MaxWidth = TextWidth,
                },
            ],
        });
    }

    private bool IsShort => balance < price;

    private string Texts => currency switch
    {
        GachaType.Rare => "gacha/gold",
        GachaType.Normal => "gacha/silver",
        GachaType.Platinum => "gacha/platinum",
        _ => "gacha/ticket",
    };

    /// <summary>Tells the player what the button, and leaving, will do about a draw that may be paid already.</summary>
    public void SayReplyIsLost()
    {
        description.Text = TextManager.GetText("gacha/offer/unanswered");
        description.Color = Colors.Claret;
    }

    private Sprite PriceLine()
    {
        string brings = TextManager.Format(count == 1 ? "gacha/offer/single" : "gacha/offer/multi", count);
        if (gacha.IsStepGacha)
            brings = TextManager.Format("gacha/offer/step", gacha.StepId, brings);

        return new("panel-inset")
        {
            Y = 3,
            Size = new(TextWidth, 36),
            Nodes =
            [
                new Label(brings, Styles.Name) { X = -118, Anchor = Anchor.Left, MaxWidth = 150 },
                new Row(new Sprite(currency.Symbol()) { Size = new(24) }, new Label($"{price:N0}", Styles.Large.In(Colors.Claret)))
                {
                    X = 118,
                    Anchor = Anchor.Right,
                    Gap = 3,
                },
            ],
        };
    }

    private string UnderText() => currency switch
    {
        _ when IsShort => TextManager.Format($"{Texts}/shortageText", balance),
        GachaType.Platinum when price < 1 => TextManager.Format($"{Texts}/jizenText", gacha.Title),
        GachaType.Platinum => TextManager.Format($"{Texts}/countText", balance / price, balance),
        _ => TextManager.Format($"{Texts}/underText", balance),
    };

    private void AddButton(string caption, string look, Action tapped)
    {
        var button = new Button(caption, look) { Y = -67, Size = new(190, 44), Tapped = tapped };
        button.Caption!.MaxWidth = button.Width - 16;
        Add(button);
    }
}

namespace Rosette.Client.Draws;

/// <summary>Invites the player to a draw that is offered only once. Its button leads on to the terms.</summary>
public sealed class FirstWindow : MenuBase
{
    private const float TextWidth = 260;

    public void SetData(GachaMenu menu, NwDataGachaData gacha)
    {
        string message = gacha.OnetimeMessage.Length > 0 ? gacha.OnetimeMessage : TextManager.GetText("gacha/first/message");
        var panel = new Sprite("window") { Size = new(298, 176) };
        panel.Add(
            new Label(gacha.Title, Styles.Title.OnCloth()) { Y = 71, MaxWidth = TextWidth },
            new Label(message) { Y = 24, WrapWidth = TextWidth, MaxLines = 2 },
            new Label(TextManager.GetText("gacha/first/underText"), Styles.Small.In(Colors.Quiet)) { Y = -14, MaxWidth = TextWidth },
            new Button("gacha/first/button") { Y = -52, Size = new(190, 44), Tapped = () => menu.FirstCallback(gacha) });
        Clear();
        Add(GachaPoster.Over(panel, gacha, Area));
    }
}

/// <summary>The terms that the invitation leads to: those of the draw's first button.</summary>
public sealed class GachaFirst : GachaMain
{
    public void SetData(NwDataGachaData gacha) => SetData(gacha, gacha.MakeKindTable().First());
}

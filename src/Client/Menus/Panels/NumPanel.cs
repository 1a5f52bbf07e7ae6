namespace Rosette.Client.Menus;

/// <summary>A count on the footer, such as the horses in the box.</summary>
public sealed class NumPanel : FooterPanel
{
    private const float Padding = 12;

    private readonly Sprite plate;
    private readonly Label count;
    private readonly Button changeBtn;

    public NumPanel() : base(height: 24) => Body.Add(
        plate = new Sprite("purse") { X = BodyWidth / 2 - 4, Anchor = Anchor.Right, Height = 20, Active = false },
        count = new Label(Styles.SmallValue.In(Color.White)) { X = plate.X - Padding, Anchor = Anchor.Right, MaxWidth = 170 },
        changeBtn = new Button("common/footer/change", "button-cream") { X = 49 - BodyWidth / 2, Size = new(90, 26), Active = false });

    public string Text
    {
        get => count.Text;
        set
        {
            count.Text = value;
            plate.Width = count.TextExtent.X + 2 * Padding;
            plate.Active = value != "";
        }
    }

    public void SetHorseNumText(int num, int maxNum) =>
        Text = TextManager.Format(num > maxNum ? "common/horse/numTextOverFormat" : "common/horse/numTextFormat", num, maxNum);

    public void SetEvolutionableHorseNumText(int num) => Text = TextManager.Format("common/horse/evolutionableNumTextFormat", num);

    public void SetFriendNumText(int num, int maxNum) => Text = TextManager.Format("friend/list/numTextFormat", num, maxNum);

    /// <summary>Shows a button that changes the kind of list; null hides it.</summary>
    public void ShowChangeBtn(Action? tapped)
    {
        changeBtn.Caption!.TextSize = Styles.Small.Size;
        changeBtn.Tapped = tapped;
        changeBtn.Active = tapped != null;
    }
}

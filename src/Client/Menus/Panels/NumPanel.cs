namespace Rosette.Client.Menus;

/// <summary>A count on the footer, such as the horses in the box. A line parts it from the list above.</summary>
public sealed class NumPanel : FooterPanel
{
    private readonly Plate count = new(Anchor.Right);
    private readonly Plate note = new(Anchor.Left);
    private readonly Button changeBtn;

    public NumPanel() : base(height: 24) => Body.Add(
        new Sprite("white") { Y = Room / 2, Anchor = Anchor.Top, Size = new(BodyWidth - 6, 1), Color = Colors.GoldDeep },
        count,
        note,
        changeBtn = new Button("common/footer/change", "button-cream") { X = 49 - BodyWidth / 2, Size = new(90, 26), Active = false });

    public string Text { get => count.Text; set => count.Text = value; }

    /// <summary>A second figure, at the other side.</summary>
    public string Note { get => note.Text; set => note.Text = value; }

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

    /// <summary>A text on a plate of its width, at one end of the panel.</summary>
    private sealed class Plate : Sprite
    {
        private const float Padding = 12;

        private readonly Label label = new(Styles.SmallValue.In(Color.White)) { MaxWidth = 170 };

        public Plate(Anchor side) : base("purse")
        {
            int end = side == Anchor.Right ? 1 : -1;
            X = end * (BodyWidth / 2 - 4);
            Anchor = side;
            Height = 20;
            Active = false;
            label.X = -end * Padding;
            label.Anchor = side;
            Add(label);
        }

        public string Text
        {
            get => label.Text;
            set
            {
                label.Text = value;
                Width = label.TextExtent.X + 2 * Padding;
                Active = value != "";
            }
        }
    }
}

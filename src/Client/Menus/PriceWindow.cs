/*
 * Lays out a purchase question and turns its answer into a bool. Each question gets a window of
 * its own, and only the answer 0 counts as yes. The balance is read once, while the window is
 * built, and merely colours the note: a player who is short can still say yes, so PayGold compares
 * balance and price afterwards.
 */
namespace Rosette.Client.Menus;

/// <summary>The question before a purchase: the thing, its price, and how many gold horse shoes the player has.</summary>
internal sealed class PriceWindow : CommonWindow
{
    private const float PictureSide = 58;
    private const float PriceHeight = 30;
    private const float NoteHeight = 20;
    private const float Inset = 12;

    private PriceWindow(string format, string picture, string question, int price) : base(new(format, question, new(298, 236)))
    {
        Box paper = Panel.Paper;
        // The two strips take 50 at the bottom, so the centre of picture and text moves up by half
        // of that, 25.
        float y = paper.Middle.Y + (PriceHeight + NoteHeight) / 2;
        Panel.Detail.At = new(PictureSide / 2 + Inset / 2, y);
        // Leaves 6 between picture and text, and 6 at the right: paper 270 wide gives 188, from
        // -59 to 129.
        Panel.Detail.WrapWidth = paper.Width - PictureSide - 2 * Inset;

        int owned = UserDataManager.GetGoldHorseShoe();
        float edge = paper.Width / 2 - Inset;
        Panel.Add(
            new Sprite(picture) { At = new(PictureSide / 2 - edge, y), Size = new(PictureSide) },
            new Sprite("panel-inset")
            {
                Y = paper.Bottom + NoteHeight + PriceHeight / 2,
                Size = new(paper.Width, PriceHeight),
                Nodes =
                [
                    new Label(TextManager.GetText("shop/price"), Styles.Value) { X = -edge, Anchor = Anchor.Left },
                    new Row(new Sprite("shoe-gold") { Size = new(22) }, new Label($"{price:N0}", Styles.Large.In(Colors.Claret)))
                    {
                        X = edge - 24,
                        Gap = 4,
                    },
                ],
            },
            new Label(TextManager.Format("shop/owned", owned), Styles.Small.In(owned < price ? Colors.Claret : Colors.Quiet))
            {
                Y = paper.Bottom + NoteHeight / 2 - 2,
            });
    }

    /// <summary>True if the player wants to buy.</summary>
    public static async Routine<bool> Ask(string format, string picture, string question, int price) =>
        await new PriceWindow(format, picture, question, price).Ask() == 0;
}

using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>A sale: the question with what it brings and the cards of all that will go, and then the command.</summary>
public sealed class SellConfirmWindow : CommonWindow
{
    private const int Columns = 5;
    private const float Pitch = Card.Side + 3;
    private const float TextHeight = 46;

    /// <summary>Half a row more than fits shows that the cards scroll.</summary>
    private const float MostRows = 3.5f;

    private SellConfirmWindow(string format, string question, int count, Func<int, Node> card) : base(new(format, question, SizeFor(count)))
    {
        Box paper = Panel.Paper;
        int columns = Math.Min(Columns, count);
        var cards = new ScrollList
        {
            Anchor = Anchor.Top, Y = paper.Top - TextHeight, Size = new(columns * Pitch, paper.Height - TextHeight),
            Columns = columns, RowLength = Card.Side, Gap = Pitch - Card.Side,
        };
        cards.Fill(count, card);
        Panel.Detail.Y = paper.Top - TextHeight / 2;
        Panel.Add(cards, new ScrollBar { At = new(paper.Right + 6, cards.Y), Area = cards });
    }

    /// <summary>Asks the player, and sells. True if it is done.</summary>
    public static async Routine<bool> Sell<T>(
        Payment sale, string format, string question, IReadOnlyList<T> things, Func<T, Node> card)
    {
        if (await Purchase.Pay(sale, Ask) != NetworkError.NoError)
            return false;

        SoundManager.PlaySe(SeType.Sell);
        return true;

        async Routine<bool> Ask(bool isUnanswered)
        {
            string detail = isUnanswered ? TextManager.GetText("farm/sell/unanswered") : question;
            return await new SellConfirmWindow(format, detail, things.Count, index => card(things[index])).Ask() == 0;
        }
    }

    private static Vector2 SizeFor(int count)
    {
        const float frame = 108;
        float rows = Math.Min(MostRows, (count + Columns - 1) / Columns);
        return new(306, frame + TextHeight + rows * Pitch);
    }
}

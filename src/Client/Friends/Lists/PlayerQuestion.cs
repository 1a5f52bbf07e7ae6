using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>A screen that shows one player and asks what to do about them.</summary>
public abstract class PlayerQuestion : MenuBase
{
    private const float ButtonGap = 6;

    private WatchedWindow? window;

    protected PlayerQuestion() => Add(new LayoutAdjuster(() => window?.Area = Area));

    protected static void GoBack() => TitleBoardManager.Instance.TouchBack();

    /// <summary>Sends an answer, and tells whether that succeeded. If not, the player goes back to what the server still has.</summary>
    /// <param name="fetch">Loads the list behind this screen.</param>
    protected static async Routine<bool> Answer(Func<Routine<NetworkError>> send, Func<Routine<NetworkError>> fetch)
    {
        bool isAnswered = await Request(send);
        if (!isAnswered)
            await Requests.TryOnce(fetch);
        return isAnswered;
    }

    /// <summary>Returns to the list once it has been fetched anew. One that is out of date or has become empty is passed over.</summary>
    protected static async Routine ReturnToList(NwCmd<NwDataUserData[]> list, Func<Routine<NetworkError>> fetch)
    {
        if (await Request(fetch) && list.GetData().Length > 0)
            GoBack();
        else
            MainMenuLogic.TouchFriend();
    }

    /// <param name="question">The texts are "friend/list/" and this, followed by Title, Detail and Btns.</param>
    /// <param name="answers">What the buttons do. The first is the main one.</param>
    protected void Pose(string question, FriendBoard board, params Action[] answers)
    {
        string texts = $"friend/list/{question}";
        float width = (TitledPanel.PaperWidth + ButtonGap) / answers.Length - ButtonGap;
        IEnumerable<Node> buttons = TextManager.GetTexts($"{texts}Btns").Select((caption, index) =>
            new Button(caption, index == 0 ? "button-gold" : "button-cream") { Size = new(width, 40), Tapped = answers[index] });

        board.Zoom = 0.92f;
        window?.Destroy();
        Label detail = TitledPanel.Paragraph(TextManager.GetText($"{texts}Detail"));
        window = new(new TitledPanel($"{texts}Title", board, detail, new Row(buttons) { Gap = ButtonGap })) { Area = Area };
        Add(window);
    }
}

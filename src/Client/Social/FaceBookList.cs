using Rosette.Client.Menus;

namespace Rosette.Client.Social;

/// <summary>The pictures of the player's Facebook friends who have come as far as a race, twenty on a page.</summary>
public sealed class FaceBookList : CommonWindow
{
    private const int Columns = 5;
    private const int PerPage = 20;
    private const float Pitch = 40;

    private FaceBookList(IReadOnlyList<NwDataFacebookId> friends) : base(new("FaceBookList", "", new(298, 292)))
    {
        NwDataFacebookId[][] pages = [.. friends.Chunk(PerPage)];
        var carousel = new Carousel(new(Panel.Paper.Width + 10, 4 * Pitch)) { At = Panel.Paper.Middle + new Vector2(0, 3), Wraps = false };
        carousel.Show(pages.Length, page => new Node { Nodes = [.. pages[page].Select(IconAt)] });
        Panel.Add(carousel);
    }

    /// <summary>The first friend's picture as a button that opens the list. Null without a login or without friends.</summary>
    public static Button? ButtonFor(IReadOnlyList<NwDataFacebookId> friends)
    {
        if (friends.Count == 0 || !FacebookController.Instance.IsLoggedIn)
            return null;

        // The routine is the menu's: a list may drop this button while the window is open.
        var button = new Button { Size = new(28), Tapped = () => MainMenuLogic.Instance!.Run(CreateList(friends)) };
        button.Add(new FacebookIcon(friends[0].FacebookId, side: 24));
        if (friends.Count > 1)
            button.Add(new Label("+", Styles.Value.OnCloth()) { At = new(11, -9) });
        return button;
    }

    public static async Routine CreateList(IReadOnlyList<NwDataFacebookId> friends) => await new FaceBookList(friends).Ask();

    private static Node IconAt(NwDataFacebookId friend, int place) =>
        new FacebookIcon(friend.FacebookId, side: 32) { At = Pitch * new Vector2(place % Columns - 2, 1.5f - place / Columns) };
}

/// <summary>A friend's profile picture in a frame, which stays empty if none comes.</summary>
public sealed class FacebookIcon : Sprite
{
    private readonly string facebookId;

    public FacebookIcon(string facebookId, float side) : base("white")
    {
        this.facebookId = facebookId;
        Size = new(side + 2);
        Color = Colors.Ink;
    }

    protected override void Start() => Run(Fetch());

    private async Routine Fetch()
    {
        if (facebookId.Length > 0 && await FacebookController.Instance.GetFacebookIcon(facebookId) is { } texture)
            Add(new Sprite(FacebookController.CentredSquare(texture)) { Size = Size - new Vector2(2) });
    }
}

/*
 * Shows what a login has brought as a row of icons over an explaining text. ShowBonus and
 * ShowHelperResult each turn the login's answer into text and gifts, build the board and return
 * the routine of its Ask. Start adds confetti and a sound, while the icons have already been given
 * their staggered animations in the constructor.
 */
using Rosette.Client.Rewards;

namespace Rosette.Client.Home;

/// <summary>A board of the login: what the player has been given, and under it why.</summary>
public sealed class LoginBoard : CommonWindow
{
    // From here on the bonus for days in a row grows no further.
    private const int LongestRow = 7;
    private const float GiftsHeight = 84;

    private LoginBoard(string format, string detail, params Reward[] gifts) : base(new(format, detail, new(298, 316)))
    {
        float y = Panel.Paper.Top - GiftsHeight / 2;
        Panel.Detail.Y -= GiftsHeight / 2;
        Panel.Add(
            new Sprite("glow") { Y = y + 4, Size = new(250, 96), Color = Colors.Gold, Alpha = 0.7f },
            new Row(gifts.Where(static gift => gift.Count > 0).Select(Gift)) { Y = y, Gap = 14 });
    }

    public static Routine<int> ShowBonus(NwDataAuth login)
    {
        // A different text is used when the total has just reached the number of days that it is
        // measured against.
        string totalFormat = login.TotalLoginNum == login.NextLoginNum ? "totalAchieveFormat" : "totalFormat";
        string total = TextManager.Format($"login/loginBonus/{totalFormat}", login.TotalLoginNum, login.NextLoginNum);
        string row = TextManager.Format($"login/loginBonus/{(login.LoginNum >= LongestRow ? "continueOver" : "continue")}", login.LoginNum);

        return new LoginBoard(
            "LoginBonus",
            $"{total}\n\n{row}",
            new(PresentItemType.GoldHorseShoe, 0, login.GetGoldHorseShoe),
            new(PresentItemType.SilverHorseShoe, 0, login.GetLoginFriendPoint),
            new(PresentItemType.Money, 0, login.GetMoney)).Ask();
    }

    public static Routine<int> ShowHelperResult(NwDataAuth login)
    {
        int points = UserDataManager.GetFriendPoint();
        // Whole draws only: 450 points at 200 each give 2. The points are the player's whole
        // balance, not just those gained now. The basic info must be known by this time.
        int draws = points / NwCmdBasicInfo.Known!.NeedFriendPoint;
        string detail = TextManager.Format(
            "login/helperResult/detail", login.FriendHelpNum, login.OtherHelpNum, login.GetFriendPoint, points, draws);

        return new LoginBoard("HelperResult", detail, new Reward(PresentItemType.SilverHorseShoe, 0, login.GetFriendPoint)).Ask();
    }

    protected override void Start()
    {
        Confetti confetti = Confetti.Cannon(reach: 110);
        confetti.Y = Panel.Paper.Top - GiftsHeight / 2;
        Panel.Add(confetti);
        confetti.Burst(50);
        SoundManager.PlaySe(SeType.GetItem);
    }

    // The gifts pop up one after another.
    private static Node Gift(Reward gift, int index)
    {
        var icon = new PresentIcons(gift, isFramed: false) { Y = 10, Zoom = 0 };
        // The icon starts at zoom 0 and so is unseen until its turn: the delays are 0.15, 0.3 and
        // 0.45 seconds for three gifts.
        icon.ScaleTo(1.3f, 0.35f, Ease.BackOut, delay: 0.15f * (index + 1));
        var amount = new Label(TextManager.Format("login/loginBonus/gain", gift.Count), Styles.Name.In(Colors.Claret)) { Y = -26 };
        return new() { Size = new(64, 70), Nodes = [icon, amount] };
    }
}

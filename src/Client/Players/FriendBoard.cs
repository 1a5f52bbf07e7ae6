using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Players;

/// <summary>
/// Another player as a row: leader, name, crown, rank and title, and when they last played. A touch on the card shows the horse.
/// <code>new FriendBoard(friend, sort.Param) { Tapped = () => Run(Open(friend)) }</code>
/// </summary>
public sealed class FriendBoard : Button
{
    public const float BoardHeight = 66;

    /// <summary>With the leader's skill below.</summary>
    public const float HeightWithSkill = BoardHeight + SkillRoom;

    private const float SkillRoom = 27;
    private const float SkillY = -31;
    private const float BoardWidth = 302;
    private const float Left = -84;
    private const float Right = 141;
    private const float LineGap = 20.5f;

    /// <summary>All but the card and the skill.</summary>
    private readonly Node details = new();
    private readonly Label line = new(Styles.Small with { Color = Colors.Quiet }) { Anchor = Anchor.Right, MaxWidth = 112 };
    private readonly Label note = new(Styles.SmallValue with { Color = Colors.Claret }) { Anchor = Anchor.Right, MaxWidth = 124 };

    /// <param name="param">The leader's value that stands beside its level.</param>
    /// <param name="tellsSkill">Whether it says what the leader lends to a team.</param>
    public FriendBoard(NwDataUserData player, ParamType param = ParamType.Level, bool tellsSkill = false)
    {
        NwDataUserHorse leader = player.LeaderHorse;
        leader.IsFavorite = player.IsFavorite && !player.IsEventUser;
        Player = player;
        Size = new(BoardWidth, tellsSkill ? HeightWithSkill : BoardHeight);
        Look = player.IsEventUser ? "row-legend" : player.IsFriend ? "row-allies" : "row-normal";
        note.At = line.At = new(Right, -LineGap);
        Add(
            Card = new HorseCardSprite(leader) { X = -124.5f, Zoom = 0.88f, Text = "", Tapped = ShowCardDetail, Held = ShowCardDetail },
            details);
        details.Add(
            new TitlePlate(player.PlateNo, player.IsEventUser) { X = Left, Anchor = Anchor.Left },
            note,
            line);
        AddName();
        if (tellsSkill)
            AddSkill();
        if (player.IsFirstTimeEventUser)
            Add(new Sprite("card-mark/1") { At = new(-138, 22) });
        if (player.IsEventUser)
            return;

        Line = LastPlayText(player.LastPlayTime);
        string rank = $"{TextManager.GetText("common/rank")} {player.Rank}";
        var values = new Label(leader.GetFriendBoardText(param).TrimEnd(), Styles.SmallValue.In(Color.White)) { MaxWidth = 96 };
        var pill = new Sprite("purse") { Size = new(values.TextExtent.X + 16, 15), Y = -LineGap, Nodes = [values] };
        pill.X = Left + pill.Width / 2;
        details.Add(new Label(rank, Styles.Value) { At = new(Right, LineGap), Anchor = Anchor.Right }, pill);
    }

    public NwDataUserData Player { get; }

    /// <summary>The leader.</summary>
    public HorseCardSprite Card { get; }

    /// <summary>The quiet line in the lower right corner: when the player last played, unless the screen says something else.</summary>
    public string Line { get => line.Text; set => line.Text = value; }

    /// <summary>A line of the screen's own, which stands out. The quiet one moves up for it, because only that is short enough.</summary>
    public string Note
    {
        get => note.Text;
        set
        {
            note.Text = value;
            line.Y = value.Length > 0 ? 0 : -LineGap;
        }
    }

    /// <summary>A board that nobody listens to is no button.</summary>
    public override bool Covers(Vector2 point) => Tapped != null && base.Covers(point);

    /// <summary>A member of a lobby, with the first horse of their team.</summary>
    public static FriendBoard Of(NwDataMultiUserData member) => new(new()
    {
        UserId = member.UserId,
        Nickname = member.Nickname,
        Rank = member.Rank,
        PlateNo = member.PlateNo,
        IsFriend = member.IsFriend,
        LeaderHorse = member.TeamList[0],
    });

    public static string LastPlayText(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalHours: < 1 } => TextManager.GetText("friend/list/nowFormat"),
        { Days: < 1 } time => TextManager.Format("friend/list/hoursFormat", time.Hours),
        { Days: < 31 } time => TextManager.Format("friend/list/dayFormat", time.Days),
        _ => TextManager.GetText("friend/list/monthFormat"),
    };

    private void AddName()
    {
        var name = new Label(Styles.Name) { IsPlain = true, Text = Player.Nickname, Anchor = Anchor.Left, MaxWidth = 140 };
        var crown = new CrownIcon { At = new(Left + 9, LineGap + 1), Zoom = 0.75f };
        crown.SetDatas(Player.GrandPrixStatus);
        name.At = new(crown.Active ? Left + 21 : Left, LineGap);
        details.Add(crown, name);
    }

    private void AddSkill()
    {
        details.Y = SkillRoom / 2;
        string skill = LeaderSkillViewSelector.InShort(Player.LeaderHorse.Master.LeaderSkills.OfType<MasterLSkillData>());
        if (skill == "")
            skill = TextManager.GetText("leaderSkill/none");
        Add(
            new Sprite("crown") { At = new(Left + 7, SkillY), Size = new(14, 12) },
            new TwoLineText(skill, Right - Left - 14) { At = new(Left + 18, SkillY), Anchor = Anchor.Left });
    }

    // The routine is the screen's: a list may drop this board while the detail is open.
    private void ShowCardDetail() => MainMenuLogic.Instance!.Run(MenuHorseDetail.Show(Player.LeaderHorse));
}

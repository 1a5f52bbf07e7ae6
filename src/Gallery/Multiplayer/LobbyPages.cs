using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.RaceEntry;

namespace Rosette.Gallery;

public static class LobbyPages
{
    private static readonly string[] Names = ["Marigold", "Bramble", "WWWWWWWWWW"];

    [Gallery("Lobby/Host or guest", Frames = [90])]
    public static Node Roles() => Samples.Veteran.Opens<RaceHostSelect>();

    [Gallery("Lobby/Team of a host", Frames = [90])]
    public static Node HostTeam() => Samples.Veteran.Opens(static () => Confirm(Stage()));

    [Gallery("Lobby/Team of a guest", Frames = [90])]
    public static Node GuestTeam() => Samples.Newcomer.Opens(static () => Confirm(entry: null));

    [Gallery("Lobby/Comment", Frames = [90])]
    public static Node Comment() => Samples.Veteran.Opens<MultiComment>();

    [Gallery("Lobby/Key", Frames = [90])]
    public static Node Key() => Script.Over(Samples.Veteran, static async () => await LobbyPasswordWindow.Ask(MultiType.Host, "0427"));

    [Gallery("Lobby/Invitation", Frames = [90])]
    public static Node Invitation() => Script.Over(Samples.Veteran, static () =>
        InviteMultiRaceMain.Show(new("Ride with me!", new Invitation(SchemeType.MultiRoom, "K7Q2M9XA4B").Link, "K7Q2M9XA4B")));

    [Gallery("Lobby/Search", Frames = [90])]
    public static Node Search() => Samples.Veteran.Opens(static () =>
    {
        var list = new MultiLobbySelect();
        list.Open([.. Enumerable.Range(0, 5).Select(Listed)], invitedLobby: 3, static _ => { });
        return list;
    });

    [Gallery("Lobby/The host alone", Frames = [90])]
    public static Node Alone() => Samples.Veteran.Opens(static () => Room(riders: 1, ownSeat: 0));

    [Gallery("Lobby/Two riders", Frames = [90])]
    public static Node Two() => Samples.Veteran.Opens(static () => Room(riders: 2, ownSeat: 0));

    [Gallery("Lobby/Three riders on the short screen", Frames = [90], IsShort = true)]
    public static Node Three() => Samples.Veteran.Opens(static () => Room(riders: 3, ownSeat: 2));

    private static StageEntry Stage()
    {
        NwDataRaceData race = RaceBoard.Show(Samples.Season.Races.Races.Last(static race => race.AsksAptitude));
        return StageEntry.Choose(race, race.StageList[0], RaceType.Special);
    }

    private static MultiConfirm Confirm(StageEntry? entry)
    {
        var confirm = new MultiConfirm();
        confirm.Open(entry, static () => { });
        return confirm;
    }

    private static NwDataMultiLobbyData Listed(int index) => new()
    {
        LobbyId = index + 1,
        Nickname = Names[index % Names.Length],
        RaceName = "Hill School",
        SubTitle = index % 2 == 0 ? "Win teachers and Leis for Wind horses." : "",
        StageName = "The Headmaster's Mile",
        Difficulty = 4 * index + 2,
        RoomComment = index + 1,
        IsFriendLobby = index < 3,
        IsNeighborMulti = index == 1,
        ConditionCategory = index == 3 ? NwDataStageData.Category.Rare : NwDataStageData.Category.None,
        ConditionType = RaceCondition.ForTeam,
        ConditionValue = [1],
        Leader = Samples.Horse(HorseRank.A + index),
    };

    private static Seated Room(int riders, int ownSeat)
    {
        NwDataUserHorse[] horses = [.. UserDataManager.GetHorseListWithoutPowerup().Take(3 * riders)];
        LobbyRoom room = LobbyRoom.Enter(ownSeat == 0 ? MultiType.Host : MultiType.Guest, Stage());
        NwDataMultiUserData[] members =
        [
            .. horses.Chunk(3).Select((team, seat) => new NwDataMultiUserData
            {
                UserId = seat == ownSeat ? SaveData.UserId : -seat,
                Nickname = Names[seat],
                TeamList = team,
                IsFriend = seat == 1,
                IsTeamFixed = seat == 1,
                IsGeoCampaignIncentive = seat == 1,
            }),
        ];
        MultiLobbyStatus.Members = members;
        room.Take(new() { PlayerList = members, SubLeaderHorseId = riders > 1 ? horses[3].HorseId : -1 });
        return new() { new LobbyView(room) };
    }

    private sealed class Seated : MenuBase
    {
        protected override void EndInAnim()
        {
            MainMenuLogic.Instance!.LockBackGround();
            TitleBoardManager.Instance.SetTitleText(nameof(MultiLobby));
            this.All<LobbyView>().Single().FillBars();
        }
    }
}

/*
 * Builds the sample pages for friends, requests, invitations, rankings and records. Each page
 * method carries an attribute by which the gallery finds it, and is called when the page opens.
 * Most let a sample player open a screen; those that read replies of the server also pass
 * FetchAll, so that the replies are there when the screen is built. The two pages with profile
 * pictures first put a scripted network into the running app.
 */
using Rosette.Client.Friends;
using Rosette.Client.RaceEntry;
using Rosette.Client.Social;
using Rosette.Server;

namespace Rosette.Gallery;

public static class FriendPages
{
    private static readonly SamplePlayer Popular = Samples.Veteran.With(static (player, world) =>
    {
        player.FavoriteFriends.Add(3);
        player.Plates.Add(9);
        // Players 20 to 26 have asked, each six times as long ago as the one before: 6 minutes for
        // 20, 36 for 21, and 279,936 for 26, which is about 194 days.
        foreach (int id in Enumerable.Range(20, 7))
            player.FriendRequests[id] = world.Now.AddMinutes(-Math.Pow(6, id - 19));
        // Uses fall with the place, in whole numbers: 900, 450, 300, and so on down to 112 for the
        // eighth horse. If two horses share a card, the later value replaces the earlier.
        foreach ((int place, NwDataUserHorse horse) in player.Horses.TakeLast(8).Index())
            player.Deeds.CardUses[horse.Master.HorseCardId] = 900 / (place + 1);
        // Deeds from Exp on, in the order of the enum, get a large sum; those before it get 40
        // less their own value, so that neighbours differ.
        foreach (Deed deed in Enum.GetValues<Deed>())
            player.Deeds.Count(deed, world.Now, deed >= Deed.Exp ? 1_284_500 : 40 - (int)deed);
    });

    [Gallery("Friends/List")]
    public static Node List() => Popular.Opens(static () => new FriendListMain(), FetchAll);

    [Gallery("Friends/Requests")]
    public static Node Waiting() => Popular.Opens(static () => new NotifyMain(), FetchAll);

    [Gallery("Friends/Requests, none")]
    public static Node NobodyWaits() => Samples.Newcomer.Opens(static () => new NotifyMain(), FetchAll);

    [Gallery("Friends/One request")]
    public static Node Question() => Popular.Opens(
        static () =>
        {
            var question = new NotifySelectWindow();
            // Index 0 needs a fetched list with a request in it: FetchAll brings the list, and
            // Popular was given seven requests.
            question.SetDatas(NetworkManager.GetCmd<NwCmdFriendRequestList>().GetData()[0]);
            return question;
        },
        FetchAll);

    [Gallery("Friends/Search at 4 by 3", IsShort = true)]
    public static Node Search() => Popular.Opens<IdSearchMain>();

    [Gallery("Friends/Invitation")]
    public static Node Invite() => Popular.Opens<SNSInviteMain>();

    [Gallery("Friends/About invitations")]
    public static Node AboutInvitations() => Popular.Opens<InviteMain>();

    [Gallery("Friends/Invitation at 4 by 3", IsShort = true)]
    public static Node InviteWide() => Popular.Opens<SNSInviteMain>();

    [Gallery("Friends/Ranking")]
    public static Node Ranking() => Popular.Opens(static () => new FriendRankingMain(), FetchAll);

    [Gallery("Friends/All places")]
    public static Node Places() => Popular.Opens(static () => new FriendRankingSubList(), FetchAll);

    [Gallery("Friends/Record")]
    public static Node Record() => Popular.Opens(static () => new PlayerRecordMenu(), FetchAll);

    [Gallery("Friends/Plain record")]
    public static Node PlainRecord() => Popular.Opens(
        static () =>
        {
            NwDataUserRank record = NetworkManager.GetCmd<NwCmdUserRank>().GetData();
            var mark = new RankTexture("rank-plate");
            return new Column(
                new Button { Size = mark.Size, Nodes = [mark], Tapped = mark.ChangeTexture },
                RecordPanel.SetGeneralInfo(record),
                RecordPanel.SetScenarioInfo(record),
                RecordPanel.SetMultiPlayInfo(record),
                RecordPanel.SetHorseInfo(record))
            { Zoom = 0.75f };
        },
        FetchAll);

    /// <summary>
    /// Frames count from the opening and have to rise: after the picture at 140, Sheet plays 120
    /// more for the one at 260.
    /// </summary>
    [Gallery("Friends/Pyramid at 4 by 3", Frames = [140, 260], IsShort = true)]
    public static Node Pyramid() => Popular.Opens(
        static () =>
        {
            var pyramid = new PlayerRecordRanking();
            pyramid.SetData(NetworkManager.GetCmd<NwCmdUserRank>().GetData());
            return pyramid;
        },
        FetchAll);

    [Gallery("Friends/Profile pictures")]
    public static Node Pictures()
    {
        // The network belongs to the current app, so a game has to run already, and it is set
        // before the list asks for pictures.
        App.Current.Facebook = new ScriptedNetwork(isLoggedIn: true);
        var page = new Scene { new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, 569), Color = Colors.CreamDeep } };
        page.Run(FaceBookList.CreateList([.. Enumerable.Range(1, 27).Select(static id => new NwDataFacebookId(id, $"{id}"))]));
        return page;
    }

    [Gallery("Friends/On a race row")]
    public static Node OnTheRoad()
    {
        App.Current.Facebook = new ScriptedNetwork(isLoggedIn: true);
        return Samples.Veteran.Opens(
            static () =>
            {
                // The fetched race is changed in place before the row is built from it. It takes
                // at least one normal race, with at least one stage.
                NwDataRaceData race = NetworkManager.GetCmd<NwCmdRaceList>().GetData().NormalRaceList[0];
                race.StageList[^1].Friends = [new(1, "78"), new(2, "79")];
                return new RaceListItem(new(race, RaceType.Normal), static () => { });
            },
            static async () => await NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(false));
    }

    /// <summary>
    /// Sends the four requests in turn. A screen finds each reply through GetCmd with the same
    /// type, even if it reads only one of them.
    /// </summary>
    private static async Routine FetchAll()
    {
        await NetworkManager.GetCmd<NwCmdFriendList>().ExecCmd();
        await NetworkManager.GetCmd<NwCmdFriendRequestList>().ExecCmd();
        await NetworkManager.GetCmd<NwCmdFriendRanking>().ExecCmd();
        await NetworkManager.GetCmd<NwCmdUserRank>().ExecCmd();
    }
}

/*
 * Shows missions in two tabs, daily and lasting, and in two views, unreceived and received, and
 * lets the player collect rewards one after another. Two flags choose what the base list reads;
 * ShowList sets both and then redraws the list, the tabs and the title bar. The missions are held
 * by the shared mission command, so Fetch must have loaded them before the screen reads them.
 * Tapping a row or its button leads to Receive, which books the reward, fetches the list again and
 * may go on with the next due mission.
 */
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Home;

/// <summary>The missions: the daily or the lasting ones, those still to collect or those received.</summary>
public sealed class MissionList : ListScreen<NwDataMissionListItem>
{
    private readonly TabRow tabs;
    private bool isDaily = true;
    private bool isReceivedView;

    public MissionList()
    {
        List.RowLength = OfferBoard.BoardSize.Y;
        List.Gap = 4;
        List.Scroll.Padding = 6;
        // A tab changes the kind only and keeps the view that is open; index 0 is the daily one.
        Insert(0, tabs = new(TextManager.GetTexts("mypage/mission/tabs"), tab => ShowList(daily: tab == 0, isReceivedView)));
    }

    protected override IEnumerable<NwDataMissionListItem> Items =>
        (isReceivedView ? Missions.ReceivedMissionList : Missions.UnreceivedMissionList).Of(isDaily);

    protected override string EmptyText => isReceivedView ? "mypage/mission/noneReceived" : "mypage/mission/noneLeft";

    protected override float RoomAbove => TabRow.Room;

    /// <summary>
    /// While received missions are shown the bar has the type for unreceived ones, and the other
    /// way round, because its extra button switches to the other view.
    /// </summary>
    protected override TitleBar Bar =>
        new(isReceivedView ? TitleBoardType.UnReceivedReward : TitleBoardType.ReceivedReward, Extra: TouchReceivedSwitch);

    /// <summary>The missions of the chosen kind whose rewards wait.</summary>
    private IEnumerable<NwDataMissionListItem> Due =>
        Missions.UnreceivedMissionList.Of(isDaily).Where(static mission => mission.Status == MissionStatus.Achieved);

    private static NwDataMissionList Missions => NetworkManager.GetCmd<NwCmdMissionList>().GetData();

    /// <summary>Loads the missions that the screen shows.</summary>
    public static Routine<bool> Fetch() => Request(NetworkManager.GetCmd<NwCmdMissionList>().ExecCmd);

    public override void In()
    {
        ShowTabs();
        base.In();
    }

    protected override Node Cell(NwDataMissionListItem mission) =>
        MissionListItem.Of(mission, isDaily, tapped: () => Run(TouchMission(mission)), receive: () => Run(Receive(mission)));

    protected override void ShowCount(NumPanel panel, int all)
    {
        // With 3 received and 7 unreceived missions of the chosen kind, the text gets 3 and 10, in
        // either view.
        int received = Missions.ReceivedMissionList.Of(isDaily).Length;
        panel.Text = TextManager.Format("mypage/mission/count", received, received + Missions.UnreceivedMissionList.Of(isDaily).Length);
    }

    private void TouchReceivedSwitch() => ShowList(isDaily, !isReceivedView);

    private void ShowList(bool daily, bool received)
    {
        // Both flags must be set before the redraw, since Items, EmptyText and Bar read them.
        isDaily = daily;
        isReceivedView = received;
        List.Turn(0);
        Refresh();
        ShowTabs();
        Bar.Show();
    }

    private void ShowTabs()
    {
        // Both kinds are counted whichever tab is open, because each tab has its own badge and the
        // sum goes to the home screen.
        int daily = Missions.UnreceivedMissionList.CountAchieved(daily: true);
        int lasting = Missions.UnreceivedMissionList.CountAchieved(daily: false);
        tabs.Chosen = isDaily ? 0 : 1;
        tabs.SetBadge(0, daily);
        tabs.SetBadge(1, lasting);

        // The home screen's badge reads this. A horse from a present or a mission may have fulfilled another mission.
        NwCmdBasicInfo.Known!.AchievedMissionNum = daily + lasting;
    }

    private async Routine TouchMission(NwDataMissionListItem mission)
    {
        (string key, string date) = mission.Status switch
        {
            MissionStatus.InProgress => ("missionExpiredDatetime", mission.MissionExpiredDatetime),
            MissionStatus.Achieved => ("receiveExpiredDatetime", mission.ReceiveExpiredDatetime),
            _ => ("achievedDatetime", isDaily ? mission.AchievedDatetime : ""),
        };
        // A lasting mission that is neither in progress nor achieved has got an empty date above,
        // and so no note.
        string note = date == "" ? "" : TimeManager.FormatDate($"mypage/mission/{key}", date);
        bool isDue = mission.Status == MissionStatus.Achieved;

        // The window opens in every state, but answer 0 collects only if the reward was already
        // due when the row was tapped.
        if (await RewardWindow.Ask(isDue ? "MissionDue" : "MissionPrize", mission.Reward, mission.Prize, note) == 0 && isDue)
            await Receive(mission);
    }

    /// <summary>Collects a reward, and then the others for as long as the player wants.</summary>
    private async Routine Receive(NwDataMissionListItem mission)
    {
        var receipt = NetworkManager.GetCmd<NwCmdMissionRewardReceive>();
        if (!await Take(() => receipt.ExecCmd(mission.MissionId), NetworkManager.GetCmd<NwCmdMissionList>().ExecCmd))
        {
            // Nothing is booked here; the badges are only counted again from the list that the
            // command now holds.
            ShowTabs();
            return;
        }

        NwDataMissionRewardReceive got = receipt.GetData();
        // Counted down at once, so that the number fits even if the fetch below fails. After a
        // good fetch ShowTabs sets it from the list.
        NwCmdBasicInfo.Known!.AchievedMissionNum--;
        BadgeManager.PresentNum += got.AddPresentBox ? 1 : 0;
        PresentItemHelper.ReceiveItem(got.GoldHorseShoe, got.SilverHorseShoe, got.Money, got.PlatinumHorseShoe, got.Horses, got.Leis);
        SoundManager.PlaySe(SeType.GetItem);

        // Harness always goes to the present box, however much room there is.
        string message = TextManager.Format($"mypage/mission/receiveReward/{(got.AddPresentBox ? "sent" : "detail")}", mission.Prize);
        // The list has not been fetched again and may still hold this mission as achieved, so it
        // is left out. If the branch with ItemOver is taken, goesOn stays false and the run of
        // rewards ends.
        bool hasNext = Due.Any(other => other != mission), goesOn = false;
        if (!got.AddPresentBox || mission.ItemTypeId == PresentItemType.Harness)
            goesOn = await RewardWindow.Ask(hasNext ? "MissionRewardAndNext" : "MissionReward", mission.Reward, message) == 0 && hasNext;
        else if (await ItemOver.Offer(ItemOver.BoxOf(mission.ItemTypeId)))
            return;

        if (!await Fetch())
        {
            TitleBoardManager.Instance.TouchBack();
            return;
        }

        Refresh();
        ShowTabs();
        // Due now reads the fetched list, so the next mission is a fresh entry, of the same tab,
        // and null if none is left.
        if (goesOn && Due.FirstOrDefault() is { } next)
            await Receive(next);
    }
}

/*
 * Lists the presents in the box and takes them singly or by kind; both ways go through
 * TakePresents. That sends the request, tells a full box from other errors, and answers true only
 * if the take went through. Then Keep books what the receipt holds, a window shows what came, and
 * Fetch and ShowRest either redraw the list or leave the screen. Box and Receipt are shared
 * commands, so their data must be read at the right moment between requests.
 */
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Home;

/// <summary>The present box: the player takes one present, or all of the chosen kinds.</summary>
public sealed class PresentList : ListScreen<NwDataPresentList>
{
    private readonly PresentSort sort = new();

    public PresentList()
    {
        List.RowLength = OfferBoard.BoardSize.Y;
        List.Gap = 4;
        List.Scroll.Padding = 6;
    }

    protected override IEnumerable<NwDataPresentList> Items => Box.GetDatas();

    protected override ListSort<NwDataPresentList> Sort => sort;

    protected override string EmptyText => "mypage/present/empty";

    /// <summary>
    /// Goes by the whole box and not by what the filter lets through, so the sort button stays
    /// within reach when the filter hides everything.
    /// </summary>
    protected override TitleBar? Bar => Items.Any() ? new(TitleBoardType.Receive, sort.Name, TouchSortButton, TouchReceiveAll) : null;

    private static NwCmdPresentList Box => NetworkManager.GetCmd<NwCmdPresentList>();

    private static NwCmdPresentReceive Receipt => NetworkManager.GetCmd<NwCmdPresentReceive>();

    /// <summary>Loads the presents that the screen shows.</summary>
    public static Routine<bool> Fetch() => Request(Box.ExecCmd);

    protected override void EndInAnim() => Run(LeaveIfEmpty());

    protected override Node Cell(NwDataPresentList present) =>
        new OfferBoard(new PresentIcons(present.Reward, present.ImageId), present.Title, present.Detail)
        {
            Note = sort.IsByGiving
                ? TimeManager.FormatDate("mypage/present/presentFormat", present.PresentDate)
                : TimeManager.FormatDate("mypage/present/expiredFormat", present.ExpiredDate),
            End = OfferBoard.Action("mypage/present/take", () => Run(Receive(present))),
        };

    protected override void ShowCount(NumPanel panel, int all) => panel.SetHorseNumText(Listed.Count, all);

    // Each of the two buttons closes the window that is open.
    private static bool CloseWindow()
    {
        // A touch that closes a window does nothing else: the callers go on only if this returns
        // false.
        SubMenu? open = App.Current.Root.Find<SubMenu>();
        open?.Close();
        return open != null;
    }

    /// <summary>Takes presents. If all of them find their box full, the player is offered the ways to make room.</summary>
    private async Routine<bool> TakePresents(Func<Routine<NetworkError>> send, ItemOver.OverType box)
    {
        // Written by the local function while Take runs, and read only after that.
        bool isFull = false;
        bool isAnswered = await Take(SendAndSeeIfFull, Box.ExecCmd);
        if (isFull)
            await ItemOver.Offer(box, TextManager.GetText(Receipt.ErrorKey, TextType.Assert));
        return isAnswered && !isFull;

        async Routine<NetworkError> SendAndSeeIfFull()
        {
            NetworkError error = await send();
            // A full box comes back as Inconsistent, with OverLimit in the receipt. It is passed
            // on as NoError, so that Take does not handle it as a failure, and isFull leads to the
            // offer instead.
            isFull = error == NetworkError.Inconsistent && Receipt.GetError() == NwCmdPresentReceive.ErrorType.OverLimit;
            return isFull ? NetworkError.NoError : error;
        }
    }

    /// <summary>
    /// Call it only after a successful take and only once for each, since it books whatever the
    /// receipt holds.
    /// </summary>
    private static NwDataPresentReceive Keep()
    {
        NwDataPresentReceive got = Receipt.GetData();
        PresentItemHelper.ReceiveItem(
            got.GoldHorseShoe, got.FriendPoint, got.Money, got.PlatinumHorseShoe, got.Horses, got.Leis, got.Harnesses);
        return got;
    }

    private void TouchSortButton()
    {
        if (!CloseWindow())
            PushSortBtn();
    }

    private void TouchReceiveAll()
    {
        if (!CloseWindow())
            Run(ReceiveAll());
    }

    private async Routine Receive(NwDataPresentList present)
    {
        if (!await TakePresents(() => Receipt.ExecCmd(present.Id), ItemOver.BoxOf(present.Reward.Type)))
            return;

        // Of several horses or Leis, only some may have found room.
        NwDataPresentReceive got = Keep();
        // If 3 of 5 horses found room, the receipt holds 3 and the window shows 3. A present
        // without cards shows its own count.
        int cards = got.Horses.Length + got.Leis.Length;
        Reward taken = cards > 0 ? present.Reward with { Count = cards } : present.Reward;
        await RewardWindow.Ask("PresentTaken", taken, PresentItemHelper.Describe(taken));
        ShowRest(await Fetch());
    }

    private async Routine ReceiveAll()
    {
        // Going back gives an empty array, which ends here before anything is sent.
        if (await PresentReceiveFilterWindow.Ask() is not { Length: > 0 } kinds)
            return;

        // Copied into an array before the take, because Items reads the box anew and would
        // afterwards give only what is left.
        NwDataPresentList[] wanted =
            [.. Items.Where(present => kinds.Contains(PresentReceiveRequest.KindOf(present.Reward, MasterDataManager.Instance)))];
        // One box must be named in case the limit is hit: that for items if Leis alone were chosen
        // or IsOverHorse says no, otherwise that for horses.
        bool isLeiBox = kinds is [PresentItemType.Lei] || !UserDataManager.IsOverHorse(isOver: false);
        if (!await TakePresents(() => Receipt.ExecCmd(kinds), isLeiBox ? ItemOver.OverType.Item : ItemOver.OverType.Horse))
            return;

        SoundManager.PlaySe(SeType.Sell);
        Keep();
        bool isKnown = await Fetch();
        if (isKnown)
        {
            // What was taken is the difference between before and after: a present of 10 with 4
            // left counts as 6, and one that is gone counts in full. Taken drops kinds whose sum
            // is 0. The ids must be unique, or ToDictionary throws.
            Dictionary<long, int> left = Items.ToDictionary(static present => present.Id, static present => present.Value);
            bool isAnyLeft = wanted.Any(present => left.ContainsKey(present.Id));
            string note = isAnyLeft ? TextManager.GetText("mypage/present/receiveSuccessAll") : "";
            await RewardWindow.Ask("PresentsTaken", Taken(wanted, left), note);
        }

        ShowRest(isKnown);
    }

    /// <summary>What has left the box, summed up for each kind of thing.</summary>
    private static Reward[] Taken(IEnumerable<NwDataPresentList> wanted, Dictionary<long, int> left) =>
    [
        .. wanted
            .GroupBy(static present => present.Reward with { Count = 0 }, present => present.Value - left.GetValueOrDefault(present.Id))
            .Select(static thing => thing.Key with { Count = thing.Sum() })
            .Where(static thing => thing.Count > 0),
    ];

    private void ShowRest(bool isKnown)
    {
        // After a failed fetch, or when the last present is gone, there is nothing to draw and the
        // screen is left.
        if (isKnown && Items.Any())
            Refresh();
        else
            TitleBoardManager.Instance.TouchBack();
    }

    private async Routine LeaveIfEmpty()
    {
        if (Items.Any())
            return;

        await CommonWindow.Ask("PresentNothing");
        TitleBoardManager.Instance.TouchBack();
    }
}

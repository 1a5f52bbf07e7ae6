using Rosette.Client.Friends;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Client.RaceEntry;

/// <summary>The players who would lend their leader as the sixth horse. Those whose horse may not run are shaded.</summary>
public class HelperList : ListScreen<NwDataUserData>
{
    private const int Hour = 3600;
    private const int Rest = 24 * Hour;
    private const int LongestWaitShown = 10 * Hour;

    private StageEntry? entry;
    private Action? chosen;

    public HelperList()
    {
        Panel = null;
        List.PerPage = 50;
        List.RowLength = FriendBoard.HeightWithSkill;
    }

    protected override IEnumerable<NwDataUserData> Items => NetworkManager.GetCmd<NwCmdHelperList>().GetData().HelperList;

    protected override FriendListSort Sort { get; } = new(FriendSortCategory.Helper);

    protected override string EmptyText => "race/noHelpers";

    protected override TitleBar? Bar => TutorialManager.IsInTutorial ? new(TitleBoardType.Normal) : base.Bar;

    protected override bool IsNamedInTutorial => true;

    protected override string InfoText => entry?.InfoText ?? base.InfoText;

    /// <param name="chosen">Called when a helper is in the race record.</param>
    public void Open(StageEntry entry, Action chosen)
    {
        this.entry = entry;
        this.chosen = chosen;
        List.Show([]);
        List.Turn(0);
    }

    protected override Node Cell(NwDataUserData helper)
    {
        var board = new FriendBoard(helper, Sort.Param, tellsSkill: true)
        {
            Note = helper.IsEventUser ? "" : TextManager.Format("race/getFriendPoint", helper.GetFriendPoint),
            Line = FriendLine(helper),
            Tapped = () => Run(Tap(helper)),
        };
        board.Card.ShowForRace(entry!.Race.Id, helper.LeaderHorse.HarnessForRace(), isChangeable: false);
        if (!IsSelectable(helper))
            board.Card.Marks = CardMarks.NoRace;
        return board;
    }

    /// <summary>Names a friend, and tells how long one who has helped brings no horse shoes, once that is near its end.</summary>
    private static string FriendLine(NwDataUserData helper) => (Rest - helper.LastPlayTime) switch
    {
        _ when !helper.IsFriend => "",
        > LongestWaitShown => TextManager.GetText("common/friend"),
        > Hour and int wait => TextManager.Format("race/nextHelperHoursFormat", wait / Hour),
        int wait => TextManager.Format("race/nextHelperMinutesFormat", Math.Max(wait, 0) / 60),
    };

    // What is asked of the leader alone doesn't bind a helper. Ranks and doubles are only tested with the team.
    private bool IsSelectable(NwDataUserData helper)
    {
        RaceCondition condition = entry!.Stage.Condition;
        bool binds = condition.Category switch
        {
            Category.Cost => true,
            Category.Sex or Category.Element or Category.Type or Category.Rare or Category.Horse or Category.Card =>
                condition.Type == RaceCondition.ForTeam,
            _ => false,
        };
        return !binds || condition.Admits([helper.LeaderHorse]);
    }

    private async Routine Tap(NwDataUserData helper)
    {
        HorseChoice choice = await HorseSelectWindow.Ask(helper, ButtonSetType.Default, () => PlayerRecordMenu.Load(helper));
        if (choice == HorseChoice.Record)
            await Enter<PlayerRecordMenu>();
        if (choice != HorseChoice.Main)
            return;

        if (!IsSelectable(helper))
        {
            await new CheckCondition(entry!.Stage.Condition, [helper.LeaderHorse]).CheckAndCreateError();
            MainMenuLogic.TouchRaceMenu(RaceMenuPhase.Top);
            return;
        }

        StageEntry.TakeHelper(helper);
        chosen!();
    }
}

/// <summary>The helpers once more, opened from the team. The first list stays where it was, one step further back.</summary>
public sealed class HelperReselectList : HelperList;

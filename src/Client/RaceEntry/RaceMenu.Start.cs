using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Racing;

namespace Rosette.Client.RaceEntry;

/// <summary>From a race of a list to the gate.</summary>
public sealed partial class RaceMenu
{
    private const float MusicFadeTime = 1.8f;
    private const float FadeTime = 1.5f;

    /// <summary>Leaves the menus for the race that has been entered.</summary>
    public static Routine FadeToRace()
    {
        SoundManager.StopBgm(MusicFadeTime);
        RaceLoader.Anticipate(App.Current.Scenes.First());
        return App.Current.FadeTo(RaceLoader.Open, FadeTime);
    }

    /// <summary>Leads to the lists, which have the new price. On the way the player hears of a new day, but of nothing else.</summary>
    internal static async Routine ShowNewPrice(int price)
    {
        if (!NetworkManager.IsChangeDate())
            await CommonWindow.Ask("NewEntryPrice", TextManager.Format("NewEntryPrice/detail", TextType.CommonWindow, price));
        MainMenuLogic.TouchRace();
    }

    private void TouchRace(ListedRace race) => Run(InStages(race));

    /// <param name="stageId">The stage to scroll to.</param>
    private Routine<RaceSubList?> InStages(ListedRace race, int? stageId = null)
    {
        // Both kinds of co-op races are saved as one page.
        SaveData.RacePage = race.Type == RaceType.MyCoop ? RaceType.RequestCoop : race.Type;
        return Enter<RaceSubList>(list =>
            list.Open(race, stage => Run(TouchStage(StageEntry.Choose(race.Data, stage, race.Type))), stageId));
    }

    private async Routine TouchStage(StageEntry entry)
    {
        if (isMulti)
            await InHostConfirm(entry);
        else if (entry.Stage.IsFixedRace)
            InConfirm(entry);
        else if (await Request(() => NetworkManager.GetCmd<NwCmdHelperList>().ExecCmd(entry.Race.Id)))
            await Enter<HelperList>(list => list.Open(entry, chosen: () => InConfirm(entry)));
        else
            MainMenuLogic.TouchHome();
    }

    private void InConfirm(StageEntry entry) =>
        Run(Enter<RaceConfirm>(confirm => confirm.Open(entry, place => ChangeMember(entry, place), () => Run(Decide(entry)))));

    private void ChangeMember(StageEntry entry, int place)
    {
        if (place == Deck.HelperSlot)
            Run(Enter<HelperReselectList>(list => list.Open(entry, chosen: TitleBoardManager.Instance.TouchBack)));
        else
            Run(Enter<TeamSelectInConfirm>(list => list.ShowList(place, entry.Stage.Condition, entry.Horses)));
    }

    private async Routine Decide(StageEntry entry)
    {
        if (entry.Stage.IsFixedRace || (await MayRun(entry) && await TeamSave.IsSettled()))
            await StartRace(entry);
    }

    /// <summary>After a refusal the list opens in which another horse can take the place of the one that may not run.</summary>
    private async Routine<bool> MayRun(StageEntry entry)
    {
        NwDataUserHorse?[] horses = entry.Horses;
        if (horses[Deck.LeaderSlot] == null)
        {
            await CommonWindow.Ask("NoLeader");
            return false;
        }

        if (TeamCost.Excess is { } excess)
        {
            int dearest = TeamCost.PlaceToSave;
            string wish = TextManager.Format("race/cheaperHorse", horses[dearest]!.Master.Name);
            await CommonWindow.Ask("BrokenRule", TextManager.Format("race/brokenRuleFormat", excess, wish));
            ChangeMember(entry, dearest);
            return false;
        }

        var check = new CheckCondition(entry.Stage.Condition, horses);
        if (await check.CheckAndCreateError())
            return await AcceptsNoFit(horses);

        if (Array.IndexOf(check.IsRunnableHorse, false) is >= 0 and int place
            && (place != Deck.HelperSlot || HasHelperFor(horses[..Deck.HelperSlot], entry.Stage.Condition)))
        {
            ChangeMember(entry, place);
        }

        return false;
    }

    /// <summary>Whether any helper may run beside these horses. Where they leave too little of the cost, none may.</summary>
    private static bool HasHelperFor(NwDataUserHorse?[] team, RaceCondition condition) =>
        NetworkManager.GetCmd<NwCmdHelperList>().GetData().HelperList.Any(helper => condition.Admits([.. team, helper.LeaderHorse]));

    /// <summary>Warns of horses that the course doesn't suit. True if there are none, or the player goes on.</summary>
    private static async Routine<bool> AcceptsNoFit(NwDataUserHorse?[] horses) =>
        horses.All(static horse => horse?.SuitsRace() != false) || await CommonWindow.Ask("ConfirmStartRaceWithNoFitHorse") == 0;

    private async Routine StartRace(StageEntry entry)
    {
        NetworkError error = await entry.Enter();
        if (error == NetworkError.NoError && entry.NewPrice is { } price)
        {
            await ShowNewPrice(price);
        }
        else if (error == NetworkError.NoError)
        {
            // Unless it is won, home leads back to this race, also when the player gives it up.
            if (!IsGuided)
                NextStage.Follow(isWin: false);

            // Only keeps the server's time fresh: the race starts whatever becomes of it.
            _ = Run(NetworkManager.GetCmd<NwCmdDateTime>().ExecCmd());
            await FadeToRace();
        }

        if (error != NetworkError.Inconsistent)
            return;

        switch (entry.Refusal)
        {
            case NwCmdRaceAction.ErrorType.CostOver:
                break;
            case NwCmdRaceAction.ErrorType.InvalidUser:
                await ReplaceHelper(entry);
                break;
            case NwCmdRaceAction.ErrorType.NotOpend:
                MainMenuLogic.TouchRace();
                break;
            default:
                // The account copy is out of date.
                await App.Current.ReturnTitle();
                break;
        }
    }

    /// <summary>The helper has changed the leader since the list was sent, or has gone.</summary>
    private async Routine ReplaceHelper(StageEntry entry)
    {
        if (await Request(() => NetworkManager.GetCmd<NwCmdHelperList>().ExecCmd(entry.Race.Id)))
            ChangeMember(entry, Deck.HelperSlot);
    }
}

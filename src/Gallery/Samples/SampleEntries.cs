using Rosette.Client.Players;
using Rosette.Client.RaceEntry;

namespace Rosette.Gallery;

/// <summary>Short ways into a race.</summary>
public static class SampleEntries
{
    /// <summary>Taps from the first page of the race tab to the window of a helper, by way of the next stage to win.</summary>
    public static async Routine TapToHelper()
    {
        await Tap<RaceMultiSelectItem>();
        await Tap<RaceListItem>();
        await Tap<RaceSubListItem>(static row => (row.Data.Status == StageClearStatus.Clear, row.Data.Id));
        await Tap<FriendBoard>();
    }

    /// <summary>Waits until the screen is at rest with such rows, and taps the first in an order, or else the topmost.</summary>
    public static async Routine Tap<T>(Func<T, IComparable>? order = null) where T : Button
    {
        await Routine.Until(() => MenuBase.IsFinished && !App.Current.InputLock.Locked && Rows().Any());
        Rows().MinBy(order ?? (static row => -row.StageAt.Y))!.Tap();

        static IEnumerable<T> Rows() => MenuBase.CurMenuBase?.All<T>().Where(static row => row.Enabled) ?? [];
    }

    extension(StageEntry)
    {
        /// <summary>Enters the first stage of the season that is not won yet, or else the last. False if that has failed.</summary>
        public static async Routine<bool> EnterNext()
        {
            var races = NetworkManager.GetCmd<NwCmdRaceList>();
            if (await Requests.Try(() => races.ExecCmd(isMulti: false)) != NetworkError.NoError)
                return false;

            (NwDataRaceData Race, NwDataStageData Stage)[] open =
            [
                .. from race in races.GetData().NormalRaceList.OrderBy(race => race.Id)
                   from stage in race.StageList.OrderBy(stage => stage.Id)
                   where stage.ConditionCategory == NwDataStageData.Category.None
                   select (race, stage),
            ];
            var next = open.FirstOrDefault(entry => entry.Stage.Status != StageClearStatus.Clear, open[^1]);
            return await StageEntry.EnterWithFirstHelper(next.Race, next.Stage);
        }

        public static async Routine<bool> EnterWithFirstHelper(NwDataRaceData race, NwDataStageData stage)
        {
            var helpers = NetworkManager.GetCmd<NwCmdHelperList>();
            if (await Requests.Try(() => helpers.ExecCmd(race.Id)) != NetworkError.NoError)
                return false;

            StageEntry entry = StageEntry.Choose(race, stage, RaceType.Normal);
            StageEntry.TakeHelper(helpers.GetData().HelperList[0]);
            return await entry.Enter() == NetworkError.NoError;
        }
    }
}

using Rosette.Client.RaceEntry;

namespace Rosette.Gallery;

/// <summary>Enters races without their screens.</summary>
public static class SampleEntries
{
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

namespace Rosette.Client.Tutorials;

/// <summary>What the first end of a lesson brings. The server's reply doesn't name it, so it is read from the reloaded account.</summary>
internal static class LessonGifts
{
    /// <summary>Reloads the account, and returns what it has gained.</summary>
    public static async Routine<Reward[]> Fetch()
    {
        Dictionary<(PresentItemType, int), int> before = Belongings();
        await Requests.Insist(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
        LoadingManager.Pause();
        return
        [
            .. Belongings()
                .Select(now => new Reward(now.Key.Type, now.Key.Id, now.Value - before.GetValueOrDefault(now.Key)))
                .Where(static gain => gain.Count > 0),
        ];
    }

    private static Dictionary<(PresentItemType Type, int Id), int> Belongings()
    {
        Reward[] all =
        [
            .. UserDataManager.GetHorseList()
                .Select(static horse => new Reward(PresentItemType.HorseCard, horse.Master.HorseCardId, horse.HorseCount)),
            .. UserDataManager.GetLeiList().Select(static lei => new Reward(PresentItemType.Lei, lei.Master.Id, 1)),
            new(PresentItemType.GoldHorseShoe, 0, UserDataManager.GetGoldHorseShoe()),
        ];
        return all.GroupBy(static thing => (thing.Type, thing.Id)).ToDictionary(kind => kind.Key, kind => kind.Sum(thing => thing.Count));
    }
}

namespace Rosette.Tests;

public static class AccountCopy
{
    /// <summary>Fails unless the game knows of the account just what the server would tell it now.</summary>
    public static void CompareWithServer(this TestGame game)
    {
        using var desk = game.Do(static () => new TestPlayer(new(NwConfig.Server)) { Token = NwConfig.AccessToken });
        NwDataMyData truth = desk.Account();

        // The date is only for people.
        truth.RecoveryDate = "";
        Assert.Equal(Wire.Write(truth), Wire.Write(game.Do(Copy)));
        Assert.Equal(desk.Get<NwDataHorseHistory>("horse_card_history").HorseCardIds, game.Do(UserDataManager.GetCollectionList).Order());
    }

    private static NwDataMyData Copy()
    {
        UserDataManager.ResetNewFlagFromLeiData();
        return new()
        {
            Nickname = UserDataManager.GetNickname(),
            Rank = UserDataManager.GetRank(),
            EntryPoint = UserDataManager.GetEntryPoint(),
            RecoveryTime = UserDataManager.GetRecoveryTime(),
            MaxEntryPoint = UserDataManager.GetMaxEntryPoint(),
            GoldHorseShoe = UserDataManager.GetGoldHorseShoe(),
            PlatinumHorseShoe = UserDataManager.GetPlatinumHorseShoe(),
            Exp = UserDataManager.GetExp(),
            NextExp = UserDataManager.GetNextExp(),
            Money = UserDataManager.GetMoney(),
            FriendPoint = UserDataManager.GetFriendPoint(),
            MaxHorseNum = UserDataManager.GetMaxHorseNum(),
            MaxFriendNum = UserDataManager.GetMaxFriendNum(),
            MaxLeiNum = UserDataManager.GetMaxLeiNum(),
            UseTeamId = UserDataManager.GetUseTeamId(),
            MaxCost = UserDataManager.GetMaxCost(),
            TutorialEndFlg = true,
            TutorialEndFlg2 = UserDataManager.CheckTutorialEnhance(),
            TutorialEndFlg3 = UserDataManager.CheckTutorialEvolution(),
            TutorialEndFlg4 = UserDataManager.CheckTutorialReincarnation(),
            HorseList = [.. UserDataManager.GetHorseList()],
            TeamList = [.. UserDataManager.GetTeamDatas()],
            LeiList = [.. UserDataManager.GetLeiList()],
            HarnessList = [.. UserDataManager.GetHarnesses().OrderBy(stack => stack.HarnessId)],
            PresentNum = BadgeManager.PresentNum,
            HorsePoint = UserDataManager.GetHorsePoint(),
            BreakthroughPoint = UserDataManager.GetBreakthroughPoint(),
        };
    }
}

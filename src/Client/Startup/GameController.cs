namespace Rosette.Client.Startup;

/// <summary>
/// Runs the load chain: basic info, master tables, archives and the account. A step that fails can be retried from its error
/// dialog.
/// </summary>
public static class GameController
{
    /// <summary>Runs the whole load chain. Without an account it changes to the registration scene instead and never completes.</summary>
    public static async Routine LoadDatas()
    {
        await LoadBasicData();
        await LoadMasterData();
        await LoadTexture();
        if (!SaveData.HasAccount || TutorialManager.CheckTutorialPhase(TutorialPhase.Register))
            await App.Current.FadeTo(static () => new RegisterMain(), 0.2f);
        await Login();
    }

    /// <summary>Logs in and loads the account: the second half of the load chain.</summary>
    public static async Routine Login()
    {
        await LoadUserData();
        if (TutorialManager.CurPhase == TutorialPhase.End && !NetworkManager.GetCmd<NwCmdMyData>().GetData().TutorialEndFlg)
        {
            // The tutorial was skipped locally, and the server doesn't know yet.
            await Insist(static () => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
            await LoadUserData();
        }

        // Optional: a failure is ignored.
        await NetworkManager.GetCmd<NwCmdRewardPointBack>().ExecCmd();
        await Insist(static () => NetworkManager.GetCmd<NwCmdHorseHistory>().ExecCmd());
    }

    /// <summary>Downloads the archives that this player needs first.</summary>
    public static async Routine LoadTexture()
    {
        NwDataBasicInfo info = NetworkManager.GetCmd<NwCmdBasicInfo>().GetData();
        bool isThere = SaveData.HasAccount && TutorialManager.CurPhase == TutorialPhase.End
            ? await LoadAllAssetManager.LoadAll(info)
            : await LoadAllAssetManager.LoadTutorialAsset(info);
        if (!isThere)
            await App.Current.ChangeScene(App.Current.Title);
    }

    /// <summary>
    /// Waits for the server's address. If the embedded server can't start, on a full disk for instance, shows why and quits, unless
    /// the player has damaged stables mended.
    /// </summary>
    public static async Routine FindServer()
    {
        while (!await NetworkManager.FindServer())
        {
            LoadingManager.Pause();
            if (!await WantsMending(App.Current.Server.Exception!.GetBaseException()))
            {
                App.Current.Quit();
                await Routine.Until(static () => false);
            }

            LoadingManager.Play();
            App.Current.Server = App.Current.RestoreServer!();
        }
    }

    private static async Routine<bool> WantsMending(Exception reason)
    {
        if (reason is DamagedStablesException damaged)
            return await Ask("StablesDamaged", damaged.Copy == null ? "withoutCopy" : "detail", damaged.File, damaged.Copy) == 0;

        await Ask("ServerFailed", "detail", reason.Message);
        return false;

        static Routine<int> Ask(string window, string detail, params ReadOnlySpan<object?> values) =>
            CommonWindow.Ask(window, TextManager.Format($"{window}/{detail}", TextType.CommonWindow, values));
    }

    private static async Routine LoadBasicData()
    {
        if (SaveData.UserId != -1)
            NwConfig.SetHost(SaveData.UserId);
        LoadingManager.Play();
        await FindServer();
        await Insist(static () => NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd());
        await Insist(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());

        // All that follows is of this day, also if the title has stood open since yesterday.
        NetworkManager.ResetChangeDate();
    }

    private static async Routine LoadMasterData()
    {
        while (!await AssetBundleManager.LoadMaster(NetworkManager.GetCmd<NwCmdBasicInfo>().GetData()))
        {
            await AssertManager.Set(AssertType.MasterDataLoadFailed);
            LoadingManager.Play();
        }
    }

    private static async Routine LoadUserData()
    {
        if (string.IsNullOrEmpty(SaveData.SecureCode))
            await Insist(static () => NetworkManager.GetCmd<NwCmdSecureCode>().ExecCmd());
        await StoreCode();
        await Insist(static () => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        UserDataManager.ForgetTeams();
        await Insist(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
    }

    /// <summary>
    /// Makes sure that the login code is on the disk, since its first login ends every other way into the stable. While the disk
    /// is full, the game says so and this waits.
    /// </summary>
    private static async Routine StoreCode()
    {
        Preferences preferences = App.Current.Preferences;
        await Routine.From(preferences.FlushAsync());
        if (preferences.Trouble == null)
            return;

        LoadingManager.Pause();
        await Routine.Until(() => preferences.Trouble == null);
        LoadingManager.Play();
    }

    /// <summary>
    /// Retries a command until the server answers. A refusal means that it no longer knows the account, which leads back to the
    /// title.
    /// </summary>
    private static async Routine Insist(Func<Routine<NetworkError>> send)
    {
        if (await Requests.Insist(send) == NetworkError.NoError)
            return;

        SaveData.NoteRefusedKey();
        await App.Current.ReturnTitle();
    }
}

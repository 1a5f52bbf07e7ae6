namespace Rosette.Client.Startup;

/// <summary>
/// Leads the whole game from one part to the next, and brings in what a player needs: what is on today, tables, pictures
/// and the account. Whatever fails on the way can be tried again from its dialog.
/// </summary>
public static class GameController
{
    /// <summary>
    /// The server doesn't take the key on this machine: the stable has moved away, or stands on another server. The key is
    /// kept until there is a new one.
    /// </summary>
    public static bool IsKeyRefused => App.Current.Service<Refusal>().Key == Key;

    private static string Key => SaveData.SecureCode ?? "";

    /// <summary>
    /// Everything from the first question to the server on. Who has no account yet goes to the registration instead: what
    /// waits for this then ends with the title screen.
    /// </summary>
    public static async Routine LoadDatas()
    {
        await LoadBasicData();
        await LoadMasterData();
        await LoadTexture();
        if (SaveData.UserId == -1 || TutorialManager.CheckTutorialPhase(TutorialPhase.Register))
            await App.Current.FadeTo(static () => new RegisterMain(), 0.2f);
        await Login();
    }

    /// <summary>The second half, for a player who has just got an account.</summary>
    public static async Routine Login()
    {
        await LoadUserData();
        if (TutorialManager.CurPhase == TutorialPhase.End && !NetworkManager.GetCmd<NwCmdMyData>().GetData().TutorialEndFlg)
        {
            // The player went past the first races here, and the server hasn't heard of it yet.
            await Insist(static () => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
            await LoadUserData();
        }

        // Not worth keeping anybody waiting at the door.
        await NetworkManager.GetCmd<NwCmdRewardPointBack>().ExecCmd();
        await Insist(static () => NetworkManager.GetCmd<NwCmdHorseHistory>().ExecCmd());
    }

    /// <summary>The pictures and tunes that this player will meet first.</summary>
    public static async Routine LoadTexture()
    {
        NwDataBasicInfo info = NetworkManager.GetCmd<NwCmdBasicInfo>().GetData();
        bool isThere = TutorialManager.CurPhase == TutorialPhase.End
            ? await LoadAllAssetManager.LoadAll(info)
            : await LoadAllAssetManager.LoadTutorialAsset(info);
        if (!isThere)
            await App.Current.ChangeScene(App.Current.Title);
    }

    /// <summary>
    /// Waits for the server. The one inside the game may be unable to start, on a full disk for instance: the player hears
    /// why, and the game ends.
    /// </summary>
    public static async Routine FindServer()
    {
        if (await NetworkManager.FindServer())
            return;

        LoadingManager.Pause();
        string reason = App.Current.Server.Exception!.GetBaseException().Message;
        await CommonWindow.Ask("ServerFailed", TextManager.Format("ServerFailed/detail", TextType.CommonWindow, reason));
        App.Current.Quit();
        await Routine.Until(static () => false);
    }

    private static async Routine LoadBasicData()
    {
        if (SaveData.UserId != -1)
            NwConfig.SetHost(SaveData.UserId);
        LoadingManager.Play();
        await FindServer();
        await Insist(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());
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
        await Insist(static () => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        await Insist(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
    }

    /// <summary>
    /// Sends a command until the server has answered. A server that knows this account no more will not change its mind:
    /// the player hears why, and chooses on the title screen how to go on.
    /// </summary>
    private static async Routine Insist(Func<Routine<NetworkError>> send)
    {
        if (await Requests.Insist(send) == NetworkError.NoError)
            return;

        App.Current.Service<Refusal>().Key = Key;
        await App.Current.ReturnTitle();
    }

    private sealed class Refusal
    {
        public string? Key { get; set; }
    }
}

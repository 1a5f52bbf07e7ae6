using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>The home tab.</summary>
[TopMenu(MenuType.HomeList)]
public sealed class HomeMenu : TabMenu<HomePhase>
{
    // Only a server that doesn't answer takes so long, in seconds, or a machine that is busy with something else.
    private const float LongestWait = 2;

    /// <summary>The screen before this one stays until home can come in whole, with its ground, horse and banner.</summary>
    protected internal override Routine<bool>? Fetch() => Destination == HomePhase.Top ? AwaitView() : null;

    protected override Route? RouteOf(HomePhase phase) => phase switch
    {
        HomePhase.Top => To<HomeTop>(),
        HomePhase.Present => To<PresentList>(PresentList.Fetch),
        HomePhase.Information => To<InformationMain>(),
        HomePhase.Collection => To<NewCollectionMain>(),
        HomePhase.Mission => To<MissionList>(MissionList.Fetch),
        _ => null,
    };

    protected override void Entering(HomePhase phase) =>
        BackGroundManager.Change(phase == HomePhase.Top ? BackGroundType.Home : BackGroundType.Menu);

    private async Routine<bool> AwaitView()
    {
        double end = App.Current.Clock.Time + LongestWait;
        Routine loading = Run(LoadView());
        await Until(() => loading.IsCompleted || App.Current.Clock.Time > end);
        loading.Stop();
        return true;
    }

    private static async Routine LoadView()
    {
        Routine<Texture?> ground = BackGroundManager.LoadHome();
        Routine<Texture?> banner = HomeBannerManager.LoadFirst();
        MasterHorseData card = UserDataManager.GetUseLeaderHorse()?.Master ?? TutorialSpeaker.Card;
        Texture? horse = await AssetBundleManager.LoadTexture(AssetType.HorseDetail, card.HorseCardId, card.ImageVersion);
        Texture?[] view = [await ground, await banner, horse];
        await App.Current.Preloads.Finish([.. view.OfType<Texture>(), .. TeamParade.Textures]);
    }
}

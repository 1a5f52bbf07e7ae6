using Rosette.Client.Horses;
using Rosette.Client.Rewards;

namespace Rosette.Client.Growth;

/// <summary>The horses that can take a breakthrough package or change theirs: pick one, see a preview, confirm.</summary>
public sealed class BreakthroughSelectBonus() : HorseListManageBase(HorseSortCategory.BreakthroughBase)
{
    private const int Yes = 0;

    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetHorseListThatCanBreakthrough();

    protected override string EmptyText => "farm/breakthrough/noHorses";

    // Whatever the player turns down leads back to the packages.
    protected override async Routine Tap(NwDataUserHorse horse)
    {
        while (!HasLeft && await BreakthroughSelectWindow.Ask(horse) is { } package)
        {
            if (await Preview(horse, package) && await Confirm(horse, package) && await Send(horse, package))
            {
                await Congratulate(horse, package);
                Refresh();
                return;
            }
        }
    }

    private static Routine<bool> Preview(NwDataUserHorse horse, MasterBreakthroughBonusData package)
    {
        NwDataUserHorse preview = horse.Clone();
        preview.Breakthrough = package;
        bool isAboutDistance = package.BonusType is BreakthroughBonusParamType.MinDistance or BreakthroughBonusParamType.MaxDistance;
        return HorseSelectWindow.Ask(preview, showsAptitudes: isAboutDistance);
    }

    private static async Routine<bool> Confirm(NwDataUserHorse horse, MasterBreakthroughBonusData package) =>
        await CommonWindow.Ask("BreakthroughConfirmWindow", Detail("BreakthroughConfirmWindow", horse, package)) == Yes;

    private static async Routine Congratulate(NwDataUserHorse horse, MasterBreakthroughBonusData package)
    {
        SoundManager.PlayJingle(SeType.JingleHorseLevelUp);
        var card = new Reward(PresentItemType.HorseCard, horse.Master.HorseCardId, 1);
        await RewardWindow.Ask("BreakthroughDone", card, Detail("BreakthroughDone", horse, package), note: "");
    }

    private static string Detail(string window, NwDataUserHorse horse, MasterBreakthroughBonusData package) =>
        TextManager.Format($"{window}/detail", TextType.CommonWindow, horse.Master.Name, BreakthroughSelectWindow.Describe(package));

    private static Routine<bool> Send(NwDataUserHorse horse, MasterBreakthroughBonusData package) =>
        Request(() => NetworkManager.GetCmd<NwCmdBreakthroughBonusExec>().ExecCmd((int)horse.HorseId, package.Id));
}

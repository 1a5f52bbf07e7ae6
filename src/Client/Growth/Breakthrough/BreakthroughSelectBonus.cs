/*
 * Lists the horses that can take a package and leads a tapped one through choice, preview,
 * confirmation and payment. Tap repeats these steps until the player backs out of the choice, the
 * screen is left, the horse is no longer listed or the payment ends with a result. The list is
 * refreshed after the loop, whichever of these ended it.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Growth;

/// <summary>The horses that can take a breakthrough package or change theirs: pick one, see a preview, confirm.</summary>
public sealed class BreakthroughSelectBonus() : HorseListManageBase(HorseSortCategory.BreakthroughBase)
{
    private const int Yes = 0;

    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetHorseListThatCanBreakthrough();

    protected override string EmptyText => "farm/breakthrough/noHorses";

    // Whatever the player turns down leads back to the packages, unless the horse has taken one although no answer came.
    protected override async Routine Tap(NwDataUserHorse tapped)
    {
        // The horse is looked up anew by its id in each round, so the choice works on the current
        // data and ends if the horse has dropped out of the list.
        while (!HasLeft && Items.FirstOrDefault(one => one.HorseId == tapped.HorseId) is { } horse
            && await BreakthroughSelectWindow.Ask(horse) is { } package)
        {
            if (!await Preview(horse, package))
                continue;

            Payment choice = NetworkManager.GetCmd<NwCmdBreakthroughBonusExec>().ExecCmd((int)horse.HorseId, package.Id);
            NetworkError? error = await Purchase.Pay(choice, isUnanswered => Confirm(horse, package, isUnanswered));
            if (error == NetworkError.NoError)
                await Congratulate(horse, package);
            // Null means that no payment result came about, and leads back to the packages.
            // NoError and real errors both end the loop.
            if (error != null)
                break;
        }

        Refresh();
    }

    private static Routine<bool> Preview(NwDataUserHorse horse, MasterBreakthroughBonusData package)
    {
        // The package is set on a clone, so the player's own horse keeps its state while it is
        // only a preview.
        NwDataUserHorse preview = horse.Clone();
        preview.Breakthrough = package;
        bool isAboutDistance = package.BonusType is BreakthroughBonusParamType.MinDistance or BreakthroughBonusParamType.MaxDistance;
        return HorseSelectWindow.Ask(preview, showsAptitudes: isAboutDistance);
    }

    private static async Routine<bool> Confirm(NwDataUserHorse horse, MasterBreakthroughBonusData package, bool isUnanswered)
    {
        const string window = "BreakthroughConfirmWindow";
        string question = isUnanswered ? TextManager.GetText("farm/breakthrough/unanswered") : Detail(window, horse, package);
        return await CommonWindow.Ask(window, question) == Yes;
    }

    private static async Routine Congratulate(NwDataUserHorse horse, MasterBreakthroughBonusData package)
    {
        SoundManager.PlayJingle(SeType.JingleHorseLevelUp);
        var card = new Reward(PresentItemType.HorseCard, horse.Master.HorseCardId, 1);
        await RewardWindow.Ask("BreakthroughDone", card, Detail("BreakthroughDone", horse, package), note: "");
    }

    /// <summary>
    /// The dialog's name is also the path of its text, which gets the horse's name first and the
    /// package second.
    /// </summary>
    private static string Detail(string window, NwDataUserHorse horse, MasterBreakthroughBonusData package) =>
        TextManager.Format($"{window}/detail", TextType.CommonWindow, horse.Master.Name, BreakthroughSelectWindow.Describe(package));
}

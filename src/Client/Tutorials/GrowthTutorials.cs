/*
 * Scripts three guided lessons that lead the player through the real farm screens. An entry method
 * hands Begin a lesson routine and the horses or leis that it needs. The routine then alternates
 * between waiting for a screen or window and pointing at, circling or explaining something on it.
 * These steps must keep the order in which the screens appear, because controls are looked up in
 * the screen that has just been awaited. Message numbers count from 1 within each lesson.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using static Rosette.Client.Tutorials.TutorialScript;

namespace Rosette.Client.Tutorials;

/// <summary>The lessons on the farm: training, evolution and reincarnation.</summary>
public static class GrowthTutorials
{
    // Cards that no player starts with: what these learn, nobody looks for in a horse of the same name.
    private const int Pupil = 12;
    /// <summary>
    /// Picked as the training material for Pupil.
    /// </summary>
    private const int Teacher = 13;

    // The first horse that evolves, the Lei that it needs, and one with several paths.
    private const int Grower = 126;
    private const int GrowersLei = 40;
    private const int Branching = 413;

    /// <summary>One of these is reborn, and takes the others along.</summary>
    private static readonly int[] Companions = [1847, 1238, 1848, 1851, 1949, 1557];

    /// <summary>Teaches training at the first visit, and when the help has asked for it.</summary>
    public static void OfferEnhance()
    {
        // The check is false as long as the help holds a phase, even for a player who has learned
        // training, so the lesson can be seen again.
        if (!TutorialManager.CheckTutorialEnhance())
            Begin(TutorialEndType.Enhance, TeachEnhance, [Horse(Pupil), Horse(Teacher)]);
    }

    /// <summary>Teaches evolution when the help has asked for it.</summary>
    public static void OfferEvolution()
    {
        if (!TutorialManager.CheckTutorialEvolution())
            Begin(TutorialEndType.Evolution, TeachEvolution, [Grown(Grower)], Lei(GrowersLei));
    }

    /// <summary>Opens the farm's reincarnations and teaches them.</summary>
    public static void StartReincarnation()
    {
        // The lesson begins before the farm is opened, and its first step waits for the list of
        // reincarnations.
        Begin(TutorialEndType.Reincarnation, TeachReincarnation, Companions.Select(Horse));
        MainMenuLogic.TouchFarm(FarmPhase.Evolution);
    }

    private static async Routine TeachEnhance(TutorialScript script)
    {
        EnhanceMain horses = await Screen<EnhanceMain>();
        await script.PointAt(CardOf(Pupil, horses), message: 1);
        // The window must be open before the next line searches for it; the search would otherwise
        // find nothing to point at.
        await Routine.Until(static () => SubMenu.IsOpen);
        await script.PointAt(App.Current.Root.Find<HorseSelectWindow>()!.MainButton, message: 2);

        EnhanceConfirm confirm = await Screen<EnhanceConfirm>();
        await script.PointAt(confirm.AddButton, message: 3);

        EnhanceMaterialSelect materials = await Screen<EnhanceMaterialSelect>();
        await script.PointAt(CardOf(Teacher, materials), message: 4);
        await script.PointAt(materials.Find<SelectPanel>()!.SelectBtn, message: 5);

        // Only the return to the confirmation matters here; the buttons are still taken from the
        // screen found earlier.
        await Screen<EnhanceConfirm>();
        await script.PointAt(confirm.ActionButton, message: 6);

        EnhanceExp result = await Screen<EnhanceExp>();
        // The words wait until the result has been presented, not just until its screen is there.
        await Routine.Until(() => result.IsPresented);
        await script.Say(7, 8);
        // The slides are a farm screen of their own, and the lesson isn't over until the last of
        // them has been read.
        MainMenuLogic.TouchFarm(FarmPhase.Tutorial);
        await (await Screen<FarmTutorial>()).ShowSlides();
    }

    private static async Routine TeachEvolution(TutorialScript script)
    {
        EvolutionOldBaseSelect list = await Screen<EvolutionOldBaseSelect>();
        await script.Say(1);
        await script.PointAt(list.Find<RouteBoard>()!, message: 2);

        EvolutionConfirm confirm = await Screen<EvolutionConfirm>();
        await script.Say(3, 4);
        await script.Circle(CardOf(Grower, confirm));
        await script.Say(5);
        await script.Circle(confirm.Find<MaterialRow>()!);
        await script.Say(6);
        await script.Circle(confirm.Price);
        await script.Say(7);
        // The script enables the button itself, whatever state the screen has left it in, since
        // the next step points at it.
        confirm.ActionButton.Enabled = true;
        await script.PointAt(confirm.ActionButton, message: 8);

        await Routine.Until(static () => SubMenu.IsOpen);
        // The lesson goes on only when this window has closed.
        await script.Allow(until: static () => !SubMenu.IsOpen);
        await script.Say(9, 10);

        // The second part needs a horse with several paths. It is lent before ShowList, so that
        // the list shown next can include it.
        UserDataManager.Lend([Grown(Branching)], []);
        list.Above<EvolutionMain>()!.ShowList();
        await Screen<EvolutionOldBaseSelect>();
        await script.PointAt(list.Find<RouteBoard>()!, message: 11);
        await ShowBranches(script, await Screen<EvolutionChoice>());
        // ShowBranches has used one message per path from 12 on. With three paths these are 12, 13
        // and 14, so a Branching card with another number of paths would need these numbers
        // changed.
        await script.Say(15, 16, 17, 18);
    }

    private static async Routine ShowBranches(TutorialScript script, EvolutionChoice choice)
    {
        const int firstMessage = 12;
        ScrollList boards = choice.Find<ScrollList>()!;
        for (int branch = 0; branch < boards.Count; branch++)
        {
            boards.JumpTo(branch);
            // A row is not there at once after the jump, and the lookup below needs it.
            await Routine.Until(() => boards.Rows.ContainsKey(branch));
            Node row = boards.Rows[branch];
            // A row may be the board itself or a node that holds it.
            await script.PointAt(row as RouteBoard ?? row.Find<RouteBoard>()!, acts: false);
            await script.Say(firstMessage + branch);
            // Rows count from 0 but paths from 1, so row 0 shows path 1. The detail runs without
            // being awaited, so that the next line can allow input until it completes.
            Routine detail = script.Run(MenuHorseDetail.Show(GrowthRoute.Ultimate(Grown(Branching), branch + 1).Result));
            await script.Allow(until: () => detail.IsCompleted);
        }
    }

    private static async Routine TeachReincarnation(TutorialScript script)
    {
        ReincarnationOldBaseSelect list = await Screen<ReincarnationOldBaseSelect>();
        // Takes the first horse whose first reincarnation exists and whose material suffices.
        // First throws if there is none, so Companions must hold a card to be reborn together with
        // all that it consumes.
        GrowthRoute route = UserDataManager.GetHorseList()
            .Where(static horse => horse.Master.Reincarnations[0].Exists)
            .Select(static horse => GrowthRoute.Reincarnation(horse, 1))
            .First(static way => !way.IsShortOfMaterial);
        await script.Say(1);
        // Compares the horse's own id, not its card, since the player may own another horse of the
        // same card.
        await script.PointAt(
            list.Find<RouteBoard>(board => board.Find<HorseCardSprite>()!.Horse.HorseId == route.Horse.HorseId)!, message: 2);

        ReincarnationConfirm confirm = await Screen<ReincarnationConfirm>();
        await script.Say(3, 4);
        await script.Circle(confirm.Find<MaterialRow>()!);
        await script.Say(5);
        await script.Circle(CardOf(route.Result.Master.HorseCardId, confirm));
        await script.Say(6);
        confirm.ActionButton.Enabled = true;
        await script.PointAt(confirm.ActionButton, message: 7);

        // An open window isn't enough: input must be unlocked too, or the touch awaited next could
        // not be the player's answer to what is shown.
        await Routine.Until(static () => SubMenu.IsOpen && !App.Current.InputLock.Locked);
        await ScreenTouchReactionObject.NextRelease();
        await script.Say(8, 9);
        // Not awaited, so the curtain drops while the last message is read.
        _ = script.Run(script.DropCurtain());
        await script.Say(10);
    }

    /// <summary>
    /// Skips sprites that are suspended in the tree. The screen must already show the card, as the
    /// result is used without a null check.
    /// </summary>
    private static HorseCardSprite CardOf(int card, MenuBase screen) =>
        screen.Find<HorseCardSprite>(sprite => sprite.Horse.Master.HorseCardId == card && !sprite.SuspendedInTree)!;

    // Only the server knows which cards are copies of each other. Without a group of its own, each lent horse would be a copy of all.
    private static NwDataUserHorse Horse(int card) =>
        new(MasterDataManager.Instance.GetHorseData(card), 1) { HorseId = card, HorseRarityGroupId = card };

    /// <summary>
    /// Lends the horse at its card's highest level, where Horse lends it at level 1. The card
    /// number doubles as the horse's id, so a lesson can lend each card only once.
    /// </summary>
    private static NwDataUserHorse Grown(int card)
    {
        MasterHorseData master = MasterDataManager.Instance.GetHorseData(card);
        return new(master, master.MaxLevel) { HorseId = card };
    }

    private static NwDataUserLei Lei(int kind) => new() { Id = kind, Master = MasterDataManager.Instance.GetLeiData(kind) };
}

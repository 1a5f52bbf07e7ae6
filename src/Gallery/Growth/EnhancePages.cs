/*
 * Makes the pages on enhancing a horse with other horses, power-ups and harness. Most go through
 * Confirm, which opens the main screen for a suitable horse, fills the material slots and then
 * calls the page's own step on the confirm screen. The two cautions use that step to run a
 * warning. The result pages skip all this and give their screen a horse before and after learning.
 */
using Rosette.Client.Growth;

namespace Rosette.Gallery;

public static class EnhancePages
{
    [Gallery("Growth/Enhance/Empty slots", IsShort = true, Frames = [120])]
    public static Node Empty() => Confirm(static confirm => confirm.Materials.Clear());

    [Gallery("Growth/Enhance/Preview", Frames = [120])]
    public static Node Preview() => Confirm(static _ => { });

    [Gallery("Growth/Enhance/Horses", Frames = [180])]
    public static Node Horses() => Confirm(static confirm => confirm.OpenTab(EnhanceSelectType.NormalHorse));

    [Gallery("Growth/Enhance/Power-ups", Frames = [180])]
    public static Node Powerups() => Confirm(static confirm => confirm.OpenTab(EnhanceSelectType.PowerupHorse));

    [Gallery("Growth/Enhance/Harness", Frames = [180])]
    public static Node Harness() => Confirm(static confirm => confirm.OpenTab(EnhanceSelectType.Harness));

    [Gallery("Growth/Enhance/Caution, same kind", Frames = [150])]
    public static Node SameKind() => Confirm(static confirm => Warn(confirm, Kinds[0].Last()));

    [Gallery("Growth/Enhance/Caution, no place", Frames = [150])]
    public static Node NoPlace() => Confirm(static confirm => Warn(confirm, Kinds[^1].Last()));

    [Gallery("Growth/Enhance/Result", Frames = [230])]
    public static Node Result() => Samples.Veteran.Opens(static () =>
    {
        NwDataUserHorse before = Samples.Horse(HorseRank.SS);
        // The clone learns, so that before keeps its old state and the screen has two states to
        // compare.
        NwDataUserHorse after = before.Clone();
        after.Learn(45_000);
        var screen = new EnhanceExp();
        screen.SetData(before, new(0, IsGreat: true, IsSuperGreat: false, after, 0, 0), exp: 45_000);
        return screen;
    });

    [Gallery("Growth/Enhance/Result on a short screen", Frames = [230], IsShort = true)]
    public static Node ShortResult() => Result();

    /// <summary>
    /// Built anew on each read. GroupBy keeps the order in which the kinds first occur in the
    /// table, so the first and last kind stay the same between reads.
    /// </summary>
    private static IGrouping<HarnessType, MasterHarnessData>[] Kinds => [.. Samples.Season.Tables.Harnesses.GroupBy(piece => piece.Type)];

    private static void Warn(EnhanceConfirm confirm, MasterHarnessData piece)
    {
        NwDataUserHorse horse = Samples.Horse(HorseRank.SS);
        // The horse wears the first piece of as many kinds as its rarity: kinds 0 to 4 for a
        // rarity of 5. A piece of Kinds[0] thus meets its own kind, while one of Kinds[^1] finds
        // none as long as there are more kinds than the rarity.
        horse.Harness = Kinds.Take(horse.Master.Rarity).Select(static kind => kind.First());
        confirm.Run(EnhanceHarnessCautionWindow.AskOutfit(horse, [piece]));
    }

    /// <summary>A horse with a copy of itself, two stacks and a piece of harness in its slots.</summary>
    private static Scene Confirm(Action<EnhanceConfirm> then) => Script.Opens<EnhanceMain>(Samples.Veteran, async main =>
    {
        List<NwDataUserHorse> horses = UserDataManager.GetHorseListWithoutPowerup();
        // The horse must still be able to grow and have a twin with the same master data, because
        // the twin goes into a slot below. First throws if the player has no such horse.
        NwDataUserHorse horse = horses.First(one => one is { Level: > 9, Master.Rarity: > 3 } && !one.IsMaxLevel() && CopyOf(one) != null);
        await main.OpenFor(horse);

        EnhanceConfirm confirm = main.Find<EnhanceConfirm>()!;
        confirm.Materials.Toggle(CopyOf(horse)!);
        confirm.Materials.Set(UserDataManager.GetHorseListPowerup()[0]!, 3);
        confirm.Materials.Toggle(UserDataManager.GetHorseList().First(static one => one.Master.MainType == HorseType.Plus));
        confirm.Materials.Toggle(Kinds[0].First());
        // The page's step comes after the slots are filled, so that Empty can clear them, and
        // before UpdateText, so that the texts match what the step has left.
        then(confirm);
        confirm.UpdateText();

        NwDataUserHorse? CopyOf(NwDataUserHorse one) => horses.Find(other => other != one && other.Master == one.Master);
    });
}

namespace Rosette.Shared;

/// <summary>A piece of harness must go, because of a new one.</summary>
public sealed record HarnessCautionReason(HarnessCautionReason.Reason Why, MasterHarnessData BeforeHarness, MasterHarnessData AfterHarness)
{
    public enum Reason
    {
        /// <summary>A horse wears only one of a kind.</summary>
        ExistsSameHarnessType,

        /// <summary>It has a place for each star. Who asks the player may offer another piece than the oldest.</summary>
        NoBlankSlot,
    }
}

/// <summary>What happens to the harness of a horse that gets more of it.</summary>
public static class HarnessEnhanceUsecase
{
    public static bool ExistsSameIDHarness(this NwDataUserHorse horse, MasterHarnessData harness) =>
        horse.Harness.Any(worn => worn.Id == harness.Id);

    public static int GetBlankSlotCount(this NwDataUserHorse horse) => horse.Master.Rarity - horse.Harness.Count();

    /// <summary>Names the pieces that must go, first those of the same kind as a new one.</summary>
    public static List<HarnessCautionReason> FindCautionReason(NwDataUserHorse horse, IReadOnlyList<MasterHarnessData> materials)
    {
        List<MasterHarnessData> worn = [.. horse.Harness];
        List<HarnessCautionReason> reasons = [];

        foreach (MasterHarnessData material in materials)
        {
            if (worn.Find(harness => harness.Type == material.Type) is { } same)
                Drop(same, material, HarnessCautionReason.Reason.ExistsSameHarnessType);
        }

        int overflow = worn.Count + materials.Count - horse.Master.Rarity;
        foreach (MasterHarnessData material in materials.Except(reasons.Select(reason => reason.AfterHarness)).Take(overflow).ToList())
            Drop(worn[0], material, HarnessCautionReason.Reason.NoBlankSlot);

        return reasons;

        void Drop(MasterHarnessData before, MasterHarnessData after, HarnessCautionReason.Reason why)
        {
            reasons.Add(new(why, before, after));
            worn.Remove(before);
        }
    }

    /// <summary>What the horse wears afterwards if nobody is asked: pieces of the same kinds go, and then the oldest.</summary>
    public static List<MasterHarnessData> EnhanceHarness(NwDataUserHorse horse, IReadOnlyList<MasterHarnessData> materials) =>
        EnhanceHarness(horse, materials, FindCautionReason(horse, materials).Select(reason => reason.BeforeHarness));

    /// <summary>What the horse wears afterwards, the oldest piece first.</summary>
    public static List<MasterHarnessData> EnhanceHarness(
        NwDataUserHorse horse, IEnumerable<MasterHarnessData> materials, IEnumerable<MasterHarnessData> dropped)
    {
        List<MasterHarnessData> worn = [.. horse.Harness];
        foreach (MasterHarnessData harness in dropped)
            worn.Remove(harness);
        return [.. worn, .. materials];
    }
}

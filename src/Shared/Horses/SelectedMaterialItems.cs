namespace Rosette.Shared;

/// <summary>The five slots of an enhancement. Each holds a horse, some horses of one stack, or a piece of harness.</summary>
public sealed class SelectedMaterialItems() : Selection<object>(Slots, IdOf)
{
    public const int Slots = 5;

    public IReadOnlyList<(NwDataUserHorse Horse, int Count)> Horses =>
        [.. Picks.Where(static pick => pick.Thing is NwDataUserHorse).Select(static pick => ((NwDataUserHorse)pick.Thing, pick.Count))];

    public IReadOnlyList<MasterHarnessData> Harnesses => [.. Things.OfType<MasterHarnessData>()];

    /// <summary>Whether a further piece may be picked for a horse: one it doesn't wear, of a new kind, and one for each star.</summary>
    public bool CanAdd(MasterHarnessData piece, NwDataUserHorse horse) =>
        !IsFull
        && !horse.ExistsSameIDHarness(piece)
        && Harnesses.Count < horse.Master.Rarity
        && Harnesses.All(picked => picked.Type != piece.Type);

    private static long IdOf(object material) => material is MasterHarnessData piece ? -piece.Id : ((NwDataUserHorse)material).HorseId;
}

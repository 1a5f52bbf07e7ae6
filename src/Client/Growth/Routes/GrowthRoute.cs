using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

public enum GrowthKind { Normal, Ultimate, Reincarnation }

/// <summary>One material of a route.</summary>
/// <param name="KindId">The kind of Lei, or the card of the horse.</param>
/// <param name="OwnedId">The player's Lei or horse that fills the place; null while it is missing.</param>
public sealed record GrowthMaterial(int KindId, long? OwnedId)
{
    /// <summary>Why the player's horses of this card can't fill the place.</summary>
    public IReadOnlyList<CardLabelType> Labels { get; init; } = [];
}

/// <summary>A horse and one of its routes: what it becomes, what that takes, and what is missing just now.</summary>
public sealed class GrowthRoute
{
    private readonly GrowthMaterial[] materials;

    private GrowthRoute(NwDataUserHorse horse, GrowthKind kind, int number)
    {
        Horse = horse;
        BaseCard = horse.Master;
        Kind = kind;
        Number = number;
        MasterTables tables = MasterDataManager.Instance;
        HorseRoute way = IsReincarnation ? horse.Master.Reincarnations[number - 1] : horse.Master.EvolutionOf(number);
        Result = IsReincarnation ? horse.Reincarnated(way, tables) : horse.Evolved(number, tables);
        Result.IsNew = Result.IsFavorite = false;
        Result.HorseId = -1;
        Price = IsReincarnation ? way.Money : horse.GetEvolutionCoin();
        materials = IsReincarnation
            ? [.. way.MaterialIds.Zip(horse.GetReincarnationMaterials(number), Friend)]
            : [.. way.MaterialIds.Select((lei, slot) => Lei(lei, taken: way.MaterialIds.Take(slot).Count(other => other == lei)))];
    }

    public NwDataUserHorse Horse { get; }

    /// <summary>The card from which the route starts. The horse itself changes as soon as the server has answered.</summary>
    public MasterHorseData BaseCard { get; }

    public GrowthKind Kind { get; }

    /// <summary>1 to 3 among the routes of its kind, or <see cref="HorseEvolution.Normal"/>.</summary>
    public int Number { get; }

    /// <summary>A preview of what the horse becomes. Nobody owns it.</summary>
    public NwDataUserHorse Result { get; }

    public int Price { get; }

    public IReadOnlyList<GrowthMaterial> Materials => materials;

    /// <summary>The Leis or horses that will be spent, in the order of their places.</summary>
    public long[] MaterialIds => [.. materials.Select(static material => material.OwnedId).OfType<long>()];

    public bool IsReincarnation => Kind == GrowthKind.Reincarnation;

    public bool IsShortOfMaterial => materials.Any(static material => material.OwnedId == null);

    public bool IsShortOfLevel => !IsReincarnation && !Horse.IsMaxLevel();

    public bool IsShortOfMoney => !TutorialManager.IsExecutingTutorialType() && UserDataManager.GetMoney() < Price;

    /// <summary>A reload of the account has shown that the horse has left or has grown already, as after a lost reply.</summary>
    public bool IsOutdated => UserDataManager.GetHorse(Horse.HorseId)?.Master.HorseCardId != BaseCard.HorseCardId;

    /// <summary>The labels for what is missing, the money aside.</summary>
    public CardLabelType[] Lacks => LabelsFor(IsShortOfMaterial, IsShortOfLevel);

    /// <summary>
    /// The same route as the account allows it now, unless it is outdated. The friends that the player has picked stay, if all are
    /// still there.
    /// </summary>
    public GrowthRoute Renewed()
    {
        if (IsOutdated)
            return this;

        var now = new GrowthRoute(UserDataManager.GetHorse(Horse.HorseId)!, Kind, Number);
        if (IsReincarnation && MaterialIds.All(static id => UserDataManager.GetHorse(id) != null))
            materials.CopyTo(now.materials, 0);
        return now;
    }

    public static GrowthRoute Normal(NwDataUserHorse horse) => new(horse, GrowthKind.Normal, HorseEvolution.Normal);

    public static GrowthRoute Ultimate(NwDataUserHorse horse, int branch) => new(horse, GrowthKind.Ultimate, branch);

    public static GrowthRoute Reincarnation(NwDataUserHorse horse, int number) => new(horse, GrowthKind.Reincarnation, number);

    /// <summary>All routes of a horse: the reincarnations, and then the ultimate evolutions or the normal one.</summary>
    public static IEnumerable<GrowthRoute> AllOf(NwDataUserHorse horse) =>
    [
        .. Numbers(horse.Master.Reincarnations).Select(number => Reincarnation(horse, number)),
        .. horse.Master.HasBranches() ? Numbers(horse.Master.Evolutions).Select(branch => Ultimate(horse, branch))
            : MasterDataManager.Instance.IsAbleToNormalEvolution(horse.Master) ? [Normal(horse)]
            : [],
    ];

    /// <summary>The numbers of those routes that lead somewhere.</summary>
    public static IEnumerable<int> Numbers(HorseRoute[] routes) =>
        Enumerable.Range(1, routes.Length).Where(number => routes[number - 1].Exists);

    public static CardLabelType[] LabelsFor(bool shortOfMaterial, bool shortOfLevel) => (shortOfMaterial, shortOfLevel) switch
    {
        (true, true) => [CardLabelType.ShortItem, CardLabelType.ShortLevel],
        (true, false) => [CardLabelType.ShortItem],
        (false, true) => [CardLabelType.ShortLevel],
        _ => [],
    };

    /// <summary>Puts another horse into a place of a reincarnation; null empties it.</summary>
    public void Pick(int slot, NwDataUserHorse? friend) => materials[slot] = new(materials[slot].KindId, friend?.HorseId);

    private static GrowthMaterial Lei(int kind, int taken) =>
        new(kind, UserDataManager.GetUserLeiIds(kind) is var owned && taken < owned.Count ? owned[taken] : null);

    private GrowthMaterial Friend(int card, NwDataUserHorse? best)
    {
        if (best is null or { IsFavorite: false, IsOrganized: false })
            return new(card, best?.HorseId);

        List<NwDataUserHorse> owned = UserDataManager.GetDataFromCardId(card, Horse.HorseId);
        List<CardLabelType> labels = [];
        if (owned.Exists(static horse => horse.IsFavorite))
            labels.Add(CardLabelType.Favorite);
        if (owned.Exists(static horse => horse.IsOrganized))
            labels.Add(CardLabelType.Used);
        return new(card, null) { Labels = labels };
    }
}

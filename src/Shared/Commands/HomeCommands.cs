namespace Rosette.Shared;

/// <summary>Takes one present, or with <see cref="All"/> those of some kinds.</summary>
/// <param name="ItemTypeId">Without a list, every kind.</param>
public sealed record PresentReceiveRequest(long PresentId, PresentItemType[]? ItemTypeId = null)
{
    public const long All = -1;

    /// <summary>In this request they are a kind of their own, and no horse cards.</summary>
    public const PresentItemType PowerupHorses = (PresentItemType)98;

    /// <summary>The kind under which a present is taken. No kind is asked for coins, so they come with the horse shoes.</summary>
    public static PresentItemType KindOf(Reward gift, MasterTables tables) => gift.Type switch
    {
        PresentItemType.HorseCard when tables.GetHorseData(gift.Id).IsPowerupHorse => PowerupHorses,
        PresentItemType.Money => PresentItemType.GoldHorseShoe,
        _ => gift.Type,
    };
}

/// <summary>The mission commands name the token among their own parameters, so it is sent twice.</summary>
public sealed record MissionListRequest(string AccessToken);

/// <inheritdoc cref="MissionListRequest"/>
public sealed record MissionReceiveRequest(string AccessToken, string MissionId);

public sealed record UserNameEditRequest(string Name);

public sealed record NwDataUserNameEdit(string Name);

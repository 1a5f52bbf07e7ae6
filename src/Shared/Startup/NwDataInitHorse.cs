using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A team to begin with: the leader, four friends and the colours that their jockeys wear.</summary>
public sealed class NwDataInitHorse
{
    public int DeckType { get; set; }
    public int LeaderHorseCardId { get; set; }
    [JsonPropertyName("sub_horse_card_id_1")] public int SubHorseCardId1 { get; set; }
    [JsonPropertyName("sub_horse_card_id_2")] public int SubHorseCardId2 { get; set; }
    [JsonPropertyName("sub_horse_card_id_3")] public int SubHorseCardId3 { get; set; }
    [JsonPropertyName("sub_horse_card_id_4")] public int SubHorseCardId4 { get; set; }
    public string SetName { get; set; } = "";
    public int JockeyBody { get; set; }
    public int JockeyBodyColorMain { get; set; }
    public int JockeyBodyColorSub { get; set; }
    public int JockeySleeve { get; set; }
    public int JockeySleeveColorMain { get; set; }
    public int JockeySleeveColorSub { get; set; }

    /// <summary>The cards of the team, the leader first.</summary>
    [JsonIgnore]
    public int[] HorseCardIds => [LeaderHorseCardId, SubHorseCardId1, SubHorseCardId2, SubHorseCardId3, SubHorseCardId4];
}

/// <summary>Who helps in a tutorial race, and what it leaves behind.</summary>
public sealed class NwDataTutorialInfo
{
    public int RaceNo { get; set; }
    [JsonPropertyName("helper_horse_card_id_1")] public int HelperHorseCardId1 { get; set; }
    [JsonPropertyName("helper_user_name_1")] public string HelperUserName1 { get; set; } = "";
    [JsonPropertyName("helper_horse_card_id_2")] public int HelperHorseCardId2 { get; set; }
    [JsonPropertyName("helper_user_name_2")] public string HelperUserName2 { get; set; } = "";
    [JsonPropertyName("helper_horse_card_id_3")] public int HelperHorseCardId3 { get; set; }
    [JsonPropertyName("helper_user_name_3")] public string HelperUserName3 { get; set; } = "";
    [JsonPropertyName("drop_horse_card_id_1")] public int DropHorseCardId1 { get; set; }
    [JsonPropertyName("drop_horse_card_id_2")] public int DropHorseCardId2 { get; set; }

    [JsonIgnore]
    public (string Name, int HorseCardId)[] Helpers =>
        [(HelperUserName1, HelperHorseCardId1), (HelperUserName2, HelperHorseCardId2), (HelperUserName3, HelperHorseCardId3)];

    [JsonIgnore]
    public int[] Drops => [DropHorseCardId1, DropHorseCardId2];
}

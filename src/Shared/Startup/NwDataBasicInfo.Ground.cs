/*
 * Adds the going's percentages to the basic info as plain integers that the JSON serializer fills
 * and writes along with the other part of the class. No method of either part reads them, so
 * changing a value here alters the reply and not a result. One that is missing from the JSON stays
 * 0.
 */
using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// What the going changes in percent, as the server would set it. The formulas of the game have these numbers built
/// in; the fields are there because they are part of the reply.
/// </summary>
public sealed partial class NwDataBasicInfo
{
    /// <summary>
    /// The explicit name keeps the number apart as a word of its own, distance_100_minus. The two
    /// properties below carry no such attribute and get their names from the serializer's settings.
    /// </summary>
    [JsonPropertyName("distance_100_minus")] public int Distance100Minus { get; set; }
    public int BestDistancePlus { get; set; }
    public int CourseAptMinus { get; set; }

    /// <summary>
    /// Two indices, the first from 1 to 4 and the second from 1 to 3, each with a plus and a minus,
    /// make 24 values. The C# names run the indices together, so the attribute has to spell out the
    /// split: Ground32Minus is ground_3_2_minus. A wrong digit there would fill another property or
    /// none, without an error at compile time.
    /// </summary>
    [JsonPropertyName("ground_1_1_plus")] public int Ground11Plus { get; set; }
    [JsonPropertyName("ground_1_1_minus")] public int Ground11Minus { get; set; }
    [JsonPropertyName("ground_1_2_plus")] public int Ground12Plus { get; set; }
    [JsonPropertyName("ground_1_2_minus")] public int Ground12Minus { get; set; }
    [JsonPropertyName("ground_1_3_plus")] public int Ground13Plus { get; set; }
    [JsonPropertyName("ground_1_3_minus")] public int Ground13Minus { get; set; }
    [JsonPropertyName("ground_2_1_plus")] public int Ground21Plus { get; set; }
    [JsonPropertyName("ground_2_1_minus")] public int Ground21Minus { get; set; }
    [JsonPropertyName("ground_2_2_plus")] public int Ground22Plus { get; set; }
    [JsonPropertyName("ground_2_2_minus")] public int Ground22Minus { get; set; }
    [JsonPropertyName("ground_2_3_plus")] public int Ground23Plus { get; set; }
    [JsonPropertyName("ground_2_3_minus")] public int Ground23Minus { get; set; }
    [JsonPropertyName("ground_3_1_plus")] public int Ground31Plus { get; set; }
    [JsonPropertyName("ground_3_1_minus")] public int Ground31Minus { get; set; }
    [JsonPropertyName("ground_3_2_plus")] public int Ground32Plus { get; set; }
    [JsonPropertyName("ground_3_2_minus")] public int Ground32Minus { get; set; }
    [JsonPropertyName("ground_3_3_plus")] public int Ground33Plus { get; set; }
    [JsonPropertyName("ground_3_3_minus")] public int Ground33Minus { get; set; }
    [JsonPropertyName("ground_4_1_plus")] public int Ground41Plus { get; set; }
    [JsonPropertyName("ground_4_1_minus")] public int Ground41Minus { get; set; }
    [JsonPropertyName("ground_4_2_plus")] public int Ground42Plus { get; set; }
    [JsonPropertyName("ground_4_2_minus")] public int Ground42Minus { get; set; }
    [JsonPropertyName("ground_4_3_plus")] public int Ground43Plus { get; set; }
    [JsonPropertyName("ground_4_3_minus")] public int Ground43Minus { get; set; }
}

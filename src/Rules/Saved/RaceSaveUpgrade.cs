using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rosette.Rules;

/// <summary>Brings the JSON of a <see cref="RaceSaveData"/> that an older version has stored into the current format.</summary>
public static class RaceSaveUpgrade
{
    private static readonly string[] DroppedIn2 =
    [
        "fast_attacked", "time_limit", "horse_params", "passive_skills", "change_horse_position_index", "leader_skill_parameters",
        "leader_skill_variable", "is_abort_turn_end",
    ];

    /// <exception cref="JsonException">The text is no record at all.</exception>
    public static string ToCurrent(string json)
    {
        JsonObject record = JsonNode.Parse(json) as JsonObject ?? throw new JsonException("A stored race must be an object.");
        if (record.ContainsKey("version"))
            return json;

        // Version 1 lacks too much to go on from. Its race starts again at the gate; a result that is owed stays whole.
        foreach (string member in DroppedIn2)
            record.Remove(member);
        record["is_init"] = true;

        return record.ToJsonString();
    }
}

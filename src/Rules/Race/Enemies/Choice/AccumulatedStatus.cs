using System.Text.Json;

namespace Rosette.Rules;

/// <summary>What a rival has noted since it last chose an action. Its rules ask about that.</summary>
internal sealed class AccumulatedStatus
{
    private static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectNullableAnnotations = true,
    };

    /// <summary>An absorbed hit counts with what it healed.</summary>
    public int TotalDamage { get; set; }
    public int UsingNaviCount { get; set; }
    public List<int> UsingPlayerSkillPatternIDs { get; init; } = [];

    /// <summary>The patterns of its own skill.</summary>
    public List<int> UsingEnemySkillPatternIDs { get; init; } = [];
    public List<HorseElement> DamagedElements { get; init; } = [];

    /// <summary>The elements that have hit it in the attack that is under way.</summary>
    public List<HorseElement> ElementsInOneAttack { get; init; } = [];

    /// <summary>How many elements hit it, for each finished attack.</summary>
    public List<int> ElementCountsInOneAttack { get; init; } = [];
    public List<int> ComboCounts { get; init; } = [];

    /// <summary>What was saved; nothing when the text can't be read.</summary>
    public static AccumulatedStatus LoadFromString(string saved)
    {
        try
        {
            return JsonSerializer.Deserialize<AccumulatedStatus>(saved, Json) ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }

    public string SaveToString() => JsonSerializer.Serialize(this, Json);

    public void ReceiveDamage(int damage, HorseElement element)
    {
        TotalDamage = TotalDamage.AddClampMax(damage);
        if (!DamagedElements.Contains(element))
            DamagedElements.Add(element);
        if (!ElementsInOneAttack.Contains(element))
            ElementsInOneAttack.Add(element);
    }

    public void OnFinishPlayerAttack()
    {
        ElementCountsInOneAttack.Add(ElementsInOneAttack.Count);
        ElementsInOneAttack.Clear();
    }
}

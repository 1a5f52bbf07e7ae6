namespace Rosette.Client;

/// <summary>Marks reasons for a refusal that read the same for all their commands: their texts stand under the enum's name.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class SharedErrorTextsAttribute : Attribute
{
    public static string Key(Type command, Type reasons, string reason) =>
        $"{(reasons.IsDefined(typeof(SharedErrorTextsAttribute), inherit: false) ? reasons : command).Name}/{reason}";
}

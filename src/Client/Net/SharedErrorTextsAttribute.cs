namespace Rosette.Client;

/// <summary>Marks reasons for a refusal that read the same for all their commands: their texts stand under the enum's name.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class SharedErrorTextsAttribute : Attribute
{
    /// <summary>The path of a reason's text. A command that borrows the nested reasons of another also borrows their texts.</summary>
    public static string Key(Type command, Type reasons, string reason)
    {
        Type owner = reasons.IsDefined(typeof(SharedErrorTextsAttribute), inherit: false) ? reasons : reasons.DeclaringType ?? command;
        return $"{owner.Name}/{reason}";
    }
}

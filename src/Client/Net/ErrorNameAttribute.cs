using System.Reflection;
using System.Text.Json;

namespace Rosette.Client;

/// <summary>The server's name of an error, where it isn't the enum member's name in camel case.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class ErrorNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The enum member with this error name, which is case-sensitive.</summary>
    public static T? Find<T>(string error)
        where T : struct, Enum
    {
        foreach (FieldInfo kind in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            string[] names = [.. kind.GetCustomAttributes<ErrorNameAttribute>().Select(mark => mark.Name)];
            if (names.Length == 0)
                names = [JsonNamingPolicy.CamelCase.ConvertName(kind.Name)];
            if (kind.Name != "None" && names.Contains(error))
                return (T)kind.GetValue(null)!;
        }

        return null;
    }
}

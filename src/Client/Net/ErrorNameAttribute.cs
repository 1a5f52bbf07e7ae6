using System.Reflection;
using System.Text.Json;

namespace Rosette.Client;

/// <summary>The server's word for a kind of error, where it isn't simply the kind's own name with a small first letter.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class ErrorNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The kind that the server means. Its words are compared letter for letter.</summary>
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

using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// The form encoding of a command: one parameter for each property of its request record.
/// Numbers are decimal, flags are 1 or 0, lists are joined by commas, and an indexed list such as
/// "team_list[3]" stands for one entry of a dictionary. What is null is left out.
/// </summary>
public static class WireForm
{
    public static IEnumerable<KeyValuePair<string, string>> Write(object request)
    {
        foreach (Field field in Field.Of(request.GetType()))
        {
            object? value = field.Property.GetValue(request);
            if (value is IDictionary entries)
            {
                foreach (DictionaryEntry entry in entries)
                    yield return new($"{field.Name}[{Text(entry.Key)}]", Text(entry.Value!));
            }
            else if (value is not null)
            {
                yield return new(field.Name, Text(value));
            }
        }
    }

    /// <summary>URL-encodes parameters for a query string or a request body.</summary>
    public static string Join(IEnumerable<KeyValuePair<string, string>> parameters) =>
        string.Join('&', parameters.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));

    /// <summary>Builds a request from what was sent. Throws a <see cref="FormatException"/> when it doesn't fit.</summary>
    public static object Read(Type request, IReadOnlyDictionary<string, string> sent)
    {
        ConstructorInfo constructor = request.GetConstructors()[0];
        Field[] fields = Field.Of(request);
        return constructor.Invoke([.. fields.Select(field => field.Read(sent))]);
    }

    private static string Text(object value) => value switch
    {
        string text => text,
        bool flag => flag ? "1" : "0",
        double number => number.ToString("G15"),
        Enum choice => choice.ToString("D"),
        IEnumerable list => string.Join(',', list.Cast<object>().Select(Text)),
        _ => Convert.ToString(value)!,
    };

    private static object Value(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text == "1";
        if (type.IsEnum)
            return Enum.ToObject(type, Value(typeof(int), text));
        if (type.IsArray)
        {
            Type element = type.GetElementType()!;
            string[] parts = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
            var list = Array.CreateInstance(element, parts.Length);
            for (int i = 0; i < parts.Length; i++)
                list.SetValue(Value(element, parts[i]), i);
            return list;
        }

        try
        {
            return Convert.ChangeType(text, type);
        }
        catch (OverflowException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    /// <summary>One parameter: its name on the wire and where it stands in the record.</summary>
    private sealed record Field(string Name, PropertyInfo Property, ParameterInfo Parameter)
    {
        private static readonly ConcurrentDictionary<Type, Field[]> Known = new();

        public static Field[] Of(Type request) => Known.GetOrAdd(request, type =>
        [
            .. type.GetConstructors()[0].GetParameters().Select(parameter =>
            {
                PropertyInfo property = type.GetProperty(parameter.Name!)!;
                string name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name
                    ?? JsonNamingPolicy.SnakeCaseLower.ConvertName(property.Name);
                return new Field(name, property, parameter);
            }),
        ]);

        public object? Read(IReadOnlyDictionary<string, string> sent)
        {
            Type type = Nullable.GetUnderlyingType(Property.PropertyType) ?? Property.PropertyType;
            if (type.IsAssignableTo(typeof(IDictionary)))
                return ReadEntries(type, sent);
            if (sent.TryGetValue(Name, out string? text))
                return Value(type, text);
            return Parameter.HasDefaultValue ? Parameter.DefaultValue : throw new FormatException($"{Name} is missing");
        }

        private IDictionary ReadEntries(Type type, IReadOnlyDictionary<string, string> sent)
        {
            Type[] of = type.GetGenericArguments();
            var entries = (IDictionary)Activator.CreateInstance(type)!;
            foreach ((string name, string text) in sent)
            {
                if (name.StartsWith(Name + "[", StringComparison.Ordinal) && name.EndsWith(']'))
                    entries[Value(of[0], name[(Name.Length + 1)..^1])] = Value(of[1], text);
            }

            return entries;
        }
    }
}

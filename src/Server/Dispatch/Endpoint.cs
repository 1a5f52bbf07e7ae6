using System.Reflection;

namespace Rosette.Server;

/// <summary>One command or page: the method behind it, and how it gets its arguments.</summary>
internal sealed class Endpoint
{
    private readonly MethodInvoker method;
    private readonly Type[] arguments;

    private Endpoint(MethodInfo method)
    {
        this.method = MethodInvoker.Create(method);
        arguments = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
    }

    /// <summary>Finds every command or every page of this server, by its name.</summary>
    public static Dictionary<string, Endpoint> FindAll<T>()
        where T : ApiAttribute =>
        typeof(Endpoint).Assembly.GetTypes()
            .Where(type => type.IsAbstract && type.IsSealed)
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public))
            .Select(method => (method, mark: method.GetCustomAttribute<ApiAttribute>()))
            .Where(found => found.mark?.GetType() == typeof(T))
            .ToDictionary(found => found.mark!.Name, found => new Endpoint(found.method));

    /// <exception cref="FormatException">What was sent doesn't fit.</exception>
    public object Run(IReadOnlyDictionary<string, string> sent, Account? player, World world)
    {
        var values = new object?[arguments.Length];
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = arguments[i] == typeof(Account) ? player
                : arguments[i] == typeof(World) ? world
                : WireForm.Read(arguments[i], sent);
        }

        return method.Invoke(null, values.AsSpan())!;
    }
}

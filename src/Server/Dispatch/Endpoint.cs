using System.Reflection;

namespace Rosette.Server;

/// <summary>One command or page: its handler, and the binding of the handler's arguments.</summary>
internal sealed class Endpoint
{
    private readonly MethodInvoker handler;
    private readonly Type[] parameters;
    private readonly Type? requestType;

    private Endpoint(MethodInfo method, ApiAttribute api)
    {
        Api = api;
        handler = MethodInvoker.Create(method);
        parameters = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
        requestType = parameters.Except([typeof(Account), typeof(Caller), typeof(World)]).SingleOrDefault();
    }

    public ApiAttribute Api { get; }

    public bool TakesAccount => parameters.Contains(typeof(Account));

    /// <summary>Finds every command or every page of this server, by its name.</summary>
    public static Dictionary<string, Endpoint> FindAll<T>()
        where T : ApiAttribute =>
        typeof(Endpoint).Assembly.GetTypes()
            .Where(type => type.IsAbstract && type.IsSealed)
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public))
            .Select(method => (method, api: method.GetCustomAttribute<ApiAttribute>()))
            .Where(found => found.api?.GetType() == typeof(T))
            .ToDictionary(found => found.api!.Name, found => new Endpoint(found.method, found.api!));

    /// <summary>Builds the request record, if the handler takes one. False when a parameter is missing or malformed.</summary>
    public bool TryBind(IReadOnlyDictionary<string, string> sent, out object? request)
    {
        try
        {
            request = requestType == null ? null : WireForm.Read(requestType, sent);
            return true;
        }
        catch (FormatException)
        {
            request = null;
            return false;
        }
    }

    public object? Invoke(object? request, Caller? caller, World world)
    {
        var arguments = new object?[parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
        {
            arguments[i] = parameters[i] == typeof(Account) ? (Api.ReadOnly ? world.Read(caller!.Id) : world.Edit(caller!.Id))
                : parameters[i] == typeof(Caller) ? caller
                : parameters[i] == typeof(World) ? world
                : request;
        }

        return handler.Invoke(null, arguments.AsSpan());
    }
}

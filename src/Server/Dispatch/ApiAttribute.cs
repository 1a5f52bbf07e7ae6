namespace Rosette.Server;

/// <summary>
/// Marks the method that carries out a command. Its arguments say what it needs: its request record, the player
/// who sent it (an <see cref="Account"/>), the <see cref="World"/> around them.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public class ApiAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks the method that writes a page. Anybody may open it, so it gets no <see cref="Account"/>.</summary>
public sealed class PageAttribute(string name) : ApiAttribute(name);

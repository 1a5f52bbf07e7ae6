namespace Rosette.Studio;

/// <summary>
/// Marks a public static method under src/Studio/Interface that returns the sprites of pictures/NAME.json. The atlas is made anew
/// when the method's file changes, or one that it uses. The names of sprites are unique in the whole game.
/// </summary>
/// <param name="sources">Files and folders outside of src/Studio/Interface that the sprites depend on.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtlasAttribute(string name, params string[] sources) : Attribute
{
    public string Name => name;

    public string[] Sources => sources;

    /// <summary>Each page has so few colours that it can be packed in a third of the room.</summary>
    public bool HasFewColors { get; init; }
}

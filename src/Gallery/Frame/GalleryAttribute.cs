namespace Rosette.Gallery;

/// <summary>
/// Marks a static method without parameters that returns something to look at: a <see cref="Node"/>, which is shown in
/// the middle of the screen, or a whole <see cref="Scene"/>.
/// </summary>
/// <param name="name">Area and name: "Collection/Horse card".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GalleryAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The frames, counted from its opening, at which screenshots are taken. Several show a movement.</summary>
    public int[] Frames { get; init; } = [60];

    /// <summary>Whether it is shown on the lower screen, 4 by 3.</summary>
    public bool IsShort { get; init; }
}

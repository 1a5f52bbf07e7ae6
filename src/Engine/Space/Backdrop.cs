namespace Rosette.Engine;

/// <summary>
/// Painted scenery behind all other bodies, at a fraction of their cost: it knows no light, bones or depth. Backdrops cover each other
/// in the order of the tree, their triangles in the order of the mesh. The spread of their corners makes pictures that always face the
/// eye.
/// </summary>
public class Backdrop : Body
{
    /// <summary>Blurs the picture sideways over this share of its width, for what rushes past.</summary>
    public float Smear { get; set; }
}

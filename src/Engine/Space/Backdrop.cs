namespace Rosette.Engine;

/// <summary>
/// Scenery that is drawn before all other bodies, at a fraction of their cost: without lighting, bones or depth test. Backdrops are
/// drawn in the order of the tree, their triangles in the order of the mesh. <see cref="MeshVertex.Spread"/> makes billboards.
/// </summary>
public class Backdrop : Body
{
    /// <summary>Horizontal motion blur, as a share of the texture's width.</summary>
    public float Smear { get; set; }
}

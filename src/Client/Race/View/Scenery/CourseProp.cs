namespace Rosette.Client.Racing;

/// <summary>
/// Something that stands across a straight, among the horses, and stays behind as they run on. In its own places x points along the
/// track and z across it.
/// </summary>
public abstract class CourseProp : Body
{
    /// <summary>Where it stands, counted like <see cref="CourseView.Travelled"/>.</summary>
    public float Along { get; set; }

    public void Follow(CourseView view) => Place = view.InWorld(Along - view.Travelled, view.Track.Lane);

    /// <summary>Adds an upright picture that can be read from before it or, if it looks back, from behind.</summary>
    /// <param name="part">Left, top, right and bottom of the picture, from 0 to 1.</param>
    protected static void AddSign(Mesh mesh, Vector3 middle, Vector2 size, Vector4 part, bool looksBack = false)
    {
        Vector3 right = new(0, 0, (looksBack ? 1 : -1) * size.X / 2), up = new(0, size.Y / 2, 0);
        mesh.AddQuad(middle - right - up, middle + right - up, middle + right + up, middle - right + up, Color.White);
        for (int i = mesh.Vertices.Count - 4; i < mesh.Vertices.Count; i++)
        {
            MeshVertex vertex = mesh.Vertices[i];
            mesh.Vertices[i] = vertex with { Picture = Vector2.Lerp(new(part.X, part.Y), new(part.Z, part.W), vertex.Picture) };
        }
    }

    protected static void AddPost(Mesh mesh, float x, float z, float from, float to, float width, Color color) =>
        mesh.AddBox(new(x - width / 2, from, z - width / 2), new(x + width / 2, to, z + width / 2), color);
}

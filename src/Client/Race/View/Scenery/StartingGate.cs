namespace Rosette.Client.Racing;

/// <summary>The starting gate: a stall for each horse, and a pair of doors before each stall.</summary>
public sealed class StartingGate : CourseProp
{
    private const float StallWidth = 1.12f, Front = 1.2f, Back = -1.35f, Roof = 2.72f, BoardHeight = 0.72f;
    private const float OpenSeconds = 0.3f, OpenDegrees = 96;

    private static readonly Color Enamel = new(250, 248, 240), Tyre = new(48, 44, 56);

    private readonly int stalls;
    private readonly Color paint;
    private float open;

    public StartingGate(CourseDress dress, Track track, int stalls)
    {
        this.stalls = stalls;
        paint = dress.IsDirt ? new(176, 92, 48) : new(34, 140, 84);
        Mesh = new() { BoneCount = 1 + 2 * stalls };
        Mesh board = new(), numbers = new();
        AddFrame(Mesh);
        AddSign(board, new(Front + 0.07f, Roof + BoardHeight / 2, 0), new(2 * HalfWidth, BoardHeight), new(0, 0.02f, 1, 0.98f));
        for (int stall = 0; stall < stalls; stall++)
        {
            Vector3 plate = new(Front + 0.1f, Roof + BoardHeight / 2, Outward(stall) * track.Side);
            AddSign(numbers, plate, new(0.54f), SceneryBuilder.Part($"course-number/{stall % 8}"));
            AddDoor(Mesh, 2 * stall);
            AddDoor(Mesh, 2 * stall + 1);
        }

        Add(
            new Body { Mesh = board, Picture = dress.Gate, Bright = true },
            new Body { Mesh = numbers, Picture = SceneryBuilder.Page, Bright = true },
            Shadow(5, 2.7f * HalfWidth));
    }

    private float HalfWidth => stalls * StallWidth / 2 + 0.25f;

    /// <summary>How far from the middle of the gate a stall lies. The first is the innermost.</summary>
    public float Outward(int stall) => (stall - (stalls - 1) / 2f) * StallWidth;

    public void Open() => Tween(OpenSeconds, share => open = share, Ease.BackOut);

    /// <summary>The first bone holds the frame, each of the others a door.</summary>
    public override void Pose(Span<Matrix4x4> bones)
    {
        bones[0] = Matrix4x4.Identity;
        for (int door = 0; door < 2 * stalls; door++)
            bones[door + 1] = Matrix4x4.CreateRotationY(float.DegreesToRadians(OpenDegrees) * open * Reach(door), Hinge(door));
    }

    /// <summary>To which side a closed door reaches from its hinge.</summary>
    private static int Reach(int door) => door % 2 == 0 ? 1 : -1;

    private Vector3 Hinge(int door) => new(Front, 0, Outward(door / 2) - Reach(door) * (StallWidth / 2 - 0.04f));

    private void AddFrame(Mesh mesh)
    {
        for (int wall = 0; wall <= stalls; wall++)
        {
            float z = Outward(wall) - StallWidth / 2;
            AddPost(mesh, Front, z, 0, Roof, 0.08f, Enamel);
            AddPost(mesh, Back, z, 0, Roof, 0.08f, Enamel);
            mesh.AddBox(new(Back, 0.55f, z - 0.05f), new(Front, 1.05f, z + 0.05f), paint);
            mesh.AddBox(new(Back, 1.05f, z - 0.07f), new(Front, 1.14f, z + 0.07f), Enamel);
            mesh.AddBox(new(Back, Roof, z - 0.04f), new(Front, Roof + 0.08f, z + 0.04f), Enamel);
        }

        mesh.AddBox(new(Front - 0.1f, Roof - 0.04f, -HalfWidth), new(Front + 0.06f, Roof + BoardHeight + 0.04f, HalfWidth), Enamel);
        mesh.AddBox(new(Back - 0.06f, Roof, -HalfWidth), new(Back + 0.06f, Roof + 0.25f, HalfWidth), paint);
        foreach (float z in new[] { 0.08f - HalfWidth, HalfWidth - 0.08f })
        {
            mesh.AddBox(new(Back, Roof, z - 0.08f), new(Front - 0.1f, Roof + 0.25f, z + 0.08f), paint);
            mesh.AddBox(new(Back - 0.2f, 0, z - 0.1f), new(Front + 0.2f, 0.16f, z + 0.1f), Tyre);
        }
    }

    private void AddDoor(Mesh mesh, int door)
    {
        const float Bottom = 0.4f, Top = 1.3f, Width = StallWidth / 2 - 0.06f;
        const int Bars = 4;
        int first = mesh.Vertices.Count;
        float hinge = Hinge(door).Z, end = hinge + Reach(door) * Width;
        for (int bar = 1; bar <= Bars; bar++)
            AddPost(mesh, Front, float.Lerp(hinge, end, (float)bar / Bars), Bottom, Top, 0.04f, Enamel);
        foreach ((float from, float to) in new[] { (Bottom, Bottom + 0.3f), (Top - 0.1f, Top + 0.02f) })
            mesh.AddBox(new(Front - 0.035f, from, MathF.Min(hinge, end)), new(Front + 0.035f, to, MathF.Max(hinge, end)), paint);

        for (int i = first; i < mesh.Vertices.Count; i++)
            mesh.Vertices[i] = mesh.Vertices[i] with { Bones = (uint)door + 1 };
    }
}

namespace Rosette.Client.Racing;

/// <summary>The goal: a chequered line, and an arch that carries the name of the track.</summary>
public sealed class GoalBoard : CourseProp
{
    private const float HalfWidth = 4.2f, Clearance = 2.85f, Stripe = 0.4f, Square = 0.42f;

    private static readonly Vector2 Banner = new(5.7f, 1.5f);
    private static readonly Color Cream = new(255, 250, 238), Claret = new(226, 48, 78), Gold = new(255, 200, 60), Ink = new(36, 48, 78);

    public GoalBoard(CourseDress dress)
    {
        Mesh = new();
        Mesh banner = new(), discs = new();
        float middle = Clearance + Banner.Y / 2;
        AddLine(Mesh);
        Mesh.AddBox(
            new(-0.08f, Clearance - 0.07f, -Banner.X / 2 - 0.07f), new(0.08f, Clearance + Banner.Y + 0.07f, Banner.X / 2 + 0.07f), Gold);
        foreach (float y in new[] { middle - 0.4f, middle + 0.4f })
            Mesh.AddBox(new(-0.06f, y - 0.06f, -HalfWidth), new(0.06f, y + 0.06f, HalfWidth), Cream);

        foreach (int side in new[] { -1, 1 })
        {
            for (int stripe = 0; stripe * Stripe < Clearance + Banner.Y; stripe++)
                AddPost(Mesh, 0, side * HalfWidth, stripe * Stripe, (stripe + 1) * Stripe, 0.24f, stripe % 2 == 0 ? Claret : Cream);

            AddSign(banner, new(side * 0.1f, middle, 0), Banner, new(0, 0.01f, 1, 0.99f), looksBack: side < 0);
            foreach (float z in new[] { -HalfWidth, HalfWidth })
                AddSign(discs, new(side * 0.15f, middle, z), new(1.25f), SceneryBuilder.Part("course-disc"), looksBack: side < 0);
        }

        Add(
            new Body { Mesh = banner, Picture = dress.Goal, Bright = true },
            new Body { Mesh = discs, Picture = SceneryBuilder.Page, Bright = true, SeeThrough = true });
    }

    private static void AddLine(Mesh mesh)
    {
        const float Lift = 0.01f;
        for (int square = 0; square < 2 * MathF.Round(2 * HalfWidth / Square); square++)
        {
            (int row, int column) = (square % 2, square / 2);
            (float x, float z) = ((row - 1) * Square, column * Square - HalfWidth);
            Color color = (row + column) % 2 == 0 ? Cream : Ink;
            mesh.AddQuad(new(x, Lift, z + Square), new(x + Square, Lift, z + Square), new(x + Square, Lift, z), new(x, Lift, z), color);
        }
    }
}

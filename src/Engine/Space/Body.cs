using System.Numerics;

namespace Rosette.Engine;

/// <summary>A 3D object in a <see cref="Space"/>. It is a node like any other; its transform is relative to its parent body.</summary>
public class Body : Node
{
    private static readonly Lazy<Texture> SoftDisc = new(static () =>
    {
        const int Size = 64;
        byte[] data = new byte[Size * Size * 4];
        for (int i = 0; i < Size * Size; i++)
        {
            Vector2 from = new Vector2(i % Size + 0.5f, i / Size + 0.5f) / Size * 2 - Vector2.One;
            float light = MathF.Max(0, 1 - from.Length());
            data.AsSpan(i * 4, 4).Fill((byte)(255 * light * light * (3 - 2 * light)));
        }

        return new(new Pixels(Size, Size, 4, data));
    });

    public Vector3 Place;
    public Quaternion Turn = Quaternion.Identity;

    public Mesh? Mesh { get; set; }

    public Texture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Added to the colours, for flashes.</summary>
    public Color Tint { get; set; } = Color.Clear;

    /// <summary>Turns back-face culling off.</summary>
    public bool BothFaces { get; set; }

    /// <summary>Transparent: drawn after the solid bodies, back to front, without writing depth.</summary>
    public bool SeeThrough { get; set; }

    /// <summary>Unlit.</summary>
    public bool Bright { get; set; }

    /// <summary>The strength of the specular and rim light, from 0 to 1.</summary>
    public float Gloss { get; set; }

    public Matrix4x4 World
    {
        get
        {
            Matrix4x4 own = Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(Place);
            return Parent is Body above ? own * above.World : own;
        }
    }

    /// <summary>Fills in the bone matrices; without a skeleton they are the identity.</summary>
    public virtual void Pose(Span<Matrix4x4> bones) => bones.Fill(Matrix4x4.Identity);

    /// <summary>A soft round shadow for the ground under a body.</summary>
    public static Body Shadow(float width, float length)
    {
        var mesh = new Mesh();
        (float x, float z) = (width / 2, length / 2);
        mesh.AddQuad(new(-x, 0.01f, z), new(x, 0.01f, z), new(x, 0.01f, -z), new(-x, 0.01f, -z), Color.White);
        return new() { Mesh = mesh, Picture = SoftDisc.Value, Color = new(0, 0, 0, 120), SeeThrough = true, Bright = true };
    }
}

using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Draws race meshes the way a simple skinning shader would: to judge them without a graphics card.</summary>
public sealed class MeshPreview
{
    private static readonly Vector3 sun = Vector3.Normalize(new Vector3(0.35f, 0.9f, 0.5f));
    private readonly Camera camera;
    private readonly Vector3 center;
    private readonly float scale;
    private readonly float[] depth;

    /// <param name="height">Visible height in metres; the view is parallel.</param>
    public MeshPreview(int width, int pixelHeight, Camera camera, Vector3 center, float height)
    {
        (this.camera, this.center, scale) = (camera, center, pixelHeight / height);
        Picture = new Picture(width, pixelHeight);
        depth = new float[width * pixelHeight];
        Array.Fill(depth, float.MinValue);
    }

    public Picture Picture { get; }

    /// <param name="texture">Null shows the triangles instead.</param>
    public void Draw(RaceMesh mesh, SKBitmap? texture, Matrix4x4[] bones)
    {
        Vector3[] screen = new Vector3[mesh.Vertices.Length], normals = new Vector3[mesh.Vertices.Length];
        for (int i = 0; i < screen.Length; i++)
        {
            RaceVertex v = mesh.Vertices[i];
            Matrix4x4 skin = bones[(int)v.First] * v.Share + bones[(int)v.Second] * (1 - v.Share);
            normals[i] = Vector3.Normalize(Vector3.TransformNormal(v.Normal, skin));
            screen[i] = ToScreen(Vector3.Transform(v.Position, skin));
        }
        for (int t = 0; t < mesh.Indices.Length; t += 3)
            Triangle(mesh, texture, screen, normals, mesh.Indices[t], mesh.Indices[t + 1], mesh.Indices[t + 2]);
    }

    /// <summary>A soft dark oval on the ground.</summary>
    public void Shadow(Vector3 place)
    {
        for (int i = 0; i < Picture.Pixels.Length; i++)
        {
            Vector2 pixel = new(i % Picture.Width + 0.5f - Picture.Width / 2f, i / Picture.Width + 0.5f - Picture.Height / 2f);
            Vector3 p = center + (camera.Right * pixel.X - camera.Up * pixel.Y) / scale;
            p -= camera.Back * (p.Y / camera.Back.Y) + place;
            float dark = 0.38f * Paint.Smooth(1, 0.2f, new Vector2((p.X + 0.05f) / 1.25f, p.Z / 0.5f).Length());
            if (dark > Picture.Pixels[i].W) Picture.Pixels[i] = new Vector4(0, 0, 0, dark);
        }
    }

    private Vector3 ToScreen(Vector3 world)
    {
        Vector3 p = world - center;
        return new Vector3(Vector3.Dot(p, camera.Right), -Vector3.Dot(p, camera.Up), Vector3.Dot(p, camera.Back)) * scale
             + new Vector3(Picture.Width / 2f, Picture.Height / 2f, 0);
    }

    private void Triangle(RaceMesh mesh, SKBitmap? texture, Vector3[] screen, Vector3[] normals, int a, int b, int c)
    {
        Vector3 pa = screen[a], pb = screen[b], pc = screen[c];
        float area = (pb.X - pa.X) * (pc.Y - pa.Y) - (pb.Y - pa.Y) * (pc.X - pa.X);
        if (area >= 0) return;
        Vector3 low = Vector3.Min(pa, Vector3.Min(pb, pc)), high = Vector3.Max(pa, Vector3.Max(pb, pc));
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(Picture.Height - 1, (int)high.Y); y++)
            for (int x = Math.Max(0, (int)low.X); x <= Math.Min(Picture.Width - 1, (int)high.X); x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                float wa = ((pb.X - px) * (pc.Y - py) - (pb.Y - py) * (pc.X - px)) / area;
                float wb = ((pc.X - px) * (pa.Y - py) - (pc.Y - py) * (pa.X - px)) / area;
                float wc = 1 - wa - wb;
                int i = y * Picture.Width + x;
                float z = wa * pa.Z + wb * pb.Z + wc * pc.Z;
                if (wa < 0 || wb < 0 || wc < 0 || z <= depth[i]) continue;
                depth[i] = z;
                Vector3 n = Vector3.Normalize(normals[a] * wa + normals[b] * wb + normals[c] * wc);
                Vector2 uv = mesh.Vertices[a].Texture * wa + mesh.Vertices[b].Texture * wb + mesh.Vertices[c].Texture * wc;
                Vector3 paint = texture is null ? new Vector3(0.85f) : Read(texture, uv);
                float rim = MathF.Pow(1 - MathF.Abs(Vector3.Dot(n, camera.Back)), 3) * 0.25f;
                Vector3 color = paint * (0.55f + 0.55f * MathF.Max(0, Vector3.Dot(n, sun))) + new Vector3(rim);
                float edge = MathF.Min(wa * Altitude(area, pb, pc), MathF.Min(wb * Altitude(area, pc, pa), wc * Altitude(area, pa, pb)));
                if (texture is null && edge < 1.3f) color *= 0.35f;
                Picture.Pixels[i] = new Vector4(Vector3.Min(color, Vector3.One), 1);
            }
    }

    private static float Altitude(float area, Vector3 a, Vector3 b) => MathF.Abs(area) / new Vector2(a.X - b.X, a.Y - b.Y).Length();

    private static Vector3 Read(SKBitmap texture, Vector2 uv)
    {
        float x = uv.X * texture.Width - 0.5f, y = uv.Y * texture.Height - 0.5f;
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        ReadOnlySpan<byte> bytes = texture.GetPixelSpan();
        Vector3 Pixel(ReadOnlySpan<byte> b, int px, int py)
        {
            int i = (Math.Clamp(py, 0, texture.Height - 1) * texture.Width + Math.Clamp(px, 0, texture.Width - 1)) * 4;
            return new Vector3(b[i], b[i + 1], b[i + 2]) / 255;
        }
        return Vector3.Lerp(
            Vector3.Lerp(Pixel(bytes, ix, iy), Pixel(bytes, ix + 1, iy), x - ix),
            Vector3.Lerp(Pixel(bytes, ix, iy + 1), Pixel(bytes, ix + 1, iy + 1), x - ix), y - iy);
    }
}

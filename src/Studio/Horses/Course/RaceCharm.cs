using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>A kind of charm on the course: one light mesh, and a picture for each that has colours of its own.</summary>
public sealed class RaceCharm
{
    private const int Triangles = 160, Detail = 180;

    private readonly TextureSheet sheet;

    /// <param name="charm">Any of its kind.</param>
    public RaceCharm(Charm charm)
    {
        Sculpture sculpture = Sculpt(charm);
        sheet = new TextureSheet(sculpture, Detail);
        Mesh = charm.Kind == CharmKind.Pearls
            ? PearlString.Build(sheet)
            : RaceMeshBuilder.Build(sculpture, sheet, IsTwin(charm) || charm.Kind == CharmKind.Wreath ? 2 * Triangles : Triangles, 0.006f);
        Skin = new Skin(Mesh);
    }

    public RaceMesh Mesh { get; }
    public Skin Skin { get; }

    public byte[] Paint(Charm charm)
    {
        Picture picture = Skin.Paint((sheet, Sculpt(charm)));
        for (int i = 0; i < picture.Pixels.Length; i++)
            picture.Pixels[i] = new(StudioLight.ToScreen(picture.Pixels[i].AsVector3()), 1);
        using SKBitmap painted = picture.ToBitmap();
        return IndexedPng.Encode(painted);
    }

    /// <summary>These sit before the right ear, and the course shows a horse from either side.</summary>
    private static bool IsTwin(Charm charm) => charm.Kind is CharmKind.Flower or CharmKind.Bow;

    private static Sculpture Sculpt(Charm charm)
    {
        List<Shape> parts =
            charm.Kind == CharmKind.Scarf ? RaceScarf.Build(charm) : CharmBuilder.Build(charm, RaceModel.Rest, Rendition.Course);
        return new(parts.Select(part =>
            new WornPart(part, charm, IsTwin(charm)) { Paint = part.Paint, Layer = part.Layer, Blend = part.Blend }));
    }
}

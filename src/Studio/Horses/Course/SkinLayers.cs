using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Finds the layers by painting the model with pure red, green and blue in place of the real colours: what comes out is how much
/// each colour counts in a pixel.
/// </summary>
public sealed class SkinLayers(RaceModel model)
{
    private const float White = 0.94f;
    private static readonly Vector3 red = Vector3.UnitX, green = Vector3.UnitY, blue = Vector3.UnitZ, none = Vector3.Zero;
    private static readonly Coat bare = new("", none, none, none, none, none) { Iris = none };
    private static readonly PlainPaint one = new(red), two = new(green), three = new(blue);

    public IEnumerable<SkinLayer> Horse()
    {
        Picture still = Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare });
        for (int i = 0; i < 3; i++)
            yield return Layer("horse/" + "rgb"[i], still, null, i);

        Picture body = Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare with { Body = red, Belly = green, Points = blue } });
        Picture hair = Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare with { Mane = red, ManeTips = green, Iris = blue } });
        foreach (var (name, picture, channel) in new[] { ("body", body, 0), ("belly", body, 1), ("points", body, 2), ("mane", hair, 0), ("maneTips", hair, 1), ("iris", hair, 2) })
            yield return Layer("coat/" + name, picture, still, channel);
        yield return Layer("cloth", Paint(new HorseLook { Coat = bare, Tack = RaceModel.Tack with { SaddleCloth = red } }), still, 0);

        Picture dappled = Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare with { Body = red, Belly = green, Dapples = 1 } });
        yield return SkinLayer.Of("dapples", body, i => body.Pixels[i].X < 0.3f ? 0 : 1 - dappled.Pixels[i].X / body.Pixels[i].X);

        foreach (FaceMark face in Enum.GetValues<FaceMark>().Where(face => face != FaceMark.None))
            yield return Layer($"face/{(int)face}", Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare, Face = face }), still, 0, White);
        for (int height = 1; height <= 2; height++)
        {
            Picture socks = Paint(new HorseLook { Tack = RaceModel.Tack, Coat = bare, Socks = new Vector4(height == 1 ? 0.25f : 0.42f) });
            for (int leg = 0; leg < 4; leg++)
                yield return Leg($"sock/{leg}/{height}", socks, still, leg, 0, White);
        }

        Picture worn = Paint(new HorseLook { Coat = bare, Tack = RaceModel.Tack with { ShadowRoll = one, BrowBand = two, Bandages = three } });
        for (int leg = 0; leg < 4; leg++)
            yield return Leg($"bandage/{leg}", worn, still, leg, 2, 1);
        Picture more = Paint(new HorseLook { Coat = bare, Tack = RaceModel.Tack with { CheekPieces = one, Ears = two, Pacifier = three } });
        Picture hood = Paint(new HorseLook { Coat = bare, Tack = RaceModel.Tack with { Hood = one, Blinkers = two } });
        foreach (var (name, picture, channel) in new[] { ("hood", hood, 0), ("ears", more, 1), ("shadowRoll", worn, 0), ("cheekPieces", more, 0), ("browBand", worn, 1), ("blinkers", hood, 1), ("pacifier", more, 2) })
            yield return Layer(name, picture, still, channel);
    }

    public IEnumerable<SkinLayer> Jockey()
    {
        JockeyLook bareLook = new() { Body = 0, BodyMain = none, BodySecond = none, Sleeve = 0, SleeveMain = none, SleeveSecond = none, Cap = none };
        Picture still = Paint(bareLook), cloth = Paint(bareLook with { BodyMain = red, SleeveMain = green, Cap = blue });
        for (int i = 0; i < 3; i++)
            yield return Silk("jockey/" + "rgb"[i], still, null, i);
        yield return Silk("silk/body", cloth, still, 0);
        yield return Silk("silk/sleeve", cloth, still, 1);
        yield return Silk("silk/cap", cloth, still, 2);
        for (int design = 1; design < SilkDesigns.Body.Length; design++)
        {
            Picture both = Paint(bareLook with { Body = design, BodySecond = red, Sleeve = Math.Min(design, SilkDesigns.Sleeve.Length - 1), SleeveSecond = green });
            yield return Silk($"silk/body/{design}", both, still, 0);
            if (design < SilkDesigns.Sleeve.Length)
                yield return Silk($"silk/sleeve/{design}", both, still, 1);
        }
    }

    private Picture Paint(HorseLook look) => model.HorseSheet.Paint(RaceModel.Sculpt(look), RaceModel.HorseWidth);
    private Picture Paint(JockeyLook look) => model.JockeySheet.Paint(RaceModel.Sculpt(look), RaceModel.JockeyWidth);

    private static SkinLayer Layer(string name, Picture picture, Picture? still, int channel, float full = 1) =>
        SkinLayer.Of(name, picture, i => (picture.Pixels[i][channel] - (still?.Pixels[i][channel] ?? 0)) / full);

    private static SkinLayer Silk(string name, Picture picture, Picture? still, int channel) =>
        SkinLayer.Of(name, picture, i => picture.Pixels[i][channel] - (still?.Pixels[i][channel] ?? 0), 0, RaceModel.HorseHeight);

    /// <summary>The right legs are in the left half of the sheet, their front ones on the right; the left legs the other way round.</summary>
    private SkinLayer Leg(string name, Picture picture, Picture still, int leg, int channel, float full)
    {
        bool right = leg % 2 == 1, front = leg < 2;
        float middle = model.HorseSheet.Place(new Vector3(-0.15f, 0.5f, 0), right ? 0 : 1).X * picture.Width;
        return SkinLayer.Of(name, picture, i =>
        {
            int x = i % picture.Width;
            bool here = x < picture.Width / 2 == right && x > middle == (front == right) && i / picture.Width < picture.Width / 2;
            return here ? (picture.Pixels[i][channel] - still.Pixels[i][channel]) / full : 0;
        });
    }
}

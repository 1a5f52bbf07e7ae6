using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Finds the layers by painting the model with pure red, green and blue in place of the real colours: what comes out is how much
/// each colour counts in a pixel.
/// </summary>
public sealed class SkinLayers(RaceModel model)
{
    private const float White = 0.94f;
    private static readonly Vector3 Red = Vector3.UnitX, Green = Vector3.UnitY, Blue = Vector3.UnitZ, None = Vector3.Zero;
    private static readonly Coat Bare = new("", None, None, None, None, None) { Iris = None };
    private static readonly HorseLook Plain = new() { Coat = Bare, Tack = RaceModel.Tack };
    private static readonly PlainPaint One = new(Red), Two = new(Green), Three = new(Blue);
    private static readonly FleecePaint Wool = new(Red);

    public IEnumerable<SkinLayer> Horse()
    {
        Picture still = Paint(Plain);
        for (int i = 0; i < 3; i++)
            yield return Layer("horse/" + "rgb"[i], still, null, i);

        Picture body = Paint(Plain with { Coat = Bare with { Body = Red, Belly = Green, Points = Blue } });
        Picture hair = Paint(Plain with { Coat = Bare with { Mane = Red, ManeTips = Green, Iris = Blue } });
        string[] coat = ["body", "belly", "points", "mane", "maneTips", "iris"];
        for (int i = 0; i < coat.Length; i++)
            yield return Layer("coat/" + coat[i], i < 3 ? body : hair, still, i % 3);
        yield return Layer("cloth", Paint(Plain with { Tack = RaceModel.Tack with { SaddleCloth = Red } }), still, 0);

        Picture dappled = Paint(Plain with { Coat = Bare with { Body = Red, Belly = Green, Dapples = 1 } });
        yield return SkinLayer.Of("dapples", model.Skin, i => body.Pixels[i].X < 0.3f ? 0 : 1 - dappled.Pixels[i].X / body.Pixels[i].X);

        yield return Layer("patches", Paint(Plain with { Coat = Bare with { Patches = 1 } }), still, 0, White);

        foreach (FaceMark face in Enum.GetValues<FaceMark>().Where(face => face != FaceMark.None))
            yield return Layer($"face/{(int)face}", Paint(Plain with { Face = face }), still, 0, White);
        for (int height = 1; height <= 2; height++)
        {
            Picture socks = Paint(Plain with { Socks = new Vector4(height == 1 ? 0.25f : 0.42f) });
            for (int leg = 0; leg < 4; leg++)
                yield return Leg($"sock/{leg}/{height}", socks, still, leg, 0, White);
        }

        Picture worn = Paint(Plain with { Tack = RaceModel.Tack with { ShadowRoll = Wool, Blinkers = Two, Bandages = Three } });
        for (int leg = 0; leg < 4; leg++)
            yield return Leg($"bandage/{leg}", worn, still, leg, 2, 1);
        yield return Layer("shadowRoll", worn, still, 0);
        yield return Layer("blinkers", worn, still, 1);

        // Alone, a brow band looks like a plaster on the temple; so the whole bridle is of its colour.
        yield return Layer("browBand", Paint(Plain with { Tack = RaceModel.Tack with { Bridle = One } }), still, 0);

        Picture more = Paint(Plain with { Tack = RaceModel.Tack with { CheekPieces = Wool, Ears = Two, Pacifier = Three } });
        yield return Layer("cheekPieces", more, still, 0);
        yield return Layer("ears", more, still, 1);
        yield return Layer("pacifier", more, still, 2);

        yield return Layer("hood", Paint(Plain with { Tack = RaceModel.Tack with { Hood = One, Ears = One } }), still, 0);
    }

    public IEnumerable<SkinLayer> Jockey()
    {
        JockeyLook bareLook = new()
        {
            Body = 0, BodyMain = None, BodySecond = None, Sleeve = 0, SleeveMain = None, SleeveSecond = None, Cap = None,
        };
        Picture still = Paint(bareLook), cloth = Paint(bareLook with { BodyMain = Red, SleeveMain = Green, Cap = Blue });
        for (int i = 0; i < 3; i++)
            yield return Layer("jockey/" + "rgb"[i], still, null, i);
        yield return Layer("silk/body", cloth, still, 0);
        yield return Layer("silk/sleeve", cloth, still, 1);
        yield return Layer("silk/cap", cloth, still, 2);
        for (int design = 1; design < SilkDesigns.Body.Length; design++)
        {
            int sleeve = Math.Min(design, SilkDesigns.Sleeve.Length - 1);
            Picture both = Paint(bareLook with { Body = design, BodySecond = Red, Sleeve = sleeve, SleeveSecond = Green });
            yield return Layer($"silk/body/{design}", both, still, 0);
            if (design == sleeve)
                yield return Layer($"silk/sleeve/{design}", both, still, 1);
        }
    }

    private Picture Paint(HorseLook look) =>
        model.Skin.Paint((model.HorseSheet, RaceModel.Sculpt(look)), (model.TailSheet, RaceTail.Sculpt(look.Coat)));

    private Picture Paint(JockeyLook look) =>
        model.Skin.Paint((model.TrunkSheet, RaceModel.Trunk(look)), (model.LimbSheet, RaceModel.Limbs(look)));

    private SkinLayer Layer(string name, Picture picture, Picture? still, int channel, float full = 1) =>
        SkinLayer.Of(name, model.Skin, i => (picture.Pixels[i][channel] - (still?.Pixels[i][channel] ?? 0)) / full);

    private SkinLayer Leg(string name, Picture picture, Picture still, int leg, int channel, float full)
    {
        bool isRight = leg % 2 == 1, isFront = leg < 2;

        // The right side looks to the right, and the left one to the left.
        SkinPoint belly = (isRight ? model.HorseSheet.Right : model.HorseSheet.Left).Place(new(-0.15f, 0.5f, 0));
        return SkinLayer.Of(name, model.Skin, i =>
            model.Skin.At(i) is { } point && point.View == belly.View && point.Pixel.X > belly.Pixel.X == (isFront == isRight)
                ? (picture.Pixels[i][channel] - still.Pixels[i][channel]) / full
                : 0);
    }
}

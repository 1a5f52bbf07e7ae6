using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Shows the model of the course in all its motions, drawn as simply as a graphics card does it.</summary>
public static class RunnerSheets
{
    private const int Width = 300, Height = 260, Columns = 6;
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKBitmap Draw()
    {
        RaceModel model = new();
        Console.WriteLine($"Horse {model.Horse.TriangleCount}, jockey {model.Jockey.TriangleCount} triangles");
        using SKBitmap skin = Skin(model, new HorseLook { Tack = RaceModel.Tack with { SaddleCloth = Paint.Rgb(0x2458C4) }, Face = FaceMark.Blaze, Socks = new(0.25f, 0, 0.4f, 0.25f) }, new JockeyLook { SleeveMain = Paint.Rgb(0xF2C21B) });
        SKBitmap sheet = new(Width * Columns, Height * (Motion.All.Count + 1));
        using SKCanvas canvas = new(sheet);
        canvas.Clear(new SKColor(126, 176, 112));
        for (int view = 0; view < 4; view++)
            Place(canvas, Picture(model, view == 1 ? null : skin, new Pose { Wind = 0.35f }, 45 + view * 60, 14), view, 0);
        canvas.DrawBitmap(skin, SKRect.Create(4 * Width, 0, Height * 16 / 15f, Height), smooth);
        for (int row = 0; row < Motion.All.Count; row++)
            for (int i = 0; i < Columns; i++)
                Place(canvas, Picture(model, skin, Motion.All[row].At(i / (float)Columns), i % 2 == 0 ? 12 : 40, 8), i, row + 1);
        return sheet;
    }

    private static Picture Picture(RaceModel model, SKBitmap? skin, Pose pose, float yaw, float pitch)
    {
        const int Fine = 2;
        Vector3 center = new(-0.02f, 1.18f, 0);
        MeshPreview preview = new(Width * Fine, Height * Fine, new Camera(center, yaw, pitch, 2.7f, 0), center, 2.7f);
        Rig rig = new(pose);
        Matrix4x4[] bones = [.. Enumerable.Range(0, Bones.Count).Select(bone => rig.PoseMatrix((Bone)bone))];
        preview.Draw(model.Horse, skin, bones);
        preview.Draw(model.Jockey, skin, bones);
        return preview.Picture;
    }

    private static void Place(SKCanvas canvas, Picture picture, int column, int row)
    {
        using SKBitmap bitmap = picture.ToBitmap();
        canvas.DrawBitmap(bitmap, SKRect.Create(column * Width, row * Height, Width, Height), smooth);
    }

    private static SKBitmap Skin(RaceModel model, HorseLook horse, JockeyLook jockey)
    {
        SKBitmap skin = new(new SKImageInfo(RaceModel.HorseWidth, RaceModel.HorseHeight + RaceModel.JockeyHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using SKCanvas canvas = new(skin);
        Put(model.HorseSheet.Paint(RaceModel.Sculpt(horse), RaceModel.HorseWidth), 0);
        Put(model.JockeySheet.Paint(RaceModel.Sculpt(jockey), RaceModel.JockeyWidth), RaceModel.HorseHeight);
        return skin;

        void Put(Picture paint, int top)
        {
            for (int i = 0; i < paint.Pixels.Length; i++)
                paint.Pixels[i] = new Vector4(StudioLight.ToScreen(new Vector3(paint.Pixels[i].X, paint.Pixels[i].Y, paint.Pixels[i].Z)), paint.Pixels[i].W);
            using SKBitmap bitmap = paint.ToBitmap();
            canvas.DrawBitmap(bitmap, 0, top, SKSamplingOptions.Default);
        }
    }
}

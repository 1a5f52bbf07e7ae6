using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The buildings of the racecourse. They stand on their ground line.</summary>
public static class Stands
{
    private static readonly SKColor[] Hats =
        [
            Palette.Claret.Middle, Palette.Paper, Palette.Gold.Middle,
            Palette.Sky.Middle, Palette.Ink, Palette.Life.Middle, Palette.Turf.Middle,
        ];

    public static void Grandstand(SKCanvas canvas, float x, float ground, float size) => canvas.At(x, ground, size, () =>
    {
        canvas.Fill(Shapes.Box(4, -44, 122, 52, 2), Palette.Rgb(0xF8E9CC), Palette.Rgb(0xD9BE98));
        Crowd(canvas, 8, -39, 114, 4, seed: 4);
        Awning(canvas, -2, 132, 8, 122, -42, -58, 13);
        for (int i = 0; i < 4; i++)
            Flag(canvas, 16 + i * 33, -58, i % 2 == 0 ? Palette.Gold.Middle : Palette.Claret.Middle);
    });

    /// <summary>The members' pavilion, with a clock tower.</summary>
    public static void Pavilion(SKCanvas canvas, float x, float ground, float size) => canvas.At(x, ground, size, () =>
    {
        canvas.Fill(Shapes.Box(46, -78, 22, 80, 1), Palette.Rgb(0xFFF4DC), Palette.Rgb(0xE2C8A2));
        canvas.Fill(Shapes.Poly((42, -78), (57, -98), (72, -78)), Palette.Sky.Middle, Palette.Sky.Deep);
        canvas.Fill(Shapes.Circle(57, -67, 7.4f), Palette.Gold.Deep);
        canvas.Fill(Shapes.Circle(57, -67, 6), SKColors.White);
        canvas.Line(Shapes.Path("M57 -71 V-67 L60 -65.6"), 1.2f, Palette.Ink);
        Flag(canvas, 57, -98, Palette.Claret.Middle);
        canvas.Fill(Shapes.Box(0, -34, 114, 36, 1.5f), Palette.Rgb(0xFFF4DC), Palette.Rgb(0xDDC29A));
        for (int i = 0; i < 9; i++)
        {
            canvas.Fill(Shapes.Box(6 + i * 12, -27, 7, 12, 3.5f), Palette.Rgb(0x7FB6DA), Palette.Rgb(0xC9EAFA));
            canvas.Fill(Shapes.Box(4.6f + i * 12, -14.4f, 9.8f, 1.4f, 0), Palette.Rgb(0xC9A87A));
        }

        Crowd(canvas, 4, -11, 106, 1, seed: 8);
        Awning(canvas, -4, 118, 4, 110, -33, -43, 11);
    });

    public static void WinningPost(SKCanvas canvas, float x, float ground)
    {
        canvas.Fill(Shapes.Oval(x + 3, ground + 1, 7, 1.4f), Palette.Ink.Fade(0.25f));
        canvas.Line(Shapes.Line(x, ground, x, ground - 40), 3.4f, Palette.Rgb(0x9C2038));
        for (int i = 0; i < 4; i++)
            canvas.Line(Shapes.Line(x, ground - 4 - i * 9, x, ground - 7 - i * 9), 3.4f, SKColors.White);
        canvas.Fill(Shapes.Circle(x, ground - 47, 10), Palette.Claret.Light, Palette.Claret.Middle);
        canvas.Fill(Shapes.Circle(x, ground - 47, 6.6f), SKColors.White);
        canvas.Fill(Shapes.Circle(x, ground - 47, 3.2f), Palette.Claret.Middle);
    }

    private static void Crowd(SKCanvas canvas, float x, float y, float width, int rows, int seed)
    {
        Random random = new(seed);
        for (int row = 0; row < rows; row++)
        {
            canvas.Fill(Shapes.Box(x, y + row * 9.5f, width, 7.4f, 1), Palette.Rgb(0x6B4A66), Palette.Rgb(0x93708A));
            for (float seat = 3; seat < width - 3; seat += 4.3f)
            {
                float sway = random.NextSingle();
                canvas.Fill(
                    Shapes.Circle(x + seat + sway, y + 4.6f + row * 9.5f - random.NextSingle() * 1.4f, 1.7f),
                    Hats[random.Next(Hats.Length)]);
            }
        }
    }

    /// <summary>A striped roof, wider at its lower edge.</summary>
    private static void Awning(
        SKCanvas canvas, float left, float right, float topLeft, float topRight, float bottom, float top, int stripes)
    {
        canvas.Fill(
            Shapes.Poly((left, bottom), (topLeft, top), (topRight, top), (right, bottom)), Palette.Claret.Light, Palette.Claret.Middle);
        for (int i = 0; i < stripes; i += 2)
        {
            float Top(int stripe) => topLeft + stripe * (topRight - topLeft) / stripes;
            float Bottom(int stripe) => left + stripe * (right - left) / stripes;
            canvas.Fill(Shapes.Poly((Top(i), top), (Top(i + 1), top), (Bottom(i + 1), bottom), (Bottom(i), bottom)), Palette.Paper);
        }
    }

    private static void Flag(SKCanvas canvas, float pole, float foot, SKColor color)
    {
        canvas.Line(Shapes.Line(pole, foot, pole, foot - 16), 1.2f, Palette.Ink);
        canvas.Fill(Shapes.Path($"M{pole} {foot - 16} q5 -2.4 8 0 t6 0 v7 q-3 2.4 -6 0 t-8 0 Z"), color);
    }
}

using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The slides that explain how horses learn.</summary>
internal static class Lessons
{
    private const float Width = 280, Height = 170;

    private static readonly Action<SKCanvas>[] Slides = [Teachers, Trainers, Doubles, Skills, PlusPonies];

    public static IEnumerable<string> Horses =>
        ["Kindle", "Kindlewick", "Ember Yearling", "Ember Pacer", "Ember Tutor", "Proud Pony", "Clever Cob"];

    public static void Write(Results results)
    {
        for (int i = 0; i < Slides.Length; i++)
            Poster.Write(results, $"archives/Tutorial/enhance{i + 1}.jpg", Width, Height, canvas => Slide(canvas, Slides[i]));
    }

    private static void Slide(SKCanvas canvas, Action<SKCanvas> lesson)
    {
        canvas.Fill(Shapes.Box(0, 0, Width, Height, 0), Palette.Rgb(0xFFFCF2), Palette.Paper, Palette.Cream.Deep);
        for (int i = 0; i < 9; i++)
            canvas.Fill(Shapes.Diamond(i * 36, Height, 18, 40), Palette.Gold.Light.Fade(0.4f));
        lesson(canvas);
    }

    /// <summary>Others teach one horse.</summary>
    private static void Teachers(SKCanvas canvas)
    {
        HorseFigures.Card(canvas, "Kindle", 18, 45, 80);
        Arrow(canvas, 140);
        string[] teachers = ["Ember Yearling", "Ember Pacer", "Ember Tutor", "Kindlewick"];
        for (int i = 0; i < teachers.Length; i++)
            HorseFigures.Card(canvas, teachers[i], 172 + i % 2 * 50, 24 + i / 2 * 58, 46);
        Lettering.Title(canvas, "EXP +50%", 220, 146, 13, SKTextAlign.Center, Palette.Fire.Light);
    }

    private static void Trainers(SKCanvas canvas)
    {
        foreach (var (x, horse, size) in new[] { (10f, "Ember Yearling", 66f), (86f, "Ember Pacer", 84f), (176f, "Ember Tutor", 100f) })
            HorseFigures.Card(canvas, horse, x, 138 - size, size);
        for (int i = 0; i < 3; i++)
            Lettering.Title(canvas, new string('+', i + 1), 43 + i * 86, 152, 17, SKTextAlign.Center, Palette.Turf.Light);
    }

    private static void Doubles(SKCanvas canvas)
    {
        HorseFigures.Card(canvas, "Kindle", 18, 40, 80);
        Arrow(canvas, 140);
        HorseFigures.Card(canvas, "Kindle", 176, 40, 80);
        Lettering.Title(canvas, "MAX Lv. +4", 140, 146, 17, SKTextAlign.Center, Palette.Fire.Light);
    }

    private static void Skills(SKCanvas canvas)
    {
        HorseFigures.Card(canvas, "Kindle", 18, 40, 80);
        Arrow(canvas, 140);
        HorseFigures.Card(canvas, "Clever Cob", 176, 40, 80);
        canvas.At(58, 138, 1.5f, () => Symbols.Skill(canvas));
        Lettering.Title(canvas, "SKILL UP!", 150, 146, 17, SKTextAlign.Center, Palette.Poison.Light);
    }

    private static void PlusPonies(SKCanvas canvas)
    {
        HorseFigures.Card(canvas, "Kindle", 18, 40, 80);
        Arrow(canvas, 140);
        HorseFigures.Card(canvas, "Proud Pony", 176, 40, 80);
        foreach (var (x, sign) in new (float, Action<SKCanvas>)[] { (66, Symbols.Power), (136, Symbols.Heart), (206, Symbols.Recovery) })
        {
            canvas.At(x, 146, 1.2f, () => sign(canvas));
            Lettering.Title(canvas, "+", x + 19, 146, 17, SKTextAlign.Center, Palette.Turf.Light);
        }
    }

    /// <summary>From the teachers to the pupil.</summary>
    private static void Arrow(SKCanvas canvas, float x)
    {
        SKPath arrow = Shapes.Poly((x - 24, 82), (x, 60), (x, 72), (x + 20, 72), (x + 20, 92), (x, 92), (x, 104));
        Enamel.Draw(canvas, Shapes.Soften(arrow, 3), Palette.Turf, 0.4f, 3, 1.6f);
    }
}

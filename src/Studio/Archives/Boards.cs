using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Plates for single rows and players, cut out along their edge.</summary>
internal static class Boards
{
    private const float Width = 302, Height = 56;

    private static readonly (string Name, Tone Tone)[] Races =
        [("normal", Palette.Turf), ("special", Palette.Gold), ("event", Palette.Poison)];
    private static readonly Tone[] Guests = [Palette.Claret, Palette.Sky, Palette.Turf];

    public static void Write(Results results)
    {
        foreach (var (name, tone) in Races)
        {
            foreach (string folder in name == "normal" ? new[] { "archives", "packaged" } : ["archives"])
                Poster.Write(
                    results, $"{folder}/RaceMenu/race_namepanel_{name}.png", Width, Height, canvas => Race(canvas, tone, name), detail: 4);
        }

        Poster.Write(results, "packaged/JockeyEvent/jockey_plate.png", 100, 20, canvas => Guest(canvas, Palette.Night), detail: 4);
        for (int i = 0; i < Guests.Length; i++)
            Poster.Write(results, $"archives/JockeyEvent/jockey_plate_{i + 1}.png", 100, 20, canvas => Guest(canvas, Guests[i]), detail: 4);
    }

    /// <summary>A row of the race list in festive cloth.</summary>
    private static void Race(SKCanvas canvas, Tone tone, string name)
    {
        SKPath row = Shapes.Box(1.1f, 1.1f, Width - 2.2f, Height - 2.2f, 10);
        canvas.Line(row, 2.2f, Palette.Ink);
        canvas.Fill(row, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        SKPath page = Shapes.Box(2.7f, 2.7f, Width - 5.4f, Height - 5.4f, 8.4f);
        canvas.Fill(page, SKColors.White, Palette.Paper);
        canvas.Within(page, () =>
        {
            SKPath cloth = Shapes.Path("M0 0 H52 L60 28 L52 56 H0 Z");
            Silk.Draw(canvas, cloth, tone, 14, 0.2f);
            canvas.Line(Shapes.Path("M52 0 L60 28 L52 56"), 1.8f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
            if (name == "normal")
                return;

            using SKPaint shine = new();
            shine.Shader = SKShader.CreateLinearGradient(
                new(150, 0), new(Width, 0), [tone.Light.Fade(0), tone.Light.Fade(0.6f)], SKShaderTileMode.Clamp);
            canvas.DrawRect(0, 0, Width, Height, shine);
        });
    }

    /// <summary>Marks a helper who rides for an event.</summary>
    private static void Guest(SKCanvas canvas, Tone tone)
    {
        SKPath plate = Shapes.Soften(Shapes.Poly((9, 1.2f), (91, 1.2f), (98.6f, 10), (91, 18.8f), (9, 18.8f), (1.4f, 10)), 2);
        canvas.Line(plate, 2.2f, Palette.Ink);
        Silk.Draw(canvas, plate, tone, 9, 0.16f);
        canvas.Line(plate.Scaled(0.95f, 0.84f), 0.8f, Palette.Gold.Light, Palette.Gold.Middle);
        Lettering.Title(canvas, "GUEST RIDER", 50, 10, 9.4f);
    }
}

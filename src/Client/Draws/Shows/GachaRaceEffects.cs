using Rosette.Client.Racing;

namespace Rosette.Client.Draws;

/// <summary>What flashes up over the race of a draw: shooting stars, tap prompt, cut-in, shock waves and the light at the goal.</summary>
internal sealed class GachaRaceEffects(CourseView view) : Node
{
    /// <summary>How long the white wipe takes to hide the view.</summary>
    public const float WipeSeconds = 0.2f;

    private const float StarSeconds = 1.3f;

    /// <summary>One star, a shower of the five elements, or nothing.</summary>
    public void ShowShootingStar(SceneOnStart sky)
    {
        if (sky is SceneOnStart.ShootingStarOnDay or SceneOnStart.ShootingStarOnNight)
            Shoot("star", Colors.GoldLight, number: 1);
        if (sky != SceneOnStart.ShootingPuzzleBallOnNight)
            return;

        foreach ((int number, HorseElement element) in GachaRaceField.AllElements.Index())
            Shoot($"element-{element}", RaceConfig.LightOf(element), number);
    }

    public Node ShowPrompt(TapButtonKind kind)
    {
        var prompt = new Sprite($"tap-prompt/{(int)kind - 1}") { At = new(view.Width / 2, -view.Height * 0.22f) };
        Add(prompt);
        prompt.ScaleTo(1.18f, 0.25f, Ease.QuadInOut).PingPong = true;
        return prompt;
    }

    /// <summary>A band with a word sweeps in over the horse, stands for so long, and sweeps out.</summary>
    public async Routine ShowBossCutIn(BossEffectCutInColor color, float seconds)
    {
        const float Sweep = 0.18f;
        Vector2 place = new(view.Width / 2, -view.Height * 0.2f), aside = new(view.Width * 1.2f, 0);
        var word = new FestiveWord(TextManager.GetTexts("gacha/show/cutIn")[(int)color], 36) { X = 14 };
        var band = new Sprite($"cut-in/{(int)color}") { At = place + aside, Size = new(view.Width * 1.15f, 104), Angle = 6 };
        band.Add(word);
        Add(band);
        word.MoveTo(new(-14, 0), seconds + 2 * Sweep, Ease.Linear);
        await band.MoveTo(place, Sweep, Ease.QuadOut).Done;
        await Seconds(seconds);
        await band.MoveTo(place - aside, Sweep, Ease.QuadIn).Done;
        band.Destroy();
    }

    /// <summary>A slanted sheet of white sweeps across the view. Ends when it hides all of it, and sweeps on by itself.</summary>
    public async Routine WhiteWipe()
    {
        Vector2 aside = new(view.Width * 1.9f, 0), size = new(view.Width * 1.4f, view.Height * 1.5f);
        var sheet = new Sprite("white") { At = view.Extent.Middle + aside, Size = size, Angle = -12 };
        foreach (int side in (int[])[-1, 1])
        {
            for (int stripe = 1; stripe <= 3; stripe++)
                sheet.Add(new Sprite("white") { X = side * (size.X / 2 + 30 * stripe), Size = new(32 - 8 * stripe, size.Y) });
        }

        Add(sheet);
        await sheet.MoveTo(view.Extent.Middle, WipeSeconds, Ease.Linear).Done;
        sheet.MoveTo(view.Extent.Middle - aside, WipeSeconds, Ease.Linear).Ended = sheet.Destroy;
    }

    /// <summary>A glint in the eye of a horse.</summary>
    public void ShowReflection(RaceHorse horse)
    {
        // Without a glow: on a white horse it would blot out the eye.
        var glint = new Glint(horse) { At = horse.EyeInView, Nodes = [Ray(0), Ray(90)] };
        Add(glint);
        glint.TurnTo(50, 0.6f, Ease.Linear);
        glint.Tween(0.6f, share => glint.Zoom = MathF.Sin(share * MathF.PI), Ease.Linear).Ended = glint.Destroy;

        static Sprite Ray(float angle) => new("streak") { Size = new(46, 4.5f), Angle = angle, Glows = true };
    }

    /// <summary>Wreaths of rays that spread from the chest of a horse.</summary>
    public void ShowSonicImpact(RaceHorse horse, Color color, int rings)
    {
        const int Rays = 32;

        for (int i = 0; i < rings; i++)
        {
            var ring = new Node { At = ChestOf(horse), Zoom = 0, Nodes = [.. Enumerable.Range(0, Rays).Select(Ray)] };
            Add(ring);
            ring.ScaleTo(1, 0.6f, Ease.QuadOut, 0.12f * i);
            ring.FadeTo(0, 0.6f, Ease.QuadIn, 0.12f * i).Ended = ring.Destroy;
        }

        Sprite Ray(int number)
        {
            float angle = number * MathF.Tau / Rays;
            float length = 70 + number * 7 % 5 * 14;
            return new("streak")
            {
                At = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * 200,
                Angle = float.RadiansToDegrees(angle),
                Size = new(length, 9),
                Color = color,
                Glows = true,
            };
        }
    }

    /// <param name="strength">From 0 to 2: pale, blue, or dazzling.</param>
    public void ShowGoal(RaceHorse winner, int strength)
    {
        Color light = strength switch { 0 => new(128, 128, 128), 1 => new(102, 102, 255), _ => Color.White };
        var petals = new Particles("petal/0")
        {
            At = new(view.Width / 2, -view.Height), Spread = new(view.Width / 2, 0), Direction = new(65, 115), Speed = new(250, 620),
            Gravity = new(0, -160), Drag = 1.6f, Life = new(1.6f, 2.6f), StartSize = new(9, 15), Growth = 1, To = Color.White,
        };
        view.Add(new Rays(diameter: 640) { At = ChestOf(winner), Color = light, Alpha = 0.35f + 0.2f * strength });
        Add(petals);
        foreach (Picture petal in App.Current.Pictures.Frames("petal"))
        {
            petals.Picture = petal;
            petals.Emit(5 + 10 * strength);
        }

        ShowSonicImpact(winner, light, 1 + strength);
        if (strength > 1)
            view.Add(new CourseConfetti(view));
    }

    private Vector2 ChestOf(RaceHorse horse) => view.ToView(horse.OnTrack + new Vector2(0.8f, 0), RaceHorse.Chest);

    private void Shoot(string picture, Color light, int number)
    {
        var star = new Sprite(picture) { Size = new(22) };
        var comet = new Trail
        {
            At = new(-30, -8 - 13 * number), Color = light, Thickness = 20, Life = 0.6f, Glows = true,
            Nodes = [new Sprite("glow") { Size = new(70), Color = light, Glows = true }, star],
        };
        Add(comet);
        star.TurnTo(-720, 2 * StarSeconds, Ease.Linear);
        Vector2 bend = comet.At + new Vector2(view.Width * 0.6f, 0), end = comet.At + new Vector2(view.Width + 80, -80);
        comet.MoveTo(bend, end, StarSeconds, Ease.Linear, 0.12f * number);
    }

    private sealed class Glint(RaceHorse horse) : Node
    {
        // When the horse has moved.
        protected override void LateUpdate() => At = horse.EyeInView;
    }
}

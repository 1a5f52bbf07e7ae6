using Rosette.Client.Racing;

namespace Rosette.Bench;

/// <summary>What a race spends on dressing its field.</summary>
public static class RunnerRows
{
    /// <summary>One runner's skin, painted from numbers, beside the reading of a picture of that size.</summary>
    [Bench("skin", "ms a runner")]
    public static Pair Skin()
    {
        RunnerSkins skins = RunnerModel.Load(GameContent.Path("course/runner.bin")).Skins;
        NwDataRaceHorse horse = new()
        {
            HairColor = 7, Star = 3, Socks = [1, 0, 2, 1], Vantage = [0, 1, 0, 0], PartsColor = 1, Menko = 1, JockeyBody = 5,
        };
        string picture = GameContent.Path("pictures/course-0.png");
        return new(
            () => Timing.Milliseconds(() => skins.Paint(horse, [Color.White], Color.White).Take().Dispose()),
            () => Timing.Milliseconds(() => new Texture(picture).Take().Dispose()));
    }
}

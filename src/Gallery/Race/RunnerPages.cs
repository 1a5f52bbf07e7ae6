using Rosette.Client.Racing;

namespace Rosette.Gallery;

public static class RunnerPages
{
    private static readonly Color[] Silks =
    [
        new(0xB8, 0x1C, 0x18), new(0xF4, 0xF1, 0xEA), new(0x2A, 0x5A, 0xDF),
        new(0xDE, 0xCF, 0x00), new(0x00, 0x80, 0x4F), new(0x75, 0x1B, 0xB0),
    ];

    /// <summary>Five as nature made them, one with patches, two that carry their element in the mane.</summary>
    private static readonly int[] Coats = [1, 3, 7, 8, 5, 92, 63, 52];

    /// <summary>A horse for every motion, each with a look of its own.</summary>
    [Gallery("Race/Runners", Frames = [5, 17, 29])]
    public static Node Runners()
    {
        RunnerModel model = RunnerModel.Load(GameContent.Path("course/runner.bin"));
        Space space = new() { Size = new(310, 480), Camera = Camera.LookAt(new(3, 13, 18), new(-0.3f, 0.6f, 0), 0.34f) };
        int number = 0;
        foreach (Motion motion in model.Motions.Values)
        {
            Puppet runner = new()
            {
                Mesh = model.Mesh,
                Picture = model.Skins.Paint(Horse(number), Silks, Silks[number % Silks.Length]),
                Place = new(number % 2 * 3.6f - 1.8f, 0, number / 2 * 3.6f - 5.4f),
            };
            runner.Play(motion);
            runner.Add(Body.Shadow(2.6f, 1));
            space.Add(runner);
            number++;
        }

        return new Node { new Sprite("white") { Size = space.Size, Color = new(0x7E, 0xB0, 0x70) }, space };
    }

    /// <summary>The heads of a brown, a black, a grey and a white horse, as near as in the entry of a boss.</summary>
    [Gallery("Race/Runners from near", Frames = [17])]
    public static Node Near()
    {
        RunnerModel model = RunnerModel.Load(GameContent.Path("course/runner.bin"));
        Vector3 place = new(4.2f, 1.75f, -5), target = new(0.85f, 1.75f, 0), sun = Vector3.Normalize(new(0.3f, 0.85f, -0.5f));
        Node page = new();
        int number = 0;
        foreach (int coat in new[] { 1, 3, 7, 8 })
        {
            NwDataRaceHorse horse = Horse(number);
            (horse.HairColor, horse.Menko) = (coat, 0);
            Puppet runner = new() { Mesh = model.Mesh, Picture = model.Skins.Paint(horse, Silks, Silks[number]), Gloss = 1 };
            runner.Play(model.Motions["encountBoss"]);
            Vector2 size = new(155, 200), at = size * new Vector2(number % 2 - 0.5f, 0.5f - number / 2);
            page.Add(
                new Sprite("white") { Size = size, At = at, Color = new(0x7E, 0xB0, 0x70) },
                new Space { Size = size, At = at, Camera = Camera.LookAt(place, target, 0.1f), Sun = sun, Nodes = [runner] });
            number++;
        }

        return page;
    }

    private static NwDataRaceHorse Horse(int number) => new()
    {
        HairColor = Coats[number],
        Star = number % 5,
        Socks = [number % 3, 0, number % 2, 1],
        PartsColor = number + 1,
        Vantage = [0, 0, number % 3 == 1 ? 1 : 0, number % 3 == 1 ? 1 : 0],
        Menko = number == 3 ? 1 : 0,
        ShadowRoll = number == 2 ? 1 : 0,
        BrowBand = number % 2,
        CheekPieces = number == 1 ? 1 : 0,
        JockeyBody = number * 3 + 1,
        JockeyBodyColorMain = number + 1,
        JockeyBodyColorSub = number % 5 + 2,
        JockeySleeve = number * 2 + 1,
        JockeySleeveColorMain = number % 4 + 2,
        JockeySleeveColorSub = number % 3 + 1,
    };
}

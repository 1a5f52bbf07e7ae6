using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>What the horses wear on the course to be known by.</summary>
public static class CharmPages
{
    /// <summary>Every fifth horse of the season, now from its right and now from its left, each in another motion.</summary>
    [Gallery("Race/Charms", Frames = [5, 17])]
    public static Node Charms()
    {
        RunnerModel model = RunnerModel.Load(GameContent.Path("course/runner.bin"));
        Node page = new();
        int number = 0;
        foreach (MasterHorseData[] five in Samples.Season.Tables.Horses.Where(static card => !card.IsTeacher).Chunk(5))
        {
            Space space = new()
            {
                Size = new(60, 76),
                At = new((number % 5 - 2) * 62, (2.5f - number / 5) * 78),
                Camera = Camera.LookAt(new(3.4f, 2.1f, number % 2 * 12 - 6), new(0.85f, 1.75f, 0), 0.085f),
            };
            MasterHorseData card = five[0];
            Silks silks = Samples.Season.Races.Silks[card.Element];
            Horse horse = new(model, RaceMaker.Dress(card, card.HorseCardId, HorseFootType.Senko, silks), number, isForCloseUps: true);
            horse.Reset((HorseState)(number % 8), phase: 0);
            space.Add(horse);
            page.Add(new Sprite("white") { Size = space.Size, At = space.At, Color = new(0x7E, 0xB0, 0x70) }, space);
            number++;
        }

        return page;
    }
}

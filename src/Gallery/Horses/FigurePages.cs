using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class FigurePages
{
    [Gallery("Horses/Auras")]
    public static Node Auras() => Samples.Newcomer.Opens(static () => new Row(Enumerable.Range(1, 8).Select(Figure)) { Gap = 0 });

    [Gallery("Horses/Name frame and values")]
    public static Node NameAndValues() => Samples.Newcomer.Opens(static () =>
    {
        NwDataUserHorse horse = Samples.Horse(HorseRank.L);
        horse.SpeedPlus = 240;
        var (name, stars, rank) = (new NameFrame(), new HomeStars(), new RankLabel());
        var (light, dark) = (new HomeHorseParameter(276), new HomeHorseParameter(216, onPaper: false));
        name.SetData(horse, showLeaderBadge: true);
        stars.SetHomeRarity(horse.Master);
        rank.SetData(horse);
        light.SetData(horse, visiblePlusText: true);
        dark.SetData(horse, visiblePlusText: false);
        return new Column(
            name,
            stars,
            rank,
            new Sprite("panel") { Size = new(304, 76), Nodes = [light] },
            new Sprite("panel-night") { Size = new(240, 68), Nodes = [dark] });
    });

    private static Node Figure(int stars)
    {
        MasterHorseData card = MasterDataManager.Instance.Horses
            .Where(card => card.Rarity == stars && !card.IsTeacher)
            .OrderBy(card => (card.SubElement == HorseElement.None || card.SubElement == card.Element, (int)card.Element != stars % 5 + 1))
            .First();
        var (aura, figure) = (new HorseEffect(), new HorseFigureSprite());
        aura.ChangeEffect(card);
        figure.SetData(card);
        return new Node { Size = new(300, 240), Zoom = 0.5f, Nodes = [aura, figure] };
    }
}

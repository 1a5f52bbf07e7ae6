using Rosette.Server;

namespace Rosette.Gallery;

/// <summary>Horses that are ready to grow.</summary>
public static class SampleRoutes
{
    /// <summary>The same player with a horse at its top level, and with the materials and the money for each of its routes.</summary>
    public static SamplePlayer ReadyToGrow(this SamplePlayer sample, string name, Action<NwDataUserHorse>? change = null) =>
        sample.With((player, world) =>
        {
            // Whoever has raised such a horse needs no lesson on training.
            player.Tutorials.Enhance = true;
            NwDataUserHorse horse = AddReady(world.Season.Tables.Horses.First(card => card.Name == name), player, world);
            change?.Invoke(horse);
        });

    /// <inheritdoc cref="ReadyToGrow"/>
    public static NwDataUserHorse AddReady(MasterHorseData card, Account player, World world)
    {
        MasterTables tables = world.Season.Tables;
        foreach (int lei in card.Evolutions.SelectMany(static route => route.MaterialIds))
            player.Add(tables.GetLeiData(lei));
        foreach (int friend in card.Reincarnations.SelectMany(static route => route.MaterialIds))
            player.Add(tables.GetHorseData(friend), world);
        player.Money += card.Evolutions.Concat(card.Reincarnations).Max(static route => route.Money);

        NwDataUserHorse horse = player.Add(card, world);
        horse.Level = card.MaxLevel;
        horse.Learn(0);
        return horse;
    }

    /// <summary>The newest horse of this name in the account copy.</summary>
    public static NwDataUserHorse Horse(string name) => UserDataManager.GetHorseList().Last(horse => horse.Master.Name == name);
}

namespace Rosette.Server;

/// <summary>
/// The horses and Leis that a player has brought home, as replies list them: everything that was won, and what found
/// room. Horses that stack are listed with the number that came.
/// </summary>
public sealed class Haul
{
    public List<NwDataUserHorse> AllHorses { get; } = [];
    public List<NwDataUserHorse> Horses { get; } = [];
    public List<NwDataUserLei> AllLeis { get; } = [];
    public List<NwDataUserLei> Leis { get; } = [];
}

namespace Rosette.Server;

/// <summary>The story of a famous boss, which a player reads after the first win over it.</summary>
public sealed record Legend(MasterHorseData Horse, string Birthday, string Record, string Story)
{
    public NwDataIntroduceHorse Introduce(Uri server) => new(
        Horse.HorseCardId, Horse.EponymName, Horse.Name, Birthday, Record, Story,
        new Uri(server, $"?pid=horse_detail&horse_id={Horse.HorseCardId}").ToString());
}

namespace Rosette.Studio;

/// <summary>Everything that people write for a season, as it stands in the files of the folder Season.</summary>
public sealed class SeasonSources
{
    /// <param name="read">Gives the text of a file by its name.</param>
    public SeasonSources(Func<string, string> read)
    {
        Text = read;
        Horses = Table("horses");
        Routes = Table("routes");
        Skills = Table("skills");
        LeaderSkills = Table("leaderSkills");
        Leis = Table("leis");
        Harness = Table("harness");
        Breakthrough = Table("breakthrough");
        DrawAnimation = Table("drawAnimation");
        Missions = Table("missions");
        Races = Table("races");
        Stages = Table("stages");
        Plans = Table("plans");
        Rivals = Table("rivals");
        Drops = Table("drops");
        Courses = Table("courses");
        Silks = Table("silks");
        Calls = Table("calls");
    }

    public SourceTable Horses { get; }
    public SourceTable Routes { get; }
    public SourceTable Skills { get; }
    public SourceTable LeaderSkills { get; }
    public SourceTable Leis { get; }
    public SourceTable Harness { get; }
    public SourceTable Breakthrough { get; }
    public SourceTable DrawAnimation { get; }
    public SourceTable Missions { get; }
    public SourceTable Races { get; }
    public SourceTable Stages { get; }
    public SourceTable Plans { get; }
    public SourceTable Rivals { get; }
    public SourceTable Drops { get; }
    public SourceTable Courses { get; }
    public SourceTable Silks { get; }
    public SourceTable Calls { get; }

    /// <summary>The text of a file that is not a table.</summary>
    public Func<string, string> Text { get; }

    /// <summary>What could not be read, each with the row it stands in.</summary>
    public List<string> Problems { get; } = [];

    public static SeasonSources Open() => new(name => File.ReadAllText(Path.Combine(Project.Root, "src", "Studio", "Season", name)));

    private SourceTable Table(string name) => new(name, Text($"{name}.csv"), Problems);
}

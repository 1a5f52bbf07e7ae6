namespace Rosette.Client;

/// <summary>One running game of Rosette: the node tree and clock of its stage, and its services.</summary>
public sealed class App : Stage
{
    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public App() => (Pictures, Letters) = (GameContent.Pictures, GameContent.Letters);

    /// <summary>The game that runs on this thread right now.</summary>
    public static new App Current => (App)Stage.Current;
}

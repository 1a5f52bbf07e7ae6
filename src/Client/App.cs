namespace Rosette.Client;

/// <summary>One running game of Rosette.</summary>
public sealed class App : Stage;

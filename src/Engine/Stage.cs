namespace Rosette.Engine;

/// <summary>One running game.</summary>
public class Stage;

namespace Rosette.Client.Farm;

/// <summary>The team editor without its word of help. No menu leads to it.</summary>
public sealed class IconTeamMain : TeamMain
{
    protected override HelpMessageType? Help => null;
}

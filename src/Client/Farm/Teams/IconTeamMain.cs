using System.Diagnostics;

namespace Rosette.Client.Farm;

/// <summary>The team editor without its word of help. No menu leads to it.</summary>
public sealed class IconTeamMain : TeamMain
{
    protected override HelpMessageType? Help => null;

    /// <summary>Logs that a horse was put into a team twice. The member list offers no such horse.</summary>
    public static void SameMemberWindow() => Trace.TraceError("Assert SameMemberWindow()");
}

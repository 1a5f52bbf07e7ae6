using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rosette.Server;

/// <summary>Lets the Windows programs run under Wine.</summary>
public static class Wine
{
    // .NET keeps the memory of its code write-protected, and under Wine that soon ends the program without a word.
    private const string Protection = "DOTNET_EnableWriteXorExecute";

    public static bool IsHere { get; } =
        OperatingSystem.IsWindows() && NativeLibrary.TryGetExport(NativeLibrary.Load("ntdll.dll"), "wine_get_version", out _);

    /// <summary>
    /// Runs this program once more, without what Wine can't stand: .NET reads the setting only when a program starts. Returns the exit
    /// code, or null where there is no need.
    /// </summary>
    public static int? RunAgain(string[] args)
    {
        if (!IsHere || Environment.GetEnvironmentVariable(Protection) != null)
            return null;

        var again = new ProcessStartInfo(Environment.ProcessPath!, args) { Environment = { [Protection] = "0" } };
        using Process program = Process.Start(again)!;
        program.WaitForExit();
        return program.ExitCode;
    }
}

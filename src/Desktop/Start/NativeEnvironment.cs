using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>The environment of this process as Linux's C library sees it; .NET keeps a copy of its own.</summary>
public static partial class NativeEnvironment
{
    /// <summary>Sets a variable for native libraries as well as for .NET and the processes that it starts.</summary>
    public static void Set(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetVariable(name, value, overwrite: 1);
    }

    /// <summary>Starts the program anew in this same process, with the variables set so far. Returns only if that fails.</summary>
    public static void Restart()
    {
        string[] arguments = File.ReadAllText("/proc/self/cmdline").Split('\0')[..^1];
        _ = Execute(Environment.ProcessPath!, [.. arguments, null]);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "execv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Execute(string program, string?[] arguments);
}

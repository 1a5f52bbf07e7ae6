namespace Rosette.Studio;

/// <summary>The folders of this project, found from wherever the program runs.</summary>
public static class Project
{
    public static string Root { get; } = FindRoot();
    public static string Content { get; } = Path.Combine(Root, "content");

    /// <summary>What helps the Studio but isn't part of the project, such as downloaded fonts.</summary>
    public static string Scratch { get; } = Path.Combine(Root, "out", "studio");

    private static string FindRoot()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Rosette.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The Studio runs only inside its project.");
    }
}

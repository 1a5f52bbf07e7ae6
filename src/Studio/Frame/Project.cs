namespace Rosette.Studio;

/// <summary>The folders of this project, found from wherever the program runs.</summary>
public static class Project
{
    public static string Root { get; } = FindRoot();
    public static string Content { get; } = Path.Combine(Root, "content");

    /// <summary>What helps the Studio but isn't part of the project, such as downloaded fonts.</summary>
    public static string Scratch { get; } = Path.Combine(Root, "out", "studio");

    /// <summary>The source files behind a path, from the root of the project. Dot files and documentation are none.</summary>
    public static IEnumerable<string> Sources(string path)
    {
        string full = Path.Combine(Root, path);
        if (File.Exists(full))
            return [path];
        if (!Directory.Exists(full))
            throw new FileNotFoundException($"A job names a source that isn't there: {path}");

        return Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'))
            .Where(file => !file.Contains("/.") && !file.EndsWith(".md"));
    }

    private static string FindRoot()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Rosette.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The Studio runs only inside its project.");
    }
}

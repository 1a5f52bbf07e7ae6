namespace Rosette.Shared;

/// <summary>Finds the content folder: beside the program, or above it in the source tree.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "pictures")))
                return content;
        }

        throw new DirectoryNotFoundException("The folder \"content\" is missing beside the program.");
    }
}

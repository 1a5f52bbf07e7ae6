using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>The C# files of a folder, and which of them use which.</summary>
public sealed partial class SourceCode
{
    private readonly ILookup<string, string> filesByType;

    public SourceCode(string folder) =>
        filesByType = CodeFiles(folder)
            .SelectMany(file => Declaration().Matches(Read(file)), (file, match) => (Type: match.Groups[1].Value, File: file))
            .ToLookup(declared => declared.Type, declared => declared.File);

    /// <summary>Code without its comments and layout, which make no difference to what it does.</summary>
    public static string Bare(string code) => LiteralOrLayout().Replace(code, "${literal}");

    /// <summary>The files that declare a type, and all files of the folder that they use.</summary>
    public string[] Of(Type type) => UsedBy(filesByType[type.Name]);

    /// <summary>Some files or folders, and all files of the folder whose types they name, directly or through others.</summary>
    public string[] UsedBy(params IEnumerable<string> paths)
    {
        HashSet<string> found = [.. paths.SelectMany(CodeFiles)];
        Queue<string> unread = new(found);
        while (unread.TryDequeue(out string? file))
        {
            foreach (string used in Name().Matches(Read(file)).SelectMany(name => filesByType[name.Value]).Where(found.Add))
                unread.Enqueue(used);
        }

        return [.. found];
    }

    private static IEnumerable<string> CodeFiles(string path) => Project.Sources(path).Where(file => file.EndsWith(".cs"));

    private static string Read(string file) => Comment().Replace(File.ReadAllText(Path.Combine(Project.Root, file)), "");

    [GeneratedRegex(@"^(?:public|internal) [a-z ]*\b(?:class|record|struct|enum|interface) ([A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>A capitalised name that is no member of something else.</summary>
    [GeneratedRegex(@"(?<!\w|[^.]\.)[A-Z]\w*")]
    private static partial Regex Name();

    [GeneratedRegex(@"^\s*//.*", RegexOptions.Multiline)]
    private static partial Regex Comment();

    [GeneratedRegex(""""(?<literal>"""[\s\S]*?"""|@"(?:[^"]|"")*"|"(?:[^"\\\n]|\\.)*"|'(?:[^'\\\n]|\\.)')|//.*|\s+"""")]
    private static partial Regex LiteralOrLayout();
}

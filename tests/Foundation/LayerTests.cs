using System.Text.RegularExpressions;

namespace Rosette.Tests;

public sealed class LayerTests
{
    private const string BaseNamespace = "Rosette.Client";

    [Fact]
    public void The_base_layer_names_no_feature_and_each_feature_has_its_namespace()
    {
        string client = Path.Combine(GameContent.Folder, "..", "src", "Client");
        IEnumerable<string> features = typeof(App).Assembly.GetTypes()
            .Select(type => type.Namespace ?? "")
            .Where(name => name.StartsWith(BaseNamespace + ".", StringComparison.Ordinal))
            .Select(name => name.Split('.')[2])
            .Distinct();

        // A using directive, or a qualified name such as Startup.TitleLogic.
        var namesFeature = new Regex($@"\bClient\.({string.Join('|', features)})\b|(?<![\w.])({string.Join('|', features)})\.[A-Z]");

        List<string> faults = [];
        foreach (string path in Directory.EnumerateFiles(client, "*.cs", SearchOption.AllDirectories))
        {
            string[] parts = Path.GetRelativePath(client, path).Split(Path.DirectorySeparatorChar);
            if (parts[0] is "bin" or "obj")
                continue;

            string code = File.ReadAllText(path);
            bool isBase = parts is [_] or ["Foundation" or "Data" or "Net", ..];
            if (isBase != code.Contains($"namespace {BaseNamespace};"))
                faults.Add($"{string.Join('/', parts)} has the namespace of another layer.");
            else if (isBase && namesFeature.Match(code) is { Success: true } match)
                faults.Add($"{string.Join('/', parts)} names a feature: {match.Value}");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}

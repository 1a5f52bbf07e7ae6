using System.Text.RegularExpressions;

namespace Rosette.Tests;

public sealed class LayerTests
{
    private const string BaseNamespace = "Rosette.Client";

    [Fact]
    public void The_base_layer_names_no_feature_and_each_feature_has_its_namespace()
    {
        string client = Path.Combine(GameContent.Folder, "..", "src", "Client");
        (string Feature, string Name)[] types = [.. typeof(App).Assembly.GetExportedTypes()
            .Where(type => type.Namespace!.StartsWith(BaseNamespace + ".", StringComparison.Ordinal))
            .Select(type => (type.Namespace!.Split('.')[2], type.Name.Split('`')[0]))];
        IEnumerable<string> features = types.Select(type => type.Feature).Distinct();
        IEnumerable<string> featureTypes = types.Select(type => $@"{type.Feature}\.{type.Name}");

        // A using directive, or a qualified name such as Startup.TitleLogic.
        var namesFeature = new Regex($@"\bClient\.({string.Join('|', features)})\b|(?<![\w.])({string.Join('|', featureTypes)})\b");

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

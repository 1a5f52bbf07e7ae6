using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>Lists of harness go by name and show one kind or all. They share the choice.</summary>
public sealed class HarnessListSort : ListSort<MasterHarnessData>
{
    private const string Texts = "farm/harness/sort";
    private const int All = 0;

    /// <summary>The number of the order, which the saved text begins with. There is no other.</summary>
    private const int ByName = 3;

    private static readonly HarnessType[] Types = Enum.GetValues<HarnessType>();

    public HarnessListSort() : base(names: null, ListChoice.Unsaved(ByName))
    {
        Func<MasterHarnessData, bool>[] tests = [.. Types.Select(IsOf)];
        Filters = [new(Texts, new(Load, Save), tests) { Columns = 3 }];

        static Func<MasterHarnessData, bool> IsOf(HarnessType type) => piece => piece.Type == type;
    }

    public override string Name => TextManager.GetTexts($"{Texts}/choices")[Filters[0].Chosen];

    public override bool KeepsFiltersAtOnce => false;

    protected override IEnumerable<MasterHarnessData> Sort(IEnumerable<MasterHarnessData> things) =>
        things.OrderBy(static piece => piece.Name, StringComparer.Ordinal).ThenBy(static piece => piece.Id);

    // After the order come pairs of a choice and whether it is on: "3,0,0,1,0,2,1,3,0 ...". The first that is on counts.
    private static int Load()
    {
        string[]? chosen = SaveData.HarnessSortDatas.Split(',').Skip(1).Chunk(2).FirstOrDefault(static pair => pair is [_, "1"]);
        return int.TryParse(chosen?[0], out int choice) ? choice : All;
    }

    private static void Save(int choice)
    {
        var pairs = Enumerable.Range(All, Types.Length + 1).Select(key => $"{key},{(choice == All || key == choice ? 1 : 0)}");
        SaveData.HarnessSortDatas = $"{ByName},{string.Join(',', pairs)}";
    }
}

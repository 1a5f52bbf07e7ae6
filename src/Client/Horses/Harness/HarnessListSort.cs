using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>The numbers are saved.</summary>
public enum HarnessSortType { None, New, Old, Name, NameReverse }

/// <summary>Lists of harness go by name and show one kind or all. They share the choice.</summary>
public sealed class HarnessListSort : ListSort<MasterHarnessData>
{
    private const string Texts = "farm/harness/sort";
    private const int All = 0;

    private static readonly HarnessType[] Types = Enum.GetValues<HarnessType>();

    public HarnessListSort() : base(names: null, new(LoadOrder, static order => Save(order, Load())))
    {
        Func<MasterHarnessData, bool>[] tests = [.. Types.Select(IsOf)];
        Filters = [new(Texts, new(Load, static choice => Save(LoadOrder(), choice)), tests) { Columns = 3 }];

        static Func<MasterHarnessData, bool> IsOf(HarnessType type) => piece => piece.Type == type;
    }

    public override string Name => TextManager.GetTexts($"{Texts}/choices")[Filters[0].Chosen];

    public override bool KeepsFiltersAtOnce => false;

    /// <summary>Harness has no date of receipt, so only the orders by name move anything.</summary>
    public static IEnumerable<MasterHarnessData> Sort(IEnumerable<MasterHarnessData> pieces, HarnessSortType type) => type switch
    {
        HarnessSortType.Name => pieces.OrderBy(static piece => piece.Name, StringComparer.Ordinal).ThenBy(static piece => piece.Id),
        HarnessSortType.NameReverse => Sort(pieces, HarnessSortType.Name).Reverse(),
        _ => pieces,
    };

    // The saved order is kept, but no list follows it.
    protected override IEnumerable<MasterHarnessData> Sort(IEnumerable<MasterHarnessData> things) => Sort(things, HarnessSortType.Name);

    private static int LoadOrder() =>
        int.TryParse(SaveData.HarnessSortDatas.Split(',')[0], out int order) ? order : (int)HarnessSortType.Name;

    // After the order come pairs of a choice and whether it is on: "3,0,0,1,0,2,1,3,0 ...". The first that is on counts.
    private static int Load()
    {
        string[]? chosen = SaveData.HarnessSortDatas.Split(',').Skip(1).Chunk(2).FirstOrDefault(static pair => pair is [_, "1"]);
        return int.TryParse(chosen?[0], out int choice) ? choice : All;
    }

    private static void Save(int order, int choice)
    {
        var pairs = Enumerable.Range(All, Types.Length + 1).Select(key => $"{key},{(choice == All || key == choice ? 1 : 0)}");
        SaveData.HarnessSortDatas = $"{order},{string.Join(',', pairs)}";
    }
}

namespace Rosette.Client;

/// <summary>What the player has chosen in the settings and lists.</summary>
public static partial class SaveData
{
    public static bool BgmFlag { get => Flag("BgmFlag", true); set => Set("BgmFlag", value); }

    /// <summary>Sound effects and voices.</summary>
    public static bool SeFlag { get => Flag("SeFlag", true); set => Set("SeFlag", value); }

    /// <summary>Shows during a race which element beats which.</summary>
    public static bool ElementFlag { get => Flag("ElementFlag", true); set => Set("ElementFlag", value); }

    /// <summary>Reserved in the settings file, as <see cref="RaceType"/> is: no screen offers either.</summary>
    public static bool SkillFlag { get => Flag("SkillFlag", true); set => Set("SkillFlag", value); }

    public static RaceType RaceType { get => (RaceType)Number("RaceType", 1); set => Set("RaceType", (int)value); }

    /// <summary>The design of the blocks on the board.</summary>
    public static int BlockId { get => Number("BlockId", 0); set => Set("BlockId", value); }

    public static ModelType ModelType { get => (ModelType)Number("ModelType", 0); set => Set("ModelType", (int)value); }

    public static NaviType NaviStatus { get => (NaviType)Number("EnableNavi", 1); set => Set("EnableNavi", (int)value); }

    public static LeaderSkillViewPattern LeaderSkillViewPattern
    {
        get => (LeaderSkillViewPattern)Number("LeaderSkillViewPattern", 0);
        set => Set("LeaderSkillViewPattern", (int)value);
    }

    /// <summary>Skips the scenes in which horses grow.</summary>
    public static bool SkipEffectAnimation { get => Flag("SkipEffectAnimation", false); set => Set("SkipEffectAnimation", value); }

    public static bool SkipRaceResultDropEffectAnimation
    {
        get => Number("SkipRaceResultDropEffectAnimation", 0) != 0;
        set => Set("SkipRaceResultDropEffectAnimation", value);
    }

    /// <summary>The kind of material that the player last chose for enhancing. Always horses until the lesson is over.</summary>
    public static EnhanceSelectType EnhanceSelectType
    {
        get => TutorialManager.CheckTutorialEnhance() ? (EnhanceSelectType)Number("EnhanceSelectType", 0) : EnhanceSelectType.NormalHorse;
        set
        {
            if (TutorialManager.CheckTutorialEnhance())
                Set("EnhanceSelectType", (int)value);
        }
    }

    // Sort orders and filters of the lists: numbers joined by commas, one or several for each kind of list.
    public static string UserSortIds { get => Text("UserSortIds") ?? ""; set => Set("UserSortIds", value); }

    public static string HorseSortIds { get => Text("HorseSortIds") ?? ""; set => Set("HorseSortIds", value); }

    public static string HorseNarrowIds { get => Text("HorseNarrowIds") ?? ""; set => Set("HorseNarrowIds", value); }

    public static string ItemSortIds { get => Text("ItemSortIds") ?? ""; set => Set("ItemSortIds", value); }

    public static string HarnessSortDatas { get => Text("HarnessSortDatas") ?? ""; set => Set("HarnessSortDatas", value); }

    public static int PresentSortId { get => Number("PresentSortId", 1); set => Set("PresentSortId", value); }

    /// <summary>The kinds of presents that "receive all" takes.</summary>
    public static string PresentAllReceiveFilter
    {
        get => Text("PresentAllReceiveFilter") ?? "";
        set => Set("PresentAllReceiveFilter", value);
    }
}

/// <summary>The level of detail of the horses on the course.</summary>
public enum ModelType { High, Low }

/// <summary>When the board suggests a route: never, when asked, or by itself.</summary>
public enum NaviType { None, Manual, Auto }

public enum LeaderSkillViewPattern { TwoLineView, ButtonView }

public enum EnhanceSelectType { PowerupHorse, NormalHorse, Harness }

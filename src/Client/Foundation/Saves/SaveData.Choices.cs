namespace Rosette.Client;

/// <summary>What the player has chosen in the settings and lists.</summary>
public static partial class SaveData
{
    public static bool BgmFlag { get => Flag(true); set => Set(value); }

    /// <summary>Sound effects and voices.</summary>
    public static bool SeFlag { get => Flag(true); set => Set(value); }

    /// <summary>Shows during a race which element beats which.</summary>
    public static bool ElementFlag { get => Flag(true); set => Set(value); }

    /// <summary>The design of the blocks on the board.</summary>
    public static int BlockId { get => Number(0); set => Set(value); }

    public static ModelType ModelType { get => (ModelType)Number(0); set => Set((int)value); }

    public static NaviType NaviStatus { get => (NaviType)Number(1, "EnableNavi"); set => Set((int)value, "EnableNavi"); }

    public static LeaderSkillViewPattern LeaderSkillViewPattern { get => (LeaderSkillViewPattern)Number(0); set => Set((int)value); }

    /// <summary>Skips the scenes in which horses grow.</summary>
    public static bool SkipEffectAnimation { get => Flag(false); set => Set(value); }

    public static bool SkipRaceResultDropEffectAnimation { get => Flag(false); set => Set(value); }

    /// <summary>The kind of material that the player last chose for enhancing. Always horses until the lesson is over.</summary>
    public static EnhanceSelectType EnhanceSelectType
    {
        get => TutorialManager.CheckTutorialEnhance() ? (EnhanceSelectType)Number(0) : EnhanceSelectType.NormalHorse;
        set
        {
            if (TutorialManager.CheckTutorialEnhance())
                Set((int)value);
        }
    }

    // Sort orders and filters of the lists: numbers joined by commas, one or several for each kind of list.
    public static string UserSortIds { get => Text() ?? ""; set => Set(value); }

    public static string HorseSortIds { get => Text() ?? ""; set => Set(value); }

    public static string HorseNarrowIds { get => Text() ?? ""; set => Set(value); }

    public static string ItemSortIds { get => Text() ?? ""; set => Set(value); }

    public static string HarnessSortDatas { get => Text() ?? ""; set => Set(value); }

    public static int PresentSortId { get => Number(1); set => Set(value); }

    /// <summary>The kinds of presents that "receive all" takes.</summary>
    public static string PresentAllReceiveFilter { get => Text() ?? ""; set => Set(value); }
}

/// <summary>The level of detail of the horses on the course.</summary>
public enum ModelType { High, Low }

/// <summary>When the board suggests a route: never, when asked, or by itself.</summary>
public enum NaviType { None, Manual, Auto }

public enum LeaderSkillViewPattern { TwoLineView, ButtonView }

public enum EnhanceSelectType { PowerupHorse, NormalHorse, Harness }

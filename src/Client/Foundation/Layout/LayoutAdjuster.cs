namespace Rosette.Client;

/// <summary>
/// Screens are designed for a virtual screen 480 units high, and the player may choose a taller one. This node holds the
/// places that depend on it: it applies them when it is made, and again when the player has switched.
/// </summary>
public sealed class LayoutAdjuster : Node
{
    public const float Screen_Width = 320;
    public const float Screen_4_3_WindowHeigt = 480;
    public const float Screen_16_9_WindowHeigt = 320f / 9 * 16;

    private const string ScreenTypeKey = "ScreenType_Value";

    private readonly Action[] places;
    private ScreenType last;

    /// <param name="places">For example <c>() => list.Height = LayoutAdjuster.CalcVertical(300)</c>.</param>
    public LayoutAdjuster(params Action[] places)
    {
        this.places = places;
        Apply();
    }

    /// <summary>The numbers are those of the stored setting.</summary>
    public enum ScreenType
    {
        None = 0,
        Screen_4_3 = 1,
        Screen_16_9 = 2,
    }

    /// <summary>The player's choice. The window takes its shape.</summary>
    public static ScreenType screenType
    {
        get => (ScreenType)App.Current.Preferences.GetInt(ScreenTypeKey, (int)ScreenType.Screen_16_9);
        set
        {
            App.Current.Preferences.Set(ScreenTypeKey, (int)value);
            App.Current.Preferences.Flush();
            Use(value);
        }
    }

    /// <summary>Stretches a measure of the design to the height of the screen.</summary>
    public static float CalcVertical(float designed) => VerticalBase / Screen_4_3_WindowHeigt * designed;

    /// <summary>Moves a place, measured from the top, so that it keeps its distance to the bottom edge.</summary>
    public static float CalcOffset(float designed) => Screen_4_3_WindowHeigt + designed - VerticalBase;

    /// <summary>A place in the race view, measured from the middle of what the board leaves free.</summary>
    public static float CalcRaceScreenCenterY(float offset) =>
        VerticalBase / Screen_4_3_WindowHeigt * offset - (VerticalBase - 264) / 2;

    /// <summary>Gives the screen the height of the player's choice. A new game starts with it.</summary>
    internal static void UseStored() => Use(screenType);

    public void Apply()
    {
        last = screenType;
        foreach (Action place in places)
            place();
    }

    protected override void LateUpdate()
    {
        if (last != screenType)
            Apply();
    }

    private static float VerticalBase => HeightOf(screenType);

    private static float HeightOf(ScreenType type) => type == ScreenType.Screen_16_9 ? Screen_16_9_WindowHeigt : Screen_4_3_WindowHeigt;

    private static void Use(ScreenType type) => App.Current.Height = HeightOf(type);
}

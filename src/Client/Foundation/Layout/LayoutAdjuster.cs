namespace Rosette.Client;

/// <summary>
/// Applies positions that depend on the screen height: when it is created, and again when the player changes the aspect ratio.
/// Screens are designed for a height of 480 units.
/// </summary>
public sealed class LayoutAdjuster : Node
{
    public const float Screen_Width = Stage.Width;
    public const float Screen_4_3_WindowHeigt = 480;
    public const float Screen_16_9_WindowHeigt = Screen_Width / 9 * 16;

    private const string ScreenTypeKey = "ScreenType_Value";

    private readonly Action[] places;
    private float height;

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

    /// <summary>The aspect ratio that the player has chosen. Setting it resizes the window.</summary>
    public static ScreenType screenType
    {
        get => Chosen(App.Current.Preferences);
        set
        {
            App.Current.Preferences.Set(ScreenTypeKey, (int)value);
            App.Current.Preferences.Flush();
            App.Current.Height = ChosenHeight(App.Current.Preferences);
        }
    }

    /// <summary>Scales a length of the design to the screen height.</summary>
    public static float CalcVertical(float designed) => App.Current.Height / Screen_4_3_WindowHeigt * designed;

    /// <summary>Shifts a y position so that it keeps its distance to the bottom edge.</summary>
    public static float CalcOffset(float designed) => Screen_4_3_WindowHeigt + designed - App.Current.Height;

    /// <summary>A y position in the race view, measured from the centre of the area above the board.</summary>
    public static float CalcRaceScreenCenterY(float offset) => CalcVertical(offset) - (App.Current.Height - 264) / 2;

    public void Apply()
    {
        height = App.Current.Height;
        foreach (Action place in places)
            place();
    }

    /// <summary>The height of the virtual screen that the player has chosen.</summary>
    internal static float ChosenHeight(Preferences preferences) =>
        Chosen(preferences) == ScreenType.Screen_16_9 ? Screen_16_9_WindowHeigt : Screen_4_3_WindowHeigt;

    internal void ApplyIfChanged()
    {
        if (height != App.Current.Height)
            Apply();
    }

    protected override void LateUpdate() => ApplyIfChanged();

    private static ScreenType Chosen(Preferences preferences) => (ScreenType)preferences.GetInt(ScreenTypeKey, (int)ScreenType.Screen_16_9);
}

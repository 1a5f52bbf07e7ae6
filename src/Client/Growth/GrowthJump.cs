using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>
/// A screen of the farm that begins with the choice of a horse, and can take that choice from a <see cref="GrowthJump"/>.
/// </summary>
public interface IGrowthScreen
{
    /// <summary>Goes on as if the player had chosen the horse, and ends when the next screen has arrived.</summary>
    Routine OpenFor(NwDataUserHorse horse);
}

/// <summary>
/// Leads from the result of one way of growing into another, with the same horse. The screens in between pass behind a fade.
/// <code>GrowthJump.To(FarmPhase.Enhance, horse);</code>
/// </summary>
public static class GrowthJump
{
    private const float FadeTime = 0.2f;

    public static void To(FarmPhase phase, NwDataUserHorse horse) => MainMenuLogic.Instance!.Run(Jump(phase, horse.HorseId));

    private static async Routine Jump(FarmPhase phase, long horseId)
    {
        await FadeControl.FadeStart(FadeType.Out, Colors.NightDeep, FadeTime).Done;
        MenuBase? left = MenuBase.CurMenuBase;
        MainMenuLogic.TouchFarm(phase);
        await Routine.Until(() => MenuBase.IsFinished && MenuBase.CurMenuBase != left && MenuBase.CurMenuBase is not TopMenu);

        // Where the phase could not be loaded, the farm shows its first page.
        Node? shown = MainMenuLogic.Instance!.CurMenu!.Children.FirstOrDefault(static child => child is IGrowthScreen && !child.Suspended);
        if (shown is IGrowthScreen screen && UserDataManager.GetHorse(horseId) is { } horse)
            await screen.OpenFor(horse);
        FadeControl.FadeStart(FadeType.In, Colors.NightDeep, FadeTime);
    }
}

/*
 * Shows the sample stable screen with 25 horses, once at rest and once while a scripted routine
 * picks two horses and sells them through the same buttons a player would tap.
 */
namespace Rosette.Gallery;

public static class StablePages
{
    [Gallery("Engine/Sample stable")]
    public static Node Stable() => new StableScreen(SampleHorse.Some(25));

    /// <summary>Two horses are picked and sold, as a player would do it.</summary>
    [Gallery("Engine/Sample stable, selling", Frames = [20, 60, 90])]
    public static Node Selling()
    {
        var screen = new StableScreen(SampleHorse.Some(25));
        screen.Run(Sell());
        return screen;

        async Routine Sell()
        {
            await new Wait(0.1f);
            // Picking only changes stars, the counter and the Sell button, so no row comes or goes
            // during this walk.
            foreach (HorseRow row in screen.All<HorseRow>().Skip(1).Take(2))
                row.Tap();
            TapOn("Sell");
            await new Wait(0.6f);
            TapOn("Yes");
        }

        // Searches from the root, since the question's button need not lie within the screen. A
        // button with this caption must exist by then, hence the waits before the taps.
        void TapOn(string caption) => Stage.Current.Root.Find<Button>(button => button.Caption?.Text == caption)!.Tap();
    }
}

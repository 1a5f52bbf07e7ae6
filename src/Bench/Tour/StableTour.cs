/*
 * Supplies the stops that measure the slowest frame of a long list, first while it moves and then
 * while it rests. The tour resets its figures after each stop, so the settling stop absorbs late
 * work that would otherwise count as rest.
 */
using Rosette.Client.Farm;
using Rosette.Client.Menus;
using static Rosette.Gallery.Visitor;

namespace Rosette.Bench;

/// <summary>A collector looks through a stable of 600 horses, whose pictures have never been loaded.</summary>
internal static class StableTour
{
    /// <summary>
    /// The stable row looks its results up by these names, so each must occur once among the stops.
    /// </summary>
    public const string Browsing = "flicked and paged", Resting = "at rest";

    private const int Pages = 6;

    public static (string Name, Func<Routine> Visit)[] Stops { get; } =
    [
        ("login", Reach<FarmMain>),
        (Browsing, Browse),
        ("settling", static async () => await new Wait(2)),
        (Resting, static async () => await new Wait(5)),
    ];

    private static async Routine Browse()
    {
        PagedList<NwDataUserHorse> list = App.Current.Root.Find<PagedList<NwDataUserHorse>>()!;
        for (int page = 0; page < Pages; page++)
        {
            list.Turn(page);
            // Flicks until the end is reached; a page that fits without scrolling gets none.
            while (list.Scroll.Offset < list.Scroll.MaxOffset)
            {
                await Drag(new(160, -400), new(160, -320), new(160, -220), new(160, -120));
                await new Wait(0.4f);
            }
        }
    }
}

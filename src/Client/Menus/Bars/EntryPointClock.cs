/*
 * Reads the entry points at the end of each frame and rewrites gauge and time only when they
 * differ from what is shown. A tap merely flips a flag that is part of this comparison, so the
 * next pass puts the other time on the label. The header switches the button on and off through
 * Enabled.
 */
namespace Rosette.Client.Menus;

/// <summary>The entry points with the time until the next one is back. A tap changes to the time until all are back.</summary>
internal sealed class EntryPointClock : Node
{
    private readonly HeaderGauge gauge = new(100, "gauge-entry") { X = 53 };
    private readonly Button timer;
    private readonly Label time = new(Styles.FineValue.In(Colors.GoldLight)) { MaxWidth = 38 };
    /// <summary>
    /// No count of 0 matches -1, so the first pass draws even for 0 of 0 points.
    /// </summary>
    private (int Points, int Max, int Seconds, bool ShowsTotal) shown = (-1, 0, 0, false);
    private bool showsTotal;

    public EntryPointClock() => Add(
        gauge,
        new Sprite("energy") { Size = new(17, 17) },
        timer = new Button
        {
            X = 130,
            Size = new(46, 28),
            IgnoresSecondClick = true,
            Tapped = () => showsTotal = !showsTotal,
            Nodes = [new Sprite("purse") { Size = new(46, 12) }, time],
        });

    public bool Enabled { set => timer.Enabled = value; }

    protected override void LateUpdate()
    {
        int points = UserDataManager.GetEntryPoint();
        int max = UserDataManager.GetMaxEntryPoint();
        int rest = points < max ? UserDataManager.GetRecoveryTime() : 0;
        if (shown == (points, max, rest, showsTotal))
            return;

        shown = (points, max, rest, showsTotal);
        gauge.Show(TextManager.Format("common/header/entryPoint", points, max), points / Math.Max(1f, max));
        timer.Active = rest > 0;
        // Runs from a full period down to 1. With a period of 180, a rest of 360 gives 180 and 361
        // gives 1, where a plain remainder would give 0 for 360.
        int next = (rest - 1) % UserDataManager.GetOneRecoveryTime() + 1;
        time.Text = showsTotal
            ? TextManager.Format("common/header/recoveryTotalTime", rest / 3600, rest / 60 % 60, rest % 60)
            : TextManager.Format("common/header/recoveryTime", next / 60, next % 60);
    }
}

using System.Diagnostics;

namespace Rosette.Client.Draws;

/// <summary>What the player watches between a draw and its result. It ends once, whether it was played, skipped or never loaded.</summary>
public abstract class DrawShow : Node
{
    /// <summary>Seconds that loading may take.</summary>
    private const float Patience = 8;

    private readonly Button skip;
    private bool isSkipped;

    protected DrawShow()
    {
        skip = new("gacha/show/skip", "button-cream") { At = new(280, -24), Size = new(64, 30), Z = -2, Silent = true };
        skip.Caption!.TextSize = Styles.Value.Size;
        skip.Tapped = () => isSkipped = true;
        Add(new Curtain(Colors.NightDeep), skip);
    }

    /// <summary>Whether it waits for the tap that sets it going.</summary>
    public bool WaitsForTap => !skip.Active;

    /// <param name="raiseCurtain">Called when there is something to see.</param>
    public async Routine Play(Action raiseCurtain)
    {
        if (await LoadsInTime())
        {
            raiseCurtain();
            Routine acts = Run(Acts());
            await Until(() => acts.IsCompleted || isSkipped);
        }

        StopRoutines();
        SoundManager.StopSeAll();
    }

    // A horse may still crack its whip while the picture fades.
    protected override void Destroyed() => SoundManager.StopSeAll();

    /// <summary>Does what takes time, in the dark.</summary>
    protected virtual Routine Load() => Routine.All();

    protected abstract Routine Acts();

    /// <summary>Waits for a tap anywhere. There is nothing to skip meanwhile.</summary>
    protected async Routine WaitForTap()
    {
        skip.Active = false;
        await TapAnywhere.Over(this);
        skip.Active = true;
    }

    private async Routine<bool> LoadsInTime()
    {
        double limit = App.Current.Clock.Time + Patience;
        LoadingManager.Play(isBlackBoard: true);
        try
        {
            Routine<bool> loading = Run(TryLoad());
            await Until(() => loading.IsCompleted || App.Current.Clock.Time > limit);
            return loading.IsCompleted && await loading;
        }
        finally
        {
            LoadingManager.Pause();
        }
    }

    private async Routine<bool> TryLoad()
    {
        try
        {
            await Load();
            await App.Current.Preloads.Finish();
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            // The draw is paid: its result must come all the same.
            Trace.WriteLine($"The show of a draw can't be loaded: {error}");
            return false;
        }
    }
}

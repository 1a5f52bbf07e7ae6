namespace Rosette.Client.Racing;

/// <summary>The star that blinks while the bonus of an all-clear waits for the next turn, and flickers out when it is used.</summary>
public sealed class AllClearWaiting : Node
{
    private const int Flickers = 15;

    private bool isWaiting;

    public AllClearWaiting()
    {
        Add(
            new Sprite("all-clear-star") { X = -26, Size = new(20) },
            new Label(TextManager.GetText("race/bonus"), Styles.Value.OnCloth()) { X = -15, Anchor = Anchor.Left });
        Alpha = 0;
    }

    public void Show(bool waits)
    {
        if (waits == isWaiting)
            return;

        isWaiting = waits;
        StopRoutines();
        if (waits)
            Run(Blink(int.MaxValue, 0.25f));
        else
            Flicker();
    }

    /// <summary>Goes without a sign: the race is over.</summary>
    public void Hide()
    {
        StopRoutines();
        Alpha = 0;
        isWaiting = false;
    }

    public void Flicker()
    {
        SoundManager.PlaySe(SeType.RaceSkill);
        Run(Blink(Flickers, 0.05f));
    }

    private async Routine Blink(int times, float seconds)
    {
        for (int i = 0; i < times; i++)
        {
            Alpha = 1 - i % 2;
            await Seconds(seconds);
        }

        Alpha = 0;
    }
}

/*
 * Runs a signed number from the value on show to a new total, so a count that is interrupted goes
 * on from where it stood.
 */
namespace Rosette.Client.Racing;

/// <summary>The recovery or the poison that a turn has brought so far, with its sign.</summary>
public sealed class GatheredAmount : Label
{
    private Tween? counting;
    private int shown;

    public GatheredAmount(Color color) : base(Styles.Name.OnCloth() with { Color = Color.Lerp(color, Color.White, 0.7f) }) => Y = 1;

    public int Amount { get; private set; }

    public bool IsCounting => counting is { IsCompleted: false };

    public void CountTo(int amount, float seconds)
    {
        if (amount == Amount)
            return;

        int from = shown;
        Amount = amount;
        counting?.Stop();
        counting = Tween(seconds, t => Count(from, t), Ease.Linear);
    }

    public void Reset()
    {
        // Stopped first, or a running tween would write its number back.
        counting?.Stop();
        Amount = shown = 0;
        Text = "";
        Alpha = 1;
    }

    private void Count(int from, float share)
    {
        // Half way from 0 to 300 this gives +150 at zoom 1.4; a value of 0 gives no text.
        shown = (int)double.Lerp(from, Amount, share);
        Text = $"{shown:+#,0;-#,0;''}";
        Zoom = 1 + 0.4f * MathF.Sin(share * MathF.PI);
    }
}

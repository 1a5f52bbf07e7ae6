/*
 * Shows chains and a turn count while the last turn given to SetTurn is above 0, and moves the
 * chains to a random height about every 0.08 seconds.
 */
namespace Rosette.Client.Racing;

/// <summary>The rattling chains on the card of a bound horse, and the turns that they hold.</summary>
public sealed class BindEffect : Node
{
    private const float RattleInterval = 0.08f;

    private static readonly Engine.Range Rattle = new(-0.8f, 0.8f);

    private readonly Sprite chains = new("bound") { Size = new(HorsePanel.CardSide) };
    private readonly Label turns = new(Styles.Title.OnCloth()) { At = new(14, -14) };
    private float untilRattle;

    public BindEffect()
    {
        Add(chains, turns);
        Active = false;
    }

    public void SetTurn(int turn)
    {
        Active = turn > 0;
        turns.Text = $"{turn}";
    }

    protected override void Update()
    {
        untilRattle -= App.Current.Clock.Delta;
        if (untilRattle > 0)
            return;

        // The overshoot is dropped, so a slow frame gives one shift, not several.
        untilRattle = RattleInterval;
        chains.Y = Rattle.Pick(App.Current.Random);
    }
}

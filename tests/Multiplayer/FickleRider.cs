using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A player who does by chance all that a turn allows, looks at horses while he waits, and answers every notice.</summary>
public sealed class FickleRider(GameLogic screen, int seed) : Node
{
    private readonly Random random = new(seed);

    protected override void Start() => Run(Ride());

    private async Routine Ride()
    {
        while (true)
        {
            await Seconds(0.1f + random.NextSingle() / 2);
            if (CommonWindow.IsActive)
                Press("OK");
            else if (screen.Find<HorseSkillWindow>() is { } window)
                (ButtonOf("Use!") ?? window.Find<Button>())!.Tap();
            else if (screen.IsWaitingForPlayer)
                await Act();
            else if (MultiPlayManager.IsMultiOtherTurn && random.Next(10) == 0)
                TapAny<HorsePanel>();
        }
    }

    private async Routine Act()
    {
        int turn = screen.Race.Turns.TurnInRace;
        switch (random.Next(30))
        {
            case 0: await Seconds(13); break;
            case < 3: AskForRoute(); break;
            case < 6: TapAny<EnemyGauge>(); break;
            case < 20: TapAny<HorsePanel>(); break;
            default:
                var hand = new SampleRider(screen) { Turns = 1, Route = Route };
                Add(hand);
                await Until(() => screen.Race.Turns.TurnInRace > turn || CommonWindow.IsActive || screen.Race.Phase != GamePhase.Puzzle);
                hand.Destroy();
                App.Current.Touches.Up(App.Current.Touches.At);
                break;
        }
    }

    private void AskForRoute() => screen.Find<RaceHud>()!.Children.OfType<Button>().First(button => button.Look == "button-cream").Tap();

    private static IReadOnlyList<Cell> Route(PieceField blocks) =>
        new ThreadBreadthFirst(blocks).Search(8, 3)?.Cells ?? [new(0, 0), new(1, 0)];

    private static Button? ButtonOf(string caption) => App.Current.Root.Find<Button>(button => button.Caption?.Text == caption);

    private static void Press(string caption) => ButtonOf(caption)?.Tap();

    private void TapAny<T>() where T : Button
    {
        T[] buttons = [.. screen.All<T>()];
        if (buttons.Length > 0)
            buttons[random.Next(buttons.Length)].Tap();
    }
}

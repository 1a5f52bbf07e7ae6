using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Tests;

/// <summary>What a player does in the lists of horses.</summary>
public static class StableSteps
{
    /// <summary>Scrolls to the first horse that passes a test, and taps its card.</summary>
    public static void TapCard(this TestGame game, Func<NwDataUserHorse, bool> isWanted)
    {
        game.WaitFor(() => MenuBase.CurMenuBase is HorseListManageBase && MenuBase.IsFinished && !game.App.InputLock.Locked);
        PagedList<NwDataUserHorse> list = game.Do(static () => MenuBase.CurMenuBase!.Find<PagedList<NwDataUserHorse>>()!);
        for (int first = 0; first < list.Scroll.Count; first += list.Scroll.Columns)
        {
            game.Do(() => list.Scroll.JumpTo(first));
            if (list.Cells.FirstOrDefault(cell => isWanted(cell.Thing)).Cell is Card card)
            {
                game.Do(card.Tap);
                game.Frames(2);
                return;
            }
        }

        game.Fail("The list has no such horse.");
    }

    /// <summary>Taps a stack, then plus until so many more are picked, and closes the picker.</summary>
    public static void PickStack(this TestGame game, Func<NwDataUserHorse, bool> isWanted, int count)
    {
        game.TapCard(isWanted);
        Button plus = game.App.Root.Find<CountSelectUI>()!.All<Button>().Last();
        for (int picked = 1; picked < count; picked++)
            game.Tap(plus);
        game.Tap(new Vector2(2, -300));
        game.Frames(3);
    }
}

using Rosette.Client.Home;

namespace Rosette.Tests;

public static class Greeting
{
    /// <summary>Taps through the news and the boards of a login, up to the home screen. Returns the titles that were shown.</summary>
    public static List<string> ArriveHome(this TestGame game)
    {
        List<string> titles = [];
        game.WaitFor(() => game.App.Root.Find<LoginMenu>() != null);
        while (true)
        {
            WindowPanel? board = null;
            game.WaitFor(() => !game.App.InputLock.Locked && ((board = OpenBoard()) != null || game.Sees("To the farm")));
            if (board == null)
                return titles;

            titles.Add(board.Title.Text);
            game.Tap(board.Buttons[^1]);
        }

        WindowPanel? OpenBoard() => game.App.Root.Find<WindowPanel>(panel => !panel.SuspendedInTree && panel.Buttons[^1].Enabled);
    }
}

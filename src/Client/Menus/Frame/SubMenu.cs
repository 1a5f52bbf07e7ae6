namespace Rosette.Client.Menus;

/// <summary>
/// A window over the screen and under the title bar. The back button closes it, and several may lie on each other. It holds a
/// curtain, a step on the back stack and the title bar's other buttons, and gives them up however it ends.
/// <code>public static Routine Show(NwDataUserLei lei) => new MenuLeiDetail(lei).Open();</code>
/// </summary>
public abstract class SubMenu : Node
{
    // The depths that one window may use for its own children.
    private const float DepthEach = 12;
    private const float Rise = 24;

    private readonly Curtain curtain = new(Colors.Veil) { Z = 1 };
    private bool isClosed;

    protected SubMenu() => Add(curtain);

    public static bool IsOpen => App.Current.Overlay<Layer>().Child<SubMenu>() != null;

    /// <summary>The room between title bar and footer.</summary>
    protected static Box Area => MenuFrame.Area;

    private static IEnumerable<SubMenu> OpenOnes => App.Current.Overlay<Layer>().Children.OfType<SubMenu>().Where(static one => one.Alive);

    /// <summary>Ends all windows at once. Whoever awaits one goes on as after the back button.</summary>
    public static void CloseAll() => App.Current.Overlay<Layer>().Clear();

    public void Close() => isClosed = true;

    /// <summary>What the back button does. An override that keeps the window open gets the next tap too.</summary>
    protected virtual void TouchBack() => Close();

    /// <summary>Shows the window and waits until it is closed. It is destroyed afterwards.</summary>
    protected async Routine Open()
    {
        TitleBoardManager board = TitleBoardManager.Instance;
        Z = Depths.SubMenu - DepthEach * OpenOnes.Count();
        App.Current.Overlay<Layer>().Add(this);
        using IDisposable cover = board.Cover(Back);
        try
        {
            await Move(from: 0, to: 1, GlobalConfig.MenuOutTime);
            await Until(() => isClosed || !Alive);
            await Move(from: 1, to: 0, GlobalConfig.MenuOutTime / 2);
        }
        finally
        {
            board.RemoveCallback(Back);
            Destroy();
        }
    }

    private void Back()
    {
        TitleBoardManager.Instance.AddCallback(Back);
        TouchBack();
    }

    private async Routine Move(float from, float to, float seconds)
    {
        using IDisposable hold = App.Current.InputLock.Hold("sub-menu");
        for (float time = 0; time < seconds && Alive; time += Clock.Step)
        {
            Appear(float.Lerp(from, to, Ease.QuadOut.At(time / seconds)));
            await NextFrame;
        }

        Appear(to);
    }

    private void Appear(float share)
    {
        Alpha = share;
        Y = (share - 1) * Rise;
        curtain.Y = -Y;
    }

    private sealed class Layer : Node;
}

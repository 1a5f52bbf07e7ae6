using Rosette.Client.Menus;

namespace Rosette.Client.Draws;

/// <summary>Takes the whole screen from the menus for the show of a draw and its result, and gives it back however they end.</summary>
public sealed class DrawStage : Node, IHoldsInvitations
{
    /// <summary>Seconds of darkness at most until the next screen has come, and as many again until its pictures are loaded.</summary>
    private const float LongestWait = 3;

    public DrawStage() => Z = Depths.TitleBoard - 1;

    public bool IsHolding => Children.Any(static part => part.Alive);

    /// <param name="covered">Called when the menus are out of sight.</param>
    public static async Routine Present(DrawShow show, GachaResult result, Action? covered = null)
    {
        MainMenuLogic menu = MainMenuLogic.Instance!;
        DrawStage stage = App.Current.Overlay<DrawStage>();
        show.Suspended = result.Suspended = true;
        stage.Add(show, result);
        try
        {
            await menu.BlackEffectIn();
            covered?.Invoke();
            menu.Header.Hide();
            menu.Footer.Hide();
            TitleBar.None.Show();

            show.Suspended = false;
            await show.Play(raiseCurtain: () => menu.Run(menu.EffectOut()));
            await menu.BlackEffectIn();
            show.Destroy();

            result.Suspended = false;
            SoundManager.PlayBgm(BgmType.Menu);
            _ = menu.Run(menu.EffectOut());
            await result.Play();
            await menu.BlackEffectIn();
        }
        finally
        {
            stage.Clear();
            if (menu.Alive)
                Restore(menu);
        }
    }

    private static void Restore(MainMenuLogic menu)
    {
        menu.Header.Show(isAbsolute: true);
        menu.Footer.Show(isAbsolute: true);
        TitleBar.Plain.Show();
        menu.Run(RaiseCurtain(menu));
    }

    /// <summary>Waits in the dark until the next screen stands there with its pictures: the show has taken their room.</summary>
    private static async Routine RaiseCurtain(MainMenuLogic menu)
    {
        await WaitInTheDark(HasArrived);
        IEnumerable<AssetSprite> pictures = menu.All<AssetSprite>().Where(PopupLayer.IsShown);
        Texture[] inSight = [.. pictures.Select(static sprite => sprite.Picture?.Texture).OfType<Texture>()];

        // What has come gets time of its own, so that a slow machine shows it whole.
        Routine loading = menu.Run(App.Current.Preloads.Finish(inSight));
        await WaitInTheDark(() => loading.IsCompleted);
        loading.Stop();
        await menu.EffectOut();

        bool HasArrived() => MenuBase.IsFinished
            && MenuBase.CurMenuBase is { Children.Count: > 0 } screen
            && screen.All<AssetSprite>().All(static picture => !picture.IsComing);
    }

    private static Routine WaitInTheDark(Func<bool> isDone)
    {
        double limit = App.Current.Clock.Time + LongestWait;
        return Until(() => isDone() || App.Current.Clock.Time > limit);
    }
}

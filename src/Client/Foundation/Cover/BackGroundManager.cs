/*
 * Keeps one picture behind the menus and swaps it on request. The static methods pass each call to
 * a node that the app provides, which remembers the current type and the sprite on show. A change
 * of type exchanges the sprite, and the colour is applied after that.
 */
namespace Rosette.Client;

public enum BackGroundType
{
    Home = 1,
    Menu,
    Race,
    None,
}

/// <summary>The picture behind the menus. A new one fades in over the old.</summary>
public static class BackGroundManager
{
    private static BackGround Ground => App.Current.Cover<BackGround>();

    public static void Change(BackGroundType type, Color? color = null) => Ground.Change(type, color ?? Color.White);

    public static void Show() => Ground.Active = true;

    public static void Hide() => Ground.Active = false;

    private sealed class BackGround : Node
    {
        private const float CrossFade = 0.3f;
        private BackGroundType type = BackGroundType.None;
        private Sprite? shown;

        public BackGround() => Z = Depths.BackGround;

        public void Change(BackGroundType to, Color color)
        {
            // Asking for the current type again only changes the colour, so the picture does not
            // fade in anew.
            if (to != type)
            {
                type = to;
                Cover(to switch
                {
                    BackGroundType.None => null,
                    BackGroundType.Home => "ground-course",
                    _ => "ground-menu",
                });
            }

            if (shown.Exists())
                shown.Color = color;
        }

        private void Cover(string? picture)
        {
            Sprite? old = shown;
            shown = null;
            if (picture == null)
            {
                Clear();
                return;
            }

            shown = new Sprite(picture) { Anchor = Anchor.TopLeft, Alpha = 0 };
            Add(shown);
            // The old picture stays until the new one is opaque, or the fade would let through
            // what lies behind. For None there is no fade: the node is cleared at once.
            shown.FadeTo(1, CrossFade, Ease.Linear).Ended = () => old?.Destroy();
        }
    }
}

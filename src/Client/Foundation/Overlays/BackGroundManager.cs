namespace Rosette.Client;

public enum BackGroundType
{
    Home = 1,
    Menu,
    Race,
    None,
}

/// <summary>The background of the menus. A new one cross-fades over the old; a scene's first is there at once.</summary>
public static class BackGroundManager
{
    private static BackGround Ground => App.Current.Overlay<BackGround>();

    /// <param name="color">Tints the picture, for example at night.</param>
    public static void Change(BackGroundType type, Color? color = null) => Ground.Change(type, color ?? Color.White);

    public static void Show() => Ground.Active = true;

    public static void Hide() => Ground.Active = false;

    private sealed class BackGround : Node
    {
        private const float CrossFade = 0.3f;

        private BackGroundType type = BackGroundType.None;
        private Color color;
        private Sprite? shown;
        private bool awaitsHome;

        public BackGround()
        {
            Z = Depths.BackGround;
            Preload(App.Current.Pictures["ground-menu"].Texture);
        }

        public void Change(BackGroundType next, Color with)
        {
            color = with;
            if (shown.Exists())
                shown.Color = color;
            if (next == type)
                return;

            // Cancel a background that is still loading.
            StopRoutines();
            type = next;
            awaitsHome = type == BackGroundType.Home;
            if (awaitsHome)
                Run(FetchHome());
            else if (type == BackGroundType.None)
                Clear();
            else
                Cover(App.Current.Pictures["ground-menu"], standsOnFooter: true);
        }

        // A load ends when the node is hidden.
        protected override void ActiveChanged()
        {
            if (Active && awaitsHome)
                Run(FetchHome());
        }

        // The home background comes from the server, because it changes with the seasons.
        private async Routine FetchHome()
        {
            int version = NwCmdBasicInfo.Known?.HomeBgIversion ?? AssetBundleManager.DefaultImageVersion;
            if (await AssetBundleManager.LoadTexture(AssetType.HomeBackground, 1, version) is { } view)
                Cover(Picture.Whole(view));
            awaitsHome = false;
        }

        /// <param name="standsOnFooter">A short screen cuts off its top, and not its foot.</param>
        private void Cover(Picture picture, bool standsOnFooter = false)
        {
            Sprite? old = shown;
            var ground = new Sprite(picture) { Anchor = Anchor.TopLeft, Color = color, Alpha = old.Exists() ? 0 : 1 };
            ground.Size *= GlobalConfig.DefaultWindowWidth / ground.Width;
            if (standsOnFooter)
                ground.Add(new LayoutAdjuster(() => ground.Y = ground.Height - App.Current.Height));
            Add(shown = ground);
            shown.FadeTo(1, CrossFade, Ease.Linear).Ended = () => old?.Destroy();
        }
    }
}

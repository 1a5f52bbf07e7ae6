namespace Rosette.Client;

public enum BackGroundType
{
    Home = 1,
    Menu,
    Race,
    None,
}

/// <summary>The background of the menus. The old one fades away over the new; a scene's first is there at once.</summary>
public static class BackGroundManager
{
    private static BackGround Ground => App.Current.Overlay<BackGround>();

    /// <param name="color">Tints the picture, for example at night.</param>
    public static void Change(BackGroundType type, Color? color = null) => Ground.Change(type, color ?? Color.White);

    public static void Show() => Ground.Active = true;

    public static void Hide() => Ground.Active = false;

    /// <summary>The home background. It comes from the server, because it changes with the seasons.</summary>
    public static Routine<Texture?> LoadHome() => AssetBundleManager.LoadTexture(
        AssetType.HomeBackground, 1, NwCmdBasicInfo.Known?.HomeBgIversion ?? AssetBundleManager.DefaultImageVersion);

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

        private async Routine FetchHome()
        {
            if (await LoadHome() is { } view)
                Cover(Picture.Whole(view));
            awaitsHome = false;
        }

        /// <param name="standsOnFooter">A short screen cuts off its top, and not its foot.</param>
        private void Cover(Picture picture, bool standsOnFooter = false)
        {
            Sprite? old = shown;
            var ground = new Sprite(picture) { Anchor = Anchor.TopLeft, Color = color };
            ground.Size *= App.Width / ground.Width;
            if (standsOnFooter)
                ground.Add(new LayoutAdjuster(() => ground.Y = ground.Height - App.Current.Height));
            Insert(0, shown = ground);
            if (old.Exists())
                old.Run(Uncover(old, picture.Texture));
        }

        // The old ground stands before the new one until that is really there.
        private static async Routine Uncover(Sprite old, Texture next)
        {
            await Until(() => App.Current.Preloads.IsLoaded(next));
            await old.FadeTo(0, CrossFade, Ease.Linear).Done;
            old.Destroy();
        }
    }
}

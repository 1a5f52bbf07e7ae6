namespace Rosette.Client;

public enum BackGroundType
{
    Home = 1,
    Menu,
    Race,
    None,
}

/// <summary>The background of the menus. Another one comes through a moment of haze; a scene's first is there at once.</summary>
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
        private const float HazeTime = 0.15f;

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
            if (Children is [Sprite only] && only.Picture!.Texture == picture.Texture)
                return;

            var ground = new Sprite(picture) { Anchor = Anchor.TopLeft, Color = color };
            ground.Size *= App.Width / ground.Width;
            if (standsOnFooter)
                ground.Add(new LayoutAdjuster(() => ground.Y = ground.Height - App.Current.Height));
            Insert(0, shown = ground);
            if (Children.Count > 1)
                Run(Uncover(ground));
        }

        /// <summary>
        /// The old ground stands before the new one until that is really there. Each has a racecourse, and they would show through each
        /// other: so a haze lies between them, and clears once the old one has gone.
        /// </summary>
        private async Routine Uncover(Sprite ground)
        {
            Node[] former = [.. Children.Where(node => node != ground)];
            await Until(() => App.Current.Preloads.IsLoaded(ground.Picture!.Texture));

            var haze = new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(App.Width, App.Current.Height), Color = Colors.Cream };
            Insert(1, haze);
            foreach (Node old in former)
            {
                old.StopTweens();
                old.FadeTo(0, HazeTime, Ease.Linear).Ended = old.Destroy;
            }

            await Seconds(HazeTime);
            haze.FadeTo(0, HazeTime, Ease.Linear).Ended = haze.Destroy;
        }
    }
}

namespace Rosette.Engine;

/// <summary>
/// The textures that nodes want on the GPU whether they are drawn or not, in the order they were asked for. Those of a screen that has
/// left don't count for long, until it comes back.
/// </summary>
public sealed class Preloads
{
    /// <summary>So many frames a screen that is away keeps its textures: whoever looks around finds the last screens whole.</summary>
    public const int FramesAfterLeaving = 20 * 60;

    private readonly List<Wish> wishes = [];
    private readonly List<Texture> wanted = [];
    private int waiters;

    /// <summary>The host's answer to whether a texture has arrived. A headless game misses none.</summary>
    public Predicate<Texture> IsLoaded { get; set; } = static _ => true;

    /// <summary>Somebody waits for them, so the host may spend its frames on them.</summary>
    public bool IsUrgent => waiters > 0;

    public int Count => wanted.Count;

    public Texture this[int index] => wanted[index];

    /// <summary>Keeps textures loaded for as long as their owner lives and has not left the screen for long.</summary>
    public void Add(Node owner, params IEnumerable<Texture> textures)
    {
        foreach (Texture texture in textures)
        {
            wishes.Add(new(owner, texture));
            wanted.Add(texture);
        }
    }

    /// <summary>Waits until all have arrived: behind a fade, for a scene that can't spare the time later.</summary>
    public async Routine Finish()
    {
        waiters++;
        try
        {
            await Routine.Until(() => wanted.TrueForAll(texture => IsLoaded(texture)));
        }
        finally
        {
            waiters--;
        }
    }

    /// <summary>Loads these before all others, and waits for them alone. They stay only if they are soon drawn.</summary>
    public async Routine Finish(IReadOnlyCollection<Texture> first)
    {
        var owner = new Node();
        wishes.InsertRange(0, first.Select(texture => new Wish(owner, texture)));
        waiters++;
        try
        {
            await Routine.Until(() => first.All(texture => IsLoaded(texture)));
        }
        finally
        {
            waiters--;
            wishes.RemoveAll(wish => wish.Owner == owner);
        }
    }

    /// <summary>Lets go at once of what screens that are away still keep. Call it before much else is loaded.</summary>
    public void ReleaseAway()
    {
        foreach (Wish wish in wishes)
            wish.Release();
    }

    /// <summary>Called each frame: forgets the wishes of nodes that are gone, and puts off those of nodes that are away.</summary>
    internal void Review()
    {
        wishes.RemoveAll(static wish => !wish.Owner.Alive);
        wanted.Clear();
        foreach (Wish wish in wishes)
        {
            if (!wish.IsAway())
                wanted.Add(wish.Texture);
        }
    }

    private sealed class Wish(Node owner, Texture texture)
    {
        // Who has not come yet is preparing to.
        private int? framesLeft;

        public Node Owner => owner;

        public Texture Texture => texture;

        public bool IsAway()
        {
            if (owner is { ActiveInTree: true, SuspendedInTree: false })
                framesLeft = FramesAfterLeaving;
            else if (framesLeft > 0)
                framesLeft--;
            return framesLeft == 0;
        }

        // One that is here starts anew with the next frame.
        public void Release() => framesLeft = framesLeft == null ? null : 0;
    }
}

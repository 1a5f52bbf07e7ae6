namespace Rosette.Engine;

/// <summary>The textures that living nodes want on the GPU whether they are drawn or not, in the order they were asked for.</summary>
public sealed class Preloads
{
    private readonly List<(Node Owner, Texture Texture)> wanted = [];
    private int waiters;

    /// <summary>The host's answer to whether a texture has arrived. A headless game misses none.</summary>
    public Predicate<Texture> IsLoaded { get; set; } = static _ => true;

    /// <summary>Somebody waits for them, so the host may spend its frames on them.</summary>
    public bool IsUrgent => waiters > 0;

    public int Count => wanted.Count;

    public Texture this[int index] => wanted[index].Texture;

    /// <summary>Keeps textures loaded for as long as their owner lives.</summary>
    public void Add(Node owner, params IEnumerable<Texture> textures) => wanted.AddRange(textures.Select(texture => (owner, texture)));

    /// <summary>Waits until all have arrived: behind a fade, for a scene that can't spare the time later.</summary>
    public async Routine Finish()
    {
        waiters++;
        try
        {
            await Routine.Until(() => wanted.TrueForAll(preload => IsLoaded(preload.Texture)));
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
        wanted.InsertRange(0, first.Select(texture => (owner, texture)));
        waiters++;
        try
        {
            await Routine.Until(() => first.All(texture => IsLoaded(texture)));
        }
        finally
        {
            waiters--;
            wanted.RemoveAll(preload => preload.Owner == owner);
        }
    }

    internal void DropOrphans() => wanted.RemoveAll(static preload => !preload.Owner.Alive);
}

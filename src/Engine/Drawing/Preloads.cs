namespace Rosette.Engine;

/// <summary>The textures that living nodes want on the GPU whether they are drawn or not, in the order they were asked for.</summary>
public sealed class Preloads
{
    private readonly List<(Node Owner, Texture Texture)> wanted = [];

    public int Count => wanted.Count;

    public Texture this[int index] => wanted[index].Texture;

    /// <summary>Keeps textures loaded for as long as their owner lives.</summary>
    public void Add(Node owner, params IEnumerable<Texture> textures) => wanted.AddRange(textures.Select(texture => (owner, texture)));

    internal void DropOrphans() => wanted.RemoveAll(static preload => !preload.Owner.Alive);
}

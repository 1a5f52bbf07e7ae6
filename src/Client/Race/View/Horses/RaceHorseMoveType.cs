namespace Rosette.Client.Racing;

/// <summary>A horse's part in an encounter: where it runs beside the player's horse, and from where it comes.</summary>
/// <param name="Slot">0 for the player's horse, 1 for the next one ahead, -1 for the next one behind.</param>
public readonly record struct RaceHorseMoveType(int Slot)
{
    /// <summary>Metres from its home at which a rival comes into the picture.</summary>
    public const float EntryMetres = 9;

    public static RaceHorseMoveType Player => default;

    /// <summary>The horses take turns in two rows. 0 is the one near the camera, where the player's horse runs.</summary>
    public int Row => Slot & 1;

    /// <summary>Metres ahead of its home at which it begins: the field closes in on those ahead, and the pursuers come up.</summary>
    public float Entry => Math.Sign(Slot) * EntryMetres;

    /// <summary>The parts of a whole line-up, the last horse first.</summary>
    public static IEnumerable<RaceHorseMoveType> LineUp(int ahead, int behind) =>
        Enumerable.Range(-behind, ahead + 1 + behind).Select(static slot => new RaceHorseMoveType(slot));
}

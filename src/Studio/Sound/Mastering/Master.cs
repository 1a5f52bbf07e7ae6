namespace Rosette.Studio;

/// <summary>Brings every sound of a kind to its level and packs it.</summary>
/// <param name="Level">In LUFS, of the loudest moment.</param>
public sealed record Master(string Folder, double Level)
{
    // Music lies under everything. The game plays a voice on two channels at full volume and an effect on one at half,
    // so voices are written softer to come out a little above the effects.
    public static readonly Master Effect = new("sounds", -16), Voice = new("voices", -26);

    private const double MusicLoudness = -20;
    private const float Quality = 0.4f, MusicQuality = 0.35f;

    public byte[] Press(Recipe recipe)
    {
        // Everything stands in the same small room; a sound without any seems glued on.
        Wave wave = recipe.Loops ? recipe.Make() : recipe.Make().Room(0.35, wet: -16).Trim();
        Wave levelled = Limiter.Limit(wave.Loud(Level + recipe.Level), recipe.Loops);
        return OggFile.Pack(levelled, recipe.Loops, recipe.Name, Quality);
    }

    /// <summary>A tune gets its level over its whole length.</summary>
    public static byte[] Press(Orchestra orchestra, Score score)
    {
        Wave tune = orchestra.Play(score);
        Wave levelled = Limiter.Limit(tune.Louder(MusicLoudness - Loudness.Whole(tune)), score.Loops);
        return OggFile.Pack(levelled, score.Loops, score.Title, MusicQuality);
    }
}

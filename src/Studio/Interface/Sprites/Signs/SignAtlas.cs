namespace Rosette.Studio;

/// <summary>The icons of skills and horse types.</summary>
public static class SignAtlas
{
    [Atlas("signs")]
    public static IEnumerable<Sprite> All() => [.. SkillIcons.All(), .. HorseTypeIcons.All()];
}

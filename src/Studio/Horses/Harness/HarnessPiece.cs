using static Rosette.Studio.Weave;

namespace Rosette.Studio;

/// <summary>How a piece of harness looks; its kind stands in the season's list.</summary>
public sealed record HarnessPiece(string Name, uint Color, uint Second, Weave Weave, float Shine = 0.4f, CharmKind? Charm = null)
{
    private const float Metal = 1.4f;

    public static IReadOnlyList<HarnessPiece> All { get; } =
    [
        new("Felt Hood", 0x4C8A5A, 0x3C7048, Plain, 0.15f),
        new("Storm Hood", 0x2F4FB0, 0xFFE14D, Bolts),
        new("Dragon Hood", 0xB02A2A, 0xE8A82C, Scales, 0.8f),
        new("Velvet Ears", 0xE85C9A, 0xC83C7C, Plain, 0.6f),
        new("Silent Ears", 0x2A3F7C, 0xE8ECF8, Quilt),
        new("Deaf Ear Caps", 0xE8A82C, 0x3A3A44, Studs, 0.7f),
        new("Postman's Ears", 0xC8282E, 0xFFFFFF, Stripes),
        new("Running Bandage", 0xE8402C, 0xC02A1C, Stripes),
        new("Padded Bandage", 0x3C8CE0, 0xBFE0FF, Quilt),
        new("Herb Bandage", 0x5CAE4A, 0xD8F0A8, Pebbles),
        new("Racing Silk Wraps", 0xD8286C, 0xFFD24A, Stripes, 1.1f),
        new("Turf Wraps", 0x1F8A4C, 0xA8E06A, Flames),
        new("Sand Wraps", 0xD8A85C, 0x8A5A30, Dots),
        new("Sheepskin Roll", 0xFFF3DC, 0xE8D4B0, Pebbles, 0.1f),
        new("Milestone Roll", 0x8A94A8, 0xFFFFFF, Pebbles, 0.1f),
        new("Team Roll", 0x2458C4, 0xFFFFFF, Stripes, 0.1f),
        new("Sprinter's Roll", 0xE8321F, 0xFFE14D, Stripes, 0.1f),
        new("Narrow Blinkers", 0xA8683C, 0x7A4322, Plain, 0.8f),
        new("Iron Blinkers", 0x8C96A8, 0x4A5264, Studs, Metal),
        new("Spotter's Blinkers", 0x1F9650, 0xFFFFFF, Chequers, 0.8f),
        new("Golden Blinkers", 0xF2B632, 0xFFF3B0, Scales, Metal),
        new("Calm Goggles", 0x7AC0E8, 0x3F7FB0, Plain, 0.9f),
        new("Clockwork Goggles", 0xE0A040, 0x7A4A1C, Plain, Metal),
        new("Thunder Goggles", 0xF2C21E, 0x1E1E28, Stripes, 0.9f),
        new("Crystal Goggles", 0xD0B0FF, 0xFFFFFF, Plain, 1.8f),
        new("Plain Browband", 0xD89050, 0x8A4A28, Plain, 0.9f),
        new("Parade Browband", 0xC81E3C, 0xFFD24A, Chequers, 1),
        new("Flame Browband", 0xE8321F, 0xFFD24A, Flames, 1),
        new("Pebble Browband", 0x5C88A8, 0xE8D8B8, Pebbles, 1),
        new("Ladies' Browband", 0xFF8FB8, 0xFFFFFF, Dots, 1, CharmKind.Bow),
        new("Novice Browband", 0x5CC06A, 0xFFFFFF, Stripes, 0.9f),
        new("Star Browband", 0x2A3F9C, 0xFFE14D, Dots, 1, CharmKind.Star),
        new("School Cheeks", 0x2458C4, 0xA8C8FF, Pebbles, 0.1f),
        new("Compass Cheeks", 0xD82A2E, 0xFFFFFF, Chequers, 0.1f),
        new("Gentlemen's Cheeks", 0xC8CCD8, 0x3A3A44, Stripes, 0.1f),
        new("Noble Cheeks", 0x7A3AB4, 0xFFD24A, Stripes, 0.1f),
        new("Seven Star Cheeks", 0xFFC21E, 0xFFFFFF, Dots, 0.2f),
        new("Kindle's Scarf", 0xE23A1E, 0xFFD24A, Plain, 0.3f, CharmKind.Scarf),
        new("Fairground Bells", 0xE8323C, 0xFFFFFF, Stripes, 0.5f, CharmKind.Bell),
        new("Cavalier's Plume", 0xB8242C, 0xFFF6E4, Plain, 0.9f, CharmKind.Plume),
    ];
}

using static Rosette.Studio.Petal;
using static Rosette.Studio.Pendant;

namespace Rosette.Studio;

public enum Pendant { None, Ribbon, Stone, Star, Flame, Bolt, Sun, Leaf, Horn, Wisdom, Crown, Moon, Tent, Rosette }

/// <summary>A garland: its flower, the smaller one between, and what hangs at its lowest point.</summary>
public sealed record Lei(string Name, Blossom Flower, Blossom Between, Pendant Pendant = None, uint Color = 0xCC1740)
{
    private static readonly Blossom
        Buds = new(Round, 5, 0xFFFFFF, 0xF5C32E), Berries = new(Round, 4, 0xD8343C, 0xFFD9A0, Wide: 1.3f, HeartSize: 0.2f),
        Stars = new(Pointed, 5, 0xFFE98A, 0xFFFFFF), Leaves = new(Pointed, 4, 0x4FAE4A, 0x4FAE4A, HeartSize: 0);

    public static Blossom Filler(uint color) => new(Round, 5, color, 0xFFF3C0);

    /// <summary>By the names of the season's list.</summary>
    public static IReadOnlyList<Lei> All { get; } =
    [
        new("Poppy Lei", new(Round, 4, 0xE8321F, 0x2A1A1E, Wide: 1.45f, HeartSize: 0.26f) { Throat = 0x3A1026 }, Buds),
        new("Forget-me-not Lei", new(Round, 5, 0x5AA6F2, 0xFFD84A, HeartSize: 0.22f) { Throat = 0xFFFFFF }, Filler(0xA8D4FF)),
        new("Dandelion Lei", new(Slim, 16, 0xFFCB1F, 0xF59B0C, 3, 0.9f, 0.18f), Leaves),
        new(
            "Daisy Lei",
            new(Slim, 12, 0xFFFFFF, 0xFFC21E, HeartSize: 0.34f) { Throat = 0xF2E6D8 },
            new(Slim, 9, 0xFFC7DC, 0xFFC21E, HeartSize: 0.34f)),
        new(
            "Heather Lei",
            new(Bell, 6, 0xB05CC8, 0xF2C8F8, 2, 0.8f, 0.16f),
            new(Bell, 5, 0xD98BE0, 0xFFFFFF, Wide: 0.8f, HeartSize: 0.18f)),
        new("Marigold Lei", new(Ruffled, 9, 0xF98A14, 0xC9480C, 4, 0.95f, 0.14f), Filler(0xFFD24A), Ribbon, 0xE2451C),
        new(
            "Water Mint Lei",
            new(Pointed, 8, 0x9F8CF0, 0xE8E0FF, 3, 0.8f, 0.14f),
            new(Pointed, 5, 0x4CC49A, 0xC8F8E0, HeartSize: 0.16f),
            Ribbon, 0x2A7DE0),
        new("Harebell Lei", new(Bell, 5, 0x7A8CF0, 0xFFFFFF, Wide: 1.1f, HeartSize: 0.20f), Leaves, Ribbon, 0x2FA652),
        new("Buttercup Lei", new(Heart, 5, 0xFFD91F, 0xE8A80C, Wide: 1.15f, HeartSize: 0.26f), Buds, Ribbon, 0xF4A81C),
        new("Wild Thyme Lei", new(Heart, 6, 0xE27FB8, 0xFFFFFF, 2, 0.9f, 0.18f), Leaves, Ribbon, 0x9A5A2C),
        new(
            "Tiger Lily Lei",
            new(Pointed, 6, 0xFF7A1F, 0x7A2410, Wide: 1.05f, HeartSize: 0.20f) { Throat = 0xFFD24A },
            Berries, Ribbon, 0xC22A18),
        new("Blue Iris Lei", new(Drop, 6, 0x4A58D8, 0xFFD84A, 2, 1.2f, 0.16f) { Throat = 0xFFE98A }, Filler(0x9CC8FF), Ribbon, 0x1F4FC0),
        new(
            "Windflower Lei",
            new(Round, 7, 0xF2F6FF, 0x3A4C8C, Wide: 0.95f, HeartSize: 0.26f) { Throat = 0xA8D8A0 },
            Filler(0xBDF0C0), Ribbon, 0x1F9650),
        new("Daffodil Lei", new(Pointed, 6, 0xFFF08A, 0xFF9A14, Wide: 1.1f, HeartSize: 0.42f), Leaves, Ribbon, 0xE8A80C),
        new(
            "Foxglove Lei",
            new(Bell, 6, 0xD85AA8, 0xFFE8F4, Wide: 1.1f, HeartSize: 0.24f) { Throat = 0xFFE0F0 },
            new(Bell, 5, 0xF2A8D0, 0xFFFFFF, HeartSize: 0.2f),
            Ribbon, 0x7A3A28),
        new("Flame Rose Lei", new(Round, 6, 0xF23A1E, 0xFFB03A, 4, 1.1f, 0.12f) { Throat = 0xFFC23A }, Filler(0xFFB03A), Stone, 0xFF5A1E),
        new(
            "Water Lily Lei",
            new(Pointed, 9, 0xFFB8DC, 0xFFD84A, 3, 0.9f, 0.18f) { Throat = 0xFFFFFF },
            new(Heart, 3, 0x3FAE7A, 0x9CE0B8, Wide: 1.3f, HeartSize: 0.14f),
            Stone, 0x2F9BEB),
        new("Cornflower Lei", new(Ruffled, 9, 0x3C6CF0, 0x8A4CD8, 2, 0.75f, 0.24f), Leaves, Stone, 0x45BF5A),
        new("Sunflower Lei", new(Pointed, 14, 0xFFC21E, 0x6A3414, 2, 0.75f, 0.42f), Leaves, Stone, 0xFFCB36),
        new(
            "Oak Leaf Lei",
            new(Petal.Leaf, 5, 0x8CB03A, 0xB8863C, HeartSize: 0.22f),
            new(Round, 3, 0xB8793A, 0xF2D9A0, Wide: 1.1f, HeartSize: 0.24f),
            Stone, 0xB47A45),
        new("Torch Dahlia Lei", new(Pointed, 12, 0xD81E2C, 0xFFB03A, 4, 0.85f, 0.14f), Filler(0xFF8A2C), Stone, 0xFF3B1E),
        new("Blue Lotus Lei", new(Pointed, 8, 0x3FA8F0, 0xFFE98A, 3, 1, 0.18f) { Throat = 0xE8FBFF }, Filler(0xE8FBFF), Stone, 0x1F6FE0),
        new(
            "Larkspur Lei",
            new(Heart, 5, 0x7A5AE8, 0xFFFFFF, 2, 1.05f, 0.18f),
            new(Pointed, 5, 0x8CE0B0, 0xFFFFFF, HeartSize: 0.2f),
            Stone, 0x2FA652),
        new(
            "White Lily Lei",
            new(Pointed, 6, 0xFFFDF6, 0xF59B0C, Wide: 1.15f, HeartSize: 0.20f) { Throat = 0xD8F0A8 },
            Stars, Stone, 0xFFD84A),
        new("Black Tulip Lei", new(Drop, 5, 0x5A2458, 0xF2C21B, 2, 1.4f, 0.16f), Filler(0xC08AD0), Stone, 0x8A4A24),
        new(
            "Dragonflower Lei",
            new(Ruffled, 7, 0xE82A1E, 0xFFE14D, 3, 1, 0.16f) { Throat = 0xFF9A1E },
            new(Pointed, 5, 0xFFB81E, 0xE82A1E),
            Pendant.Star, 0xFF5A1E),
        new(
            "Sea Holly Lei",
            new(Pointed, 12, 0x5AB8E0, 0x2A4CB0, 2, 0.55f, 0.34f),
            new(Pointed, 7, 0xA8E8E0, 0x3FA8B0, Wide: 0.7f),
            Pendant.Star, 0x2F9BEB),
        new(
            "Skyvine Lei",
            new(Heart, 5, 0x6AD8F0, 0xFFFFFF, Wide: 1.3f, HeartSize: 0.16f) { Throat = 0xFFFFFF },
            new(Heart, 3, 0x4CB84A, 0xB8F0A0, Wide: 1.1f, HeartSize: 0.12f),
            Pendant.Star, 0x36BC4C),
        new(
            "Star Jasmine Lei",
            new(Slim, 5, 0xFFFFFF, 0xFFE14D, Wide: 1.5f, HeartSize: 0.2f) { Throat = 0xFFF3B0 },
            Stars, Pendant.Star, 0xFFCB1F),
        new(
            "Stone Rose Lei",
            new(Round, 7, 0xB89A8C, 0xE8D8C0, 4, 1, 0.12f),
            new(Pointed, 6, 0x8CA88A, 0xD8E8C8, 2, HeartSize: 0.12f),
            Pendant.Star, 0xAD6733),
        new(
            "Phoenix Bloom Lei",
            new(Pointed, 9, 0xFF4A14, 0xFFF3B0, 3, 0.8f, 0.2f) { Throat = 0xFFE14D },
            new(Slim, 7, 0xFFB81E, 0xFF4A14),
            Flame, 0xFF5A1E),
        new("Moon Coral Lei", new(Ruffled, 8, 0xFF9CB8, 0xE8F4FF, 3, 0.9f, 0.18f) { Throat = 0xE8F4FF }, Filler(0x8CD8F8), Moon, 0x2F9BEB),
        new(
            "Storm Orchid Lei",
            new(Drop, 5, 0x8A4CE8, 0xB8FFD0, 2, 1.3f, 0.2f) { Throat = 0xE0C8FF },
            new(Pointed, 5, 0x5CE0A0, 0xFFFFFF),
            Bolt, 0x36BC4C),
        new(
            "Solstice Rose Lei",
            new(Round, 8, 0xFFB81E, 0xFFFFFF, 4, 1, 0.14f) { Throat = 0xFFF8D8 },
            new(Slim, 8, 0xFFF3B0, 0xFFB81E),
            Sun, 0xFFCB1F),
        new("Evergreen Lei", new(Slim, 18, 0x2A8C50, 0x8C5A2C, 3, 0.55f, 0.16f), Berries, Pendant.Leaf, 0xAD6733),
        new("Fairground Lei", new(Round, 8, 0xF2456C, 0xFFE14D, 2, 0.9f), new(Round, 8, 0x45B2F5, 0xFFFFFF, 2, 0.9f), Tent, 0xE8323C),
        new("Midnight Lei", new(Pointed, 7, 0x3A2A7C, 0xFFE98A, 2, 1, 0.2f) { Throat = 0x8A6CE8 }, Stars, Moon, 0x5A3AA8),
        new("Harvest Lei", new(Slim, 14, 0xE8A83C, 0x8A4A1C, 2, 1, 0.26f), Berries, Ribbon, 0xB8542A),
        new("Snowdrop Lei", new(Drop, 3, 0xFFFFFF, 0xA8E08A, 2, 1.3f, 0.16f) { Throat = 0xC8F0B0 }, Leaves, Stone, 0xA8E8FF),
        new(
            "Clover Lei",
            new(Heart, 4, 0x3FB84A, 0xB8F064, Wide: 1.25f, HeartSize: 0.10f) { Throat = 0xB8F064 },
            new(Slim, 10, 0xF8D0E8, 0xD880B8, 2)),
        .. Ways("Titan", Horn, static (deep, light) => new(Pointed, 8, deep, light, 3, 1, 0.18f) { Throat = light }),
        .. Ways("Sage", Wisdom, static (deep, light) => new(Heart, 8, light, deep, 3, 1, 0.26f) { Throat = deep }),
        .. Ways("Crown", Pendant.Crown, static (deep, _) => new(Ruffled, 8, 0xFFC637, deep, 3, 1, 0.3f) { Throat = deep }),
        new("Village Rosette", Filler(0x3DB84A), Buds, Pendant.Rosette, 0x3DB84A),
        new("County Rosette", Filler(0x2F7FE0), Buds, Pendant.Rosette, 0x2F7FE0),
        new("Crown Rosette", Filler(0xCC1740), Buds, Pendant.Rosette, 0xCC1740),
        new("Grand Rosette", Filler(0x7A3AB4), Buds, Pendant.Rosette, 0x7A3AB4),
        new("Legend Rosette", Filler(0x2A2438), Buds, Pendant.Rosette, 0x2A2438),
    ];

    /// <summary>The garlands of one of the three last ways, one for each element.</summary>
    private static IEnumerable<Lei> Ways(string way, Pendant sign, Func<uint, uint, Blossom> flower) =>
        from element in new (string Name, uint Deep, uint Light)[]
        {
            ("Fire", 0xF23A2A, 0xFFD24A), ("Water", 0x1F8EF2, 0xC8F4FF), ("Wind", 0x36BC4C, 0xE8FFB0),
            ("Light", 0xFFCB1F, 0xFFFFFF), ("Earth", 0xAD6733, 0xFFDCA0),
        }
        select new Lei(
            $"{element.Name} {way} Lei",
            flower(element.Deep, element.Light),
            new(Slim, 8, element.Deep, element.Light),
            sign, element.Deep);
}

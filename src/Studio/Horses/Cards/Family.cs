using System.Numerics;
using static Rosette.Studio.CharmKind;

namespace Rosette.Studio;

/// <summary>What all cards of one family share beside the coat: how they are built, how they look at the world, and their charm.</summary>
public sealed record Family(Build Build, Charm Charm, float Lids = 0, float Ears = 0, bool Patched = false)
{
    private static readonly Build Slender = Build.Slender, Heavy = Build.Heavy, Usual = Build.Thoroughbred;

    /// <summary>By the number of the card group.</summary>
    private static readonly Dictionary<int, Family> All = new()
    {
        // Fire
        [1] = new(Usual, new(Scarf, 0xE23A1E, 0xFFD24A)),
        [2] = new(Slender, new(PartyHat, 0xE8323C, 0xFFE14D)),
        [3] = new(Usual, new(Feather, 0xD8261C, 0xFFB13B), Lids: 0.35f),
        [4] = new(Heavy, new(Bow, 0xB4472A, 0xFFD9A0), Lids: 0.2f),
        [5] = new(Slender, new(Flower, 0xFF7A1F, 0xFFE08A), Lids: 0.45f, Ears: 8),
        [6] = new(Heavy, new(Lamp, 0x5A5F6B, 0xF2B632), Lids: 0.25f),
        [7] = new(Heavy, new(Star, 0xFF3B1E, 0xFFD24A), Lids: 0.4f, Ears: 14),
        [8] = new(Usual, new(Cavalier, 0xA81E2C, 0xFFF1D6), Lids: 0.3f),
        // Water
        [9] = new(Usual, new(Scarf, 0x2A7DE0, 0xFFFFFF)),
        [10] = new(Heavy, new(SailorCap, 0xF2B632, 0x2F66D8)),
        [11] = new(Slender, new(RainHat, 0xFFD02E, 0x2F7FD0), Lids: 0.2f),
        [12] = new(Usual, new(Bow, 0x35B8E8, 0xFFFFFF), Ears: -8, Patched: true),
        [13] = new(Usual, new(BobbleHat, 0x3C7FD8, 0xE8323C)),
        [14] = new(Slender, new(Pearls, 0xFFF6EE, 0xFFFFFF), Lids: 0.3f),
        [15] = new(Slender, new(Moon, 0x7FD0FF, 0xFFFFFF), Lids: 0.5f, Ears: 10),
        [16] = new(Heavy, new(Cavalier, 0x1E3F8C, 0xBDEBFF), Lids: 0.3f),
        // Wind
        [17] = new(Slender, new(Scarf, 0x2FA652, 0xFFF3B0), Ears: -8),
        [18] = new(Usual, new(SailorCap, 0xC22A2A, 0x2B3D73), Ears: -10),
        [19] = new(Slender, new(Feather, 0x37B36B, 0xFFE36B)),
        [20] = new(Usual, new(Bow, 0xFF7FB8, 0xFFFFFF), Ears: -8, Patched: true),
        [21] = new(Slender, new(Feather, 0x1E7FB0, 0x8FF0D8), Lids: 0.35f, Patched: true),
        [22] = new(Usual, new(Flower, 0xFFD52E, 0xFFFFFF), Lids: 0.2f),
        [23] = new(Slender, new(Bow, 0xBFF0D0, 0x5CC98A), Lids: 0.4f),
        [24] = new(Usual, new(Cavalier, 0x1D7A4A, 0xFFFBE0), Lids: 0.3f),
        // Light
        [25] = new(Usual, new(Scarf, 0xF4B81C, 0xFFFFFF)),
        [26] = new(Heavy, new(Flower, 0xFFFFFF, 0xFFC928)),
        [27] = new(Slender, new(TopHat, 0x2A2430, 0xD8283C), Lids: 0.3f),
        [28] = new(Usual, new(PartyHat, 0xE8323C, 0x2F6FE0)),
        [29] = new(Slender, new(Star, 0x4FA8FF, 0xFFFFFF), Lids: 0.2f),
        [30] = new(Usual, new(Pearls, 0xFFC44A, 0xFFFFFF), Lids: 0.3f),
        [31] = new(Usual, new(Wreath, 0xFFC21E, 0xFF8FB0)),
        [32] = new(Usual, new(Cavalier, 0x3A2A5C, 0xFFF4D2), Lids: 0.4f),
        // Earth
        [33] = new(Heavy, new(Scarf, 0xF2DDB0, 0x8A4A24)),
        [34] = new(Heavy, new(StrawHat, 0xE8C46A, 0xC23A2E), Lids: 0.25f),
        [35] = new(Heavy, new(Bell, 0xB5532E, 0xF2D9A0), Lids: 0.35f, Patched: true),
        [36] = new(Usual, new(Bow, 0xF08A24, 0xFFF0D0), Ears: -8),
        [37] = new(Usual, new(Wreath, 0x8A5A24, 0xC8442A), Lids: 0.3f),
        [38] = new(Heavy, new(Lamp, 0xC8742E, 0xF2D9A0)),
        [39] = new(Heavy, new(Feather, 0xFFC928, 0xE0402A), Lids: 0.25f, Patched: true),
        [40] = new(Heavy, new(Cavalier, 0x5A3A24, 0xF4EEDC), Lids: 0.4f),
    };

    /// <summary>Teachers and fair ponies: their trade shows in what they wear, their subject in its colour.</summary>
    private static readonly Dictionary<string, (Build Build, CharmKind Charm, float Lids)> Trades = new()
    {
        ["Yearling"] = (Build.Foal, Bell, 0),
        ["Pacer"] = (Build.Youngster, Star, 0),
        ["Tutor"] = (Usual, Glasses, 0.15f),
        ["Master"] = (Heavy, Mortarboard, 0.3f),
        ["Sage"] = (Slender, WizardHat, 0.45f),
        ["Oracle"] = (Slender, Moon, 0.6f),
        ["Dame"] = (Heavy, Bonnet, 0.45f),
        ["Pony"] = (Build.Pony, Bow, 0),
        ["Cob"] = (Build.Pony with { Height = 0.9f, LegLength = 0.88f }, Bowler, 0.2f),
        ["Hunter"] = (Heavy, TopHat, 0.3f),
    };

    public static Family? Of(int group) => All.GetValueOrDefault(group);

    public static Family Of(int group, string name, Vector3 gear, Vector3 light)
    {
        if (Of(group) is { } family)
            return family;
        var (build, charm, lids) = Trades[name.Split(' ')[^1]];
        return new Family(build, new Charm(charm, gear, light), lids);
    }
}

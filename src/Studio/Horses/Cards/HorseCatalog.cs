using System.Numerics;

namespace Rosette.Studio;

/// <summary>Reads the season's horse list and dresses every card for its picture. The same row always gives the same horse.</summary>
public static class HorseCatalog
{
    private static readonly string[] Looks =
    [
        "name", "rank", "plus", "element", "cardGroup", "coat", "mane", "face", "socks", "bandages",
        "hood", "ears", "shadowRoll", "cheekPieces", "browBand", "gear"
    ];

    public static IReadOnlyList<CardHorse> All { get; } = [.. SeasonSources.Open().Horses.Rows.Select(Create)];

    private static CardHorse Create(SourceRow row)
    {
        int id = row.Int("id"), group = row.Int("cardGroup");
        string name = row.Text("name");
        HorseElement element = row.Word<HorseElement>("element");
        HorseRank rank = row.Word<HorseRank>("rank");
        Vector3 gear = GearColors.Of(row.Text("gear"));

        // The family decides what the horse is like, the card only from where we see it.
        Random nature = new(group * 7919 + 17), moment = new(id * 104729 + 5);
        Family family = Family.Of(group, name, gear, Enchantment.Linear(CardStyle.Colors(element).Bright));
        Coat coat = Enchantment.Of(Vary(Coat.All.Single(coat => coat.Name == row.Text("coat")), nature), element, rank);
        if (family.Patched)
            coat = coat with { Patches = 1 };
        Build build = Grown(family.Build, rank, group < 100);
        HorseLook look = new()
        {
            Coat = coat,
            Face = row.Word<FaceMark>("face"),
            Socks = Legs(row.Digits("socks")),
            Mane = row.Word<ManeStyle>("mane"),
            ManeGlow = rank >= HorseRank.L ? 0.5f : 0,
            Seed = id,
            Build = build,
            Charms = Ascended(family.Charm, rank, name, element),
            // Over the large eyes of foals and ponies a lowered lid would swell into a lump.
            Lids = build.Eyes > 1 ? 0 : family.Lids,
            Ears = new Vector2(family.Ears + 10 * Spread(nature), family.Ears + 10 * Spread(nature) + (moment.Next(6) == 0 ? 28 : 0)),
            Tack = Tack(row, rank, gear, Enchantment.Linear(CardStyle.Colors(element).Deep)),
        };

        // From the front the rim of its glasses would hide the eye.
        Bearing bearing = BearingOf(rank, moment);
        if (family.Charm.Kind == CharmKind.Glasses)
            bearing = bearing with { View = MathF.Min(bearing.View, 40) };
        return new CardHorse
        {
            Id = id,
            Name = name,
            Element = element,
            Rank = rank,
            Plus = row.Int("plus") > 0,
            IsTeacher = group > 100,
            Look = look,
            Bearing = bearing,
            Row = string.Join(',', Looks.Select(row.Text)),
        };
    }

    /// <summary>Who looks left shows more of the face: so the badge in the corner leaves the nose free.</summary>
    private static Bearing BearingOf(HorseRank rank, Random moment) => moment.Next(5) < 2
        ? new(
            -8 + 11 * Spread(moment),
            5 + 8 * Spread(moment),
            0.12f + 0.12f * Spread(moment),
            50 + 8 * Spread(moment),
            true,
            StanceOf(rank, moment))
        : new(-13 + 11 * Spread(moment), 1 + 8 * Spread(moment), 0.12f + 0.12f * Spread(moment), 25 + 13 * Spread(moment), false,
            StanceOf(rank, moment));

    /// <summary>Foals play, seasoned horses show what they can. Who wears a rug doesn't gallop, or it would lie in a hollow.</summary>
    private static Stance StanceOf(HorseRank rank, Random moment)
    {
        Stance[] stances = rank switch
        {
            HorseRank.C => [Stance.Standing, Stance.Pawing, Stance.Kicking, Stance.Galloping, Stance.Rearing, Stance.Trotting],
            HorseRank.B => [Stance.Standing, Stance.Trotting, Stance.Pawing, Stance.Proud],
            HorseRank.A => [Stance.Standing, Stance.Proud, Stance.Trotting, Stance.Galloping, Stance.Rearing],
            HorseRank.S => [Stance.Standing, Stance.Proud, Stance.Trotting, Stance.Galloping, Stance.Bowing],
            HorseRank.SL => [Stance.Proud, Stance.Rearing, Stance.Trotting, Stance.Rearing],
            HorseRank.UL => [Stance.Proud, Stance.Rearing, Stance.Trotting, Stance.Trotting],
            _ => [Stance.Proud, Stance.Rearing, Stance.Trotting, Stance.Galloping],
        };
        return stances[moment.Next(stances.Length)];
    }

    private static float Spread(Random random) => random.NextSingle() * 2 - 1;

    /// <summary>Heights of the socks: 1 is short, 2 is high, and no two are quite level.</summary>
    private static Vector4 Legs(int[] digits)
    {
        Vector4 heights = default;
        for (int leg = 0; leg < 4; leg++)
            heights[leg] = digits[leg] switch { 0 => 0, 1 => 0.23f + 0.012f * leg, _ => 0.40f + 0.012f * leg };
        return heights;
    }

    /// <summary>A family grows up over the ranks: a foal, a youngster, then the horse it was born to be.</summary>
    private static Build Grown(Build build, HorseRank rank, bool grows) => !grows ? build : rank switch
    {
        HorseRank.C => Build.Foal,
        HorseRank.B => Build.Youngster,
        >= HorseRank.L => build with { Neck = build.Neck * 1.05f, Height = build.Height * 1.05f },
        _ => build,
    };

    /// <summary>The greatest wear a sign of what they have become. What they had around the neck as foals, they keep.</summary>
    private static Charm[] Ascended(Charm charm, HorseRank rank, string name, HorseElement element)
    {
        var (bright, middle, _) = CardStyle.Colors(element);
        Vector3 color = Enchantment.Linear(middle), light = Enchantment.Linear(bright);
        Charm? sign = (rank, name.Split(' ')[^1]) switch
        {
            (HorseRank.UL, "Titan") => new Charm(CharmKind.Chanfron, color, light),
            (HorseRank.UL, "Sage") => new Charm(CharmKind.Wings, color, light),
            (HorseRank.UL, "Crown") or (HorseRank.L, "Queen") => new Charm(CharmKind.Crown, color, light),
            (HorseRank.SL, "Oath") => new Charm(CharmKind.Tiara, color, light),
            (HorseRank.L, "Royal") => new Charm(CharmKind.Star, color, light),
            _ => null,
        };
        return sign is null ? [charm] : charm.IsOnNeck ? [charm, sign] : [sign];
    }

    /// <summary>Blinkers and pacifiers are left to the course: around the large eyes of a card they would look like a mistake.</summary>
    private static Tack Tack(SourceRow row, HorseRank rank, Vector3 gear, Vector3 robe)
    {
        Paint? Worn(string column, Paint paint) => row.Int(column) > 0 ? paint : null;
        PlainPaint cloth = new(gear, 0.6f, 0.3f), wool = new(gear, 0.9f, 0.1f), leather = new(gear, 0.3f, 0.7f);
        Vector3 strap = rank switch { >= HorseRank.SL => Paint.Rgb(0xC8962E), >= HorseRank.S => gear * 0.55f, _ => Paint.Rgb(0x4A2A1C) };
        return new Tack
        {
            // A foal needs one only to carry its cheek pieces.
            Bridle = rank == HorseRank.C && row.Int("cheekPieces") == 0 ? null : new PlainPaint(strap, 0.35f, 0.6f),
            Hood = Worn("hood", new HoodPaint(gear, isHemmed: row.Int("shadowRoll") == 0)),
            Ears = Worn("hood", cloth) ?? Worn("ears", cloth),
            ShadowRoll = Worn("shadowRoll", wool), CheekPieces = Worn("cheekPieces", wool),
            BrowBand = Worn("browBand", leather),
            Rug = rank >= HorseRank.SL ? new RugPaint(robe, Paint.Rgb(0xF2B632)) : null,
            Collar = rank >= HorseRank.L ? new PlainPaint(rank == HorseRank.L ? gear : robe, 0.35f, 0.7f) : null,
            Bandages = new BandagePaint(gear),
            BandagedLegs = [.. row.Digits("bandages").Select(digit => digit > 0)],
        };
    }

    /// <summary>No two bays are quite the same brown.</summary>
    private static Coat Vary(Coat coat, Random random)
    {
        Vector3 tone = new(0.85f + 0.3f * random.NextSingle());
        tone *= new Vector3(1, 0.95f + 0.1f * random.NextSingle(), 0.9f + 0.2f * random.NextSingle());
        return coat with { Body = coat.Body * tone, Belly = coat.Belly * tone };
    }
}

namespace Rosette.Client;

/// <summary>The colours of the interface. docs/LOOK.md tells what each is for.</summary>
public static class Colors
{
    /// <summary>Outlines and text.</summary>
    public static readonly Color Ink = new(0x3A, 0x10, 0x26);

    /// <summary>Text of less weight, on paper.</summary>
    public static readonly Color Quiet = new(0x8A, 0x5A, 0x52);

    public static readonly Color Link = new(0x1E, 0x6F, 0xE0);

    public static readonly Color ClaretLight = new(0xF4, 0x50, 0x6C);
    public static readonly Color Claret = new(0xCC, 0x17, 0x40);
    public static readonly Color ClaretDeep = new(0x86, 0x0A, 0x35);

    public static readonly Color GoldLight = new(0xFF, 0xF3, 0xB0);
    public static readonly Color Gold = new(0xFF, 0xC6, 0x37);
    public static readonly Color GoldDeep = new(0xE5, 0x8A, 0x14);

    public static readonly Color Platinum = new(0x9F, 0xE6, 0xEC);

    public static readonly Color Cream = new(0xFF, 0xF6, 0xE0);
    public static readonly Color CreamDeep = new(0xF2, 0xD9, 0xA8);

    public static readonly Color TurfLight = new(0xB8, 0xF0, 0x64);
    public static readonly Color Turf = new(0x3D, 0xB8, 0x4A);
    public static readonly Color TurfDeep = new(0x0D, 0x7A, 0x48);

    public static readonly Color NightLight = new(0x6A, 0x2C, 0x5C);
    public static readonly Color Night = new(0x42, 0x1A, 0x40);
    public static readonly Color NightDeep = new(0x26, 0x0C, 0x28);

    /// <summary>What training or harness adds to a horse's value.</summary>
    public static readonly Color Plus = new(0xFF, 0x69, 0x00);

    /// <summary>What a breakthrough adds, on dark ground and on paper.</summary>
    public static readonly Color Breakthrough = new(0x00, 0xFF, 0xFF);
    public static readonly Color BreakthroughDeep = new(0x00, 0x92, 0xB4);

    /// <summary>The label of a horse that an event favours: in all races, or in some.</summary>
    public static readonly Color FavouredEverywhere = new(0xFF, 0xA5, 0x00);
    public static readonly Color FavouredSomewhere = new(0xA6, 0x4A, 0x97);

    /// <summary>Multiplied into pictures: a pressed plate, a closed poster, a curtain.</summary>
    public static readonly Color ShadeLight = new(0xCD, 0xC3, 0xC8);
    public static readonly Color Shade = new(0xB0, 0x9E, 0xA8);
    public static readonly Color ShadeDeep = new(0x86, 0x76, 0x84);

    /// <summary>
    /// A card or row that can't be chosen is paler than the others, as if printed on the paper: its colours are multiplied by the one
    /// and the other is added.
    /// </summary>
    public static readonly Color Paled = new(0x78, 0x78, 0x78);
    public static readonly Color PaleLight = new(0x80, 0x68, 0x50);

    /// <summary>A card that was never owned lies in the dark, whatever its own colours. They are used as those of a pale one.</summary>
    public static readonly Color Unlit = new(0x30, 0x30, 0x38);
    public static readonly Color UnlitLight = new(0x3C, 0x18, 0x3C);

    /// <summary>Multiplied into scenery that stands behind a menu.</summary>
    public static readonly Color Dusk = new(0x80, 0x80, 0x80);

    /// <summary>What a galloping horse casts on the grass, and what it kicks up.</summary>
    public static readonly Color TurfShadow = new(0x08, 0x42, 0x24);
    public static readonly Color TurfSpray = new(0xEA, 0xF8, 0xC8);

    /// <summary>Dims what lies behind a window.</summary>
    public static readonly Color Veil = NightDeep.WithAlpha(0.66f);
}

using System.Numerics;

namespace Rosette.Studio;

/// <summary>The colours of hoods, bandages and whatever else a horse wears. On the course they are known by their place, from 1.</summary>
public static class GearColors
{
    private static readonly (string Name, uint Color)[] Table =
    [
        ("red", 0xD42A2E), ("blue", 0x2458C4), ("green", 0x1F9650), ("yellow", 0xF2C21B),
        ("purple", 0x7A3AB4), ("white", 0xF4F1EA), ("black", 0x2A2A32), ("orange", 0xE8752A),
    ];

    public static IEnumerable<Vector3> All => Table.Select(gear => Paint.Rgb(gear.Color));

    public static Vector3 Of(string name) => Paint.Rgb(Table.Single(gear => gear.Name == name).Color);
}

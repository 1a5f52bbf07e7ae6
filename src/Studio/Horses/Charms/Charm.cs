using System.Numerics;

namespace Rosette.Studio;

public enum CharmKind
{
    Scarf, Bow, Bell, Pearls, Flower, Wreath, Feather, Star, Moon, Glasses,
    PartyHat, TopHat, Bowler, StrawHat, SailorCap, RainHat, BobbleHat, Lamp, Cavalier, Mortarboard, WizardHat, Bonnet,
    Tiara, Crown, Chanfron, Wings, Plume,
}

/// <summary>The small thing by which a family of horses is known, in its own two colours.</summary>
public sealed record Charm(CharmKind Kind, Vector3 Color, Vector3 Trim)
{
    public bool IsOnNeck => Kind is CharmKind.Scarf or CharmKind.Bell or CharmKind.Pearls;

    /// <summary>The picture needs room over the ears.</summary>
    public bool IsTall =>
        Kind is CharmKind.PartyHat or CharmKind.TopHat or CharmKind.WizardHat or CharmKind.Wings
            or CharmKind.Feather or CharmKind.Cavalier or CharmKind.Plume;

    public Charm(CharmKind kind, uint color, uint trim) : this(kind, Paint.Rgb(color), Paint.Rgb(trim)) { }
}

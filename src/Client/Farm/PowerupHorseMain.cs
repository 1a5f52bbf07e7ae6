using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>All kinds of power-up horses, with how many of each the player owns. A tap opens the detail of one.</summary>
public sealed class PowerupHorseMain : PowerupShelf
{
    public PowerupHorseMain() => Panel = null;
}

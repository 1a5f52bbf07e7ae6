namespace Rosette.Client.Menus;

/// <summary>The crown beside the name of a player who has won the great race of the season.</summary>
public sealed class CrownIcon : Sprite
{
    public CrownIcon() => Active = false;

    public void SetDatas(GrandPrixStatus status)
    {
        Active = status != GrandPrixStatus.None;
        if (Active)
            Show("crown", (int)status - 1);
    }
}

namespace Rosette.Client.Players;

/// <summary>The plate with a player's title. The guest of an event has a plate from the server.</summary>
public sealed class TitlePlate : AssetSprite
{
    private const float AppearTime = 0.2f;

    /// <param name="plateNo">Counted from 1; less shows the first.</param>
    public TitlePlate(int plateNo, bool isEventUser = false)
    {
        Size = new(isEventUser ? 85 : 112, 17);
        if (!isEventUser)
        {
            Show("title-plate", Math.Max(plateNo, 1) - 1);
            return;
        }

        var helpers = NetworkManager.GetCmd<NwCmdHelperList>();
        Show(AssetType.HelperPlate, plateNo, helpers.HasData ? helpers.GetData().GetImageVersion(plateNo) : 0);
        Arrived = () =>
        {
            Alpha = 0;
            this.FadeTo(1, AppearTime, Ease.Linear);
        };
    }
}

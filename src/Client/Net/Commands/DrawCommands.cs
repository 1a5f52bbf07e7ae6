namespace Rosette.Client;

/// <summary>Pays for a draw and tells what it has brought.</summary>
public sealed class NwCmdGachaAction() : NwCmd<NwDataGachaAction, NwCmdGachaAction.ErrorType>("shop_gacha_exec")
{
    public enum ErrorType
    {
        None,
        ShortHorseShoe,
        ShortFriendPoint,
        MaxLeiNumOver,
        MaxHorseNumOver,
        OutOfTerm,
        ShortPlatinumHorseShoe,
    }

    /// <param name="gachaTicketId">0 to pay with the draw's currency.</param>
    public Payment ExecCmd(int gachaId, int num, int price, bool isStep, int stepId, int gachaTicketId)
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.OfTables;
        var request = new GachaRequest(
            gachaId,
            num,
            isStep ? stepId : null,
            gachaTicketId == 0 ? null : gachaTicketId,
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.LskillMasterVersion,
            info?.SkillMasterVersion);
        return new(price, shown => Exec(request, price: shown));
    }
}

/// <summary>Fills the box of a draw again.</summary>
public sealed class NwCmdBoxGachaReset() : NwCmd<NwDataBoxGachaReset, OfferError>("box_gacha_reset")
{
    public Payment ExecCmd(int boxGachaId) => new(() => Exec(new BoxGachaResetRequest(boxGachaId)));
}

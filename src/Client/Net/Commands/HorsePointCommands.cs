namespace Rosette.Client;

/// <summary>Why the player can't have something that was on offer.</summary>
public enum OfferError
{
    None,
    InvalidRequest,
}

/// <summary>Asks what horse points buy, and how many the player has.</summary>
public sealed class NwCmdHorsePointGoodsList() : NwCmd<NwDataHorsePointGoodsList>("horse_point_goods_list")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    public override void MakeData(NwDataHorsePointGoodsList reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateHorsePoint(reply.HorsePoint);
    }
}

/// <summary>Buys goods for horse points.</summary>
public sealed class NwCmdHorsePointGoodsExec() : NwCmd<NwDataHorsePointGoodsExec, OfferError>("horse_point_goods_exec")
{
    public Payment ExecCmd(NwDataHorsePointGoodsListElement good) =>
        new(good.RequirePoint, price => Exec(new HorsePointGoodsExecRequest(good.GoodsId), price: price));

    public override void MakeData(NwDataHorsePointGoodsExec reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateHorsePoint(reply.HorsePoint);
    }
}

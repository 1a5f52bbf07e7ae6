using Rosette.Client.Menus;
using Rosette.Client.Rewards;
using static Rosette.Client.NwCmdGachaAction;
using static Rosette.Shared.NwDataGachaData;

namespace Rosette.Client.Draws;

/// <summary>The screen of one draw button, in any currency: it shows the terms, draws, and leads through the show to the result.</summary>
public class GachaMain : MenuBase
{
    private NwDataGachaData gacha = new();
    private Kind kind;

    public void SetData(NwDataGachaData offered, Kind button) => (gacha, kind) = (offered, button);

    public override void In()
    {
        ShowOffer();
        base.In();
    }

    // The draw may have gone on to its next step, or off the list.
    protected override void Redraw()
    {
        if (GachaMenu.Find(gacha.GachaId) is { } now && now.MakeKindTable().Contains(kind))
        {
            gacha = now;
            ShowOffer();
        }
        else
        {
            MainMenuLogic.TouchGacha(gacha.GachaId);
        }
    }

    private void ShowOffer()
    {
        Clear();
        Add(GachaPoster.Over(new GachaOfferPanel(gacha, kind, () => PayOrRepeat(PayAndPresent)), gacha, Area));
    }

    private async Routine PayAndPresent()
    {
        GachaType currency = gacha.GetCurrency(kind);
        int count = gacha.GetGachaCount(kind);
        int ticketId = currency == GachaType.Ticket ? gacha.GachaTicketId : 0;
        var draw = NetworkManager.GetCmd<NwCmdGachaAction>();
        NetworkError error = await Pay(
            draw.ExecCmd(gacha.GachaId, count, gacha.GetGachaPrice(kind), gacha.IsStepGacha, gacha.StepId, ticketId),
            () => Find<GachaOfferPanel>()?.SayReplyIsLost());
        if (error == NetworkError.Inconsistent)
            LeaveAfter(draw.GetError());
        if (error != NetworkError.NoError)
            return;

        NwDataGachaAction reply = draw.GetData();
        var result = new GachaResult(currency, reply);
        UpdateUserDatas(reply);
        DrawShow show = gacha.UseType == GachaType.Normal
            ? new GachaAnimMain(gacha, reply)
            : new GachaRaceAnimMain(GachaRaceSigns.For(reply.AllHorses));
        await DrawStage.Present(show, result, covered: Clear);

        if (result.WantsRoom)
        {
            MainMenuLogic.TouchOverItem(reply.IsStableOver() ? ItemOver.OverType.Horse : ItemOver.OverType.Item);
            return;
        }

        // If the list can't be reloaded, the player stays here.
        MainMenuLogic.TouchGacha(gacha.GachaId);
        await Until(() => HasLeft || CommonWindow.IsErrorPending);
        if (!HasLeft)
            ShowOffer();
    }

    private void LeaveAfter(ErrorType refusal)
    {
        if (refusal == ErrorType.ShortHorseShoe)
            MainMenuLogic.TouchShop();
        else if (refusal is ErrorType.MaxHorseNumOver or ErrorType.MaxLeiNumOver)
            _ = App.Current.ReturnTitle();
        else
            MainMenuLogic.TouchGacha(gacha.GachaId);
    }

    private void UpdateUserDatas(NwDataGachaAction reply)
    {
        PresentItemHelper.ReceiveItem(
            reply.GoldHorseShoe, reply.FriendPoint, UserDataManager.GetMoney(), reply.PlatinumHorseShoe,
            [.. reply.Horses, .. reply.BonusHorses], [.. reply.Leis, .. reply.BonusLeis]);
        BadgeManager.PresentNum += reply.CountOver();
        gacha.OwnTicketNum = reply.GachaTicket;
        if (reply.BoxGacha != null)
            NwCmdBasicInfo.Known!.UpdateBoxGacha(gacha.GachaId, reply.BoxGacha);
    }
}

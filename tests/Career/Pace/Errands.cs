using Rosette.Server;

namespace Rosette.Tests;

/// <summary>What a player collects and draws before the races of an evening.</summary>
public sealed class Errands(Visit visit, bool spendsGold)
{
    // The draws of the season.
    private const int GoldenPaddock = 1;
    private const int VillageFair = 3;
    private const int NightPaddock = 4;
    private const int LuckyRosette = 5;
    private const int WelcomeRide = 6;

    /// <summary>Gold horse shoes that are kept for continues and entry points.</summary>
    private const int Reserve = 5;

    private const int RoomWanted = 110;

    private readonly Account player = visit.Player;
    private readonly World world = visit.World;

    public void CollectRewards()
    {
        var missions = (NwDataMissionList)Missions.List(player, world).Reply!;
        NwDataMissionListType open = missions.UnreceivedMissionList;
        foreach (NwDataMissionListItem mission in open.DailyMissionList.Concat(open.NormalMissionList).Where(one => one.Achieved))
            visit.Send(Missions.Receive, new MissionReceiveRequest("", mission.MissionId), Durations.Reward);

        foreach (BreakthroughReward reward in world.Season.Economy.BreakthroughRewards)
        {
            if (reward.Points <= player.BreakthroughPoints && !player.PaidBreakthroughRewards.Contains(reward.Id))
                visit.Send(Breakthroughs.Receive, new BreakthroughPointBonusRequest(reward.Id), Durations.Purchase);
        }

        // Refused when the box is empty or nothing finds room.
        if (PresentBox.Receive(new(PresentReceiveRequest.All), player, world).Refusal == null)
            visit.Seconds += Durations.Purchase;
    }

    public void Draw()
    {
        Take(VillageFair, player.FriendPoints, draw => draw.Single! with
        {
            Count = NwDataGachaData.MostForFriendPoints,
            Price = NwDataGachaData.MostForFriendPoints * draw.Single!.Price,
        });
        Take(NightPaddock, player.PlatinumHorseShoes, draw => draw.Single);
        Take(LuckyRosette, player.GachaTickets.CountOf(1), draw => draw.Draw.Ticket!.Single);
        if (!spendsGold)
            return;

        Take(WelcomeRide, player.GoldHorseShoes, draw => draw.Single);
        Take(GoldenPaddock, player.GoldHorseShoes - Reserve, draw => draw.Plural);
        PlacesPrice room = world.Season.Economy.Extensions.Options[0];
        if (player.HorseBox < RoomWanted && player.GoldHorseShoes > Reserve)
            visit.Send(BoxShop.ExtendStable, new FarmExtensionRequest(room.Places), Durations.Purchase);
    }

    private void Take(int id, int purse, Func<PlayerDraw, DrawButton?> choose)
    {
        var draw = new PlayerDraw(world.Season.Draws.Single(one => one.Id == id), player);
        DrawButton button = choose(draw)!;
        for (; draw.IsOffered && purse >= button.Price; purse -= button.Price)
        {
            visit.Send(Drawing.Draw, new GachaRequest(id, button.Count, GachaTicketId: draw.Draw.Ticket?.Id), Durations.Draw);
            draw = new(draw.Draw, player);
        }
    }
}

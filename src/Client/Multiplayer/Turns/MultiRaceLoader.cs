using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>The dark moment before a race of several, in which the host's seed reaches the guests.</summary>
/// <param name="setup">The race, whose team is that of <see cref="Seat"/>.</param>
internal sealed class MultiRaceLoader(RaceSetup setup) : Scene
{
    /// <summary>Seats the players that the server has named, and gives the race their horses.</summary>
    public static RaceSetup Seat(RaceSaveData record, NwDataRaceAction reply, MasterTables tables)
    {
        NwDataMultiUserData[] players =
            [.. reply.PlayerList.Select(player => MultiLobbyStatus.Members.ToDictionary(member => member.UserId)[player.UserId])];
        MultiPlayManager.Init(players);

        NwDataUserHorse?[] deck = Deck.ForPlayers([.. players.Select(player => player.TeamList)]);
        foreach (NwDataUserHorse horse in deck.OfType<NwDataUserHorse>())
        {
            int card = horse.Master.HorseCardId;
            horse.Master = horse.Master with { Campaign = Array.Find(reply.CampaignHorses, boost => boost.HorseCardId == card) };
        }

        return RaceSetup.FromRecord(record, reply, deck, tables) with
        {
            HelperSlot = Deck.FindHelperSlot(deck, MultiLobbyStatus.SubCaptainId),
        };
    }

    protected override void Start()
    {
        Add(new Curtain(Color.Black), new StallWatch());
        RelayManager.RunMessageQueue();
        Run(Open());
    }

    private static async Routine<int> ShareSeed()
    {
        if (MultiPlayManager.IsHost)
        {
            int own = App.Current.RaceSeeds.Next();
            RelayManager.SendSeedData(own);
            return own;
        }

        LoadingManager.PlayFromP2P();
        await Until(static () => RelayManager.ExistsReceivedSeedData() || MultiPlayManager.IsGuestFinish);
        LoadingManager.PauseFromP2P();
        await RaceCalls.HaltWithoutHost();

        int seed = RelayManager.ReceivedSeed;
        RelayManager.PopReceivedSeedData();
        return seed;
    }

    private async Routine Open()
    {
        int seed = await ShareSeed();
        await App.Current.ChangeScene(() => new GameLogic(new(setup, seed)));
    }
}

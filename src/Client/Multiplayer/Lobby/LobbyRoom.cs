using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>The lobby in which the player sits, as the server has last told it, and what the player can ask of it.</summary>
public sealed class LobbyRoom
{
    public const int Seats = RelayProtocol.RoomSize;

    private LobbyRoom(bool isHost, StageEntry entry, string key, NwDataMultiInviteMessage? invitation)
    {
        IsHost = isHost;
        Entry = entry;
        Key = key;
        Invitation = invitation;
    }

    public bool IsHost { get; }

    public StageEntry Entry { get; }

    /// <summary>The key, if the player is the host who has set it.</summary>
    public string Key { get; }

    /// <summary>Null unless the player is the host of an invitation lobby.</summary>
    public NwDataMultiInviteMessage? Invitation { get; }

    /// <summary>The host first; empty until the server has answered.</summary>
    public IReadOnlyList<NwDataMultiUserData> Members { get; private set; } = [];

    /// <summary>The host has started: the handshake is due.</summary>
    public bool HasHostStarted { get; private set; }

    /// <summary>The host's choice of the sub-captain is not yet confirmed by the server.</summary>
    public bool IsSending { get; private set; }

    /// <summary>This guest has said that they are ready, and can't change horses any more.</summary>
    public bool IsReady { get; set; }

    /// <summary>From the host's tap, or from the poll that tells of it, until the race begins or its start fails.</summary>
    public bool IsStarting { get; set; }

    /// <summary>There is nothing to ask any more: the race begins, or an error has ended the lobby for this player.</summary>
    public bool IsOver { get; set; }

    /// <summary>How many horses of each rider would run. A host who still waits sees what he would run with one guest.</summary>
    public int CardsEach => Deck.MembersEach(Math.Max(2, Members.Count));

    public NwDataUserHorse? Leader => Members is [var host, ..] ? HorsesOf(host)[0] : null;

    /// <summary>Null while the chosen horse is not among those that run.</summary>
    public NwDataUserHorse? SubCaptain =>
        Members.SelectMany(HorsesOf).Skip(1).FirstOrDefault(static horse => horse?.HorseId == MultiLobbyStatus.SubCaptainId);

    public bool AreGuestsReady => Members.Count > 1 && Members.Skip(1).All(static guest => guest.IsTeamFixed);

    public bool CanStart => AreGuestsReady && !IsSending && MultiLobbyStatus.SubCaptain != null;

    /// <summary>Takes up the role, once the player is in the lobby and in its relay room.</summary>
    public static LobbyRoom Enter(
        MultiType role, StageEntry entry, string key = LobbyPasswordWindow.NoKey, NwDataMultiInviteMessage? invitation = null)
    {
        MultiLobbyStatus.MultiType = role;
        MultiLobbyStatus.SubCaptainId = NwDataMultiUserList.NoHorse;
        RaceData.RaceId = entry.Race.Id;
        return new(role == MultiType.Host, entry, key, invitation);
    }

    /// <summary>Cancels the host's lobby, or gives up a guest's seat. False only for a guest whose race is already starting.</summary>
    public static async Routine<bool> Withdraw(bool isHost)
    {
        LoadingManager.Play();
        try
        {
            if (isHost)
            {
                await NetworkManager.GetCmd<NwCmdMultiLobbyDelete>().ExecCmd();
                return true;
            }

            // After any other failure the server frees the seat by itself.
            var cancel = NetworkManager.GetCmd<NwCmdMultiGuestEntryCancel>();
            return await cancel.ExecCmd() != NetworkError.Inconsistent || cancel.GetError() != LobbyError.LobbyClosed;
        }
        finally
        {
            LoadingManager.Pause();
        }
    }

    /// <summary>Leaves the relay room and gives up the role.</summary>
    public static void Disconnect()
    {
        RelayManager.Finish();
        MultiLobbyStatus.MultiType = MultiType.Single;
    }

    /// <summary>The horses of a member that would run now; null for an empty place.</summary>
    public NwDataUserHorse?[] HorsesOf(NwDataMultiUserData member) =>
        [.. Enumerable.Range(0, CardsEach).Select(member.TeamList.ElementAtOrDefault)];

    /// <summary>The next <see cref="Reload"/> sends the choice.</summary>
    public void LeaderChange(NwDataUserHorse horse)
    {
        IsSending |= horse.HorseId != MultiLobbyStatus.SubCaptainId;
        MultiLobbyStatus.SubCaptainId = horse.HorseId;
    }

    /// <summary>Sends a waiting choice and asks for the members. Returns the command that has failed, if one has.</summary>
    public async Routine<NwCmdBase?> Reload()
    {
        var post = NetworkManager.GetCmd<NwCmdMultiPostSubcaptain>();
        if (IsSending && await post.ExecCmd(MultiLobbyStatus.SubCaptainId) != NetworkError.NoError)
            return post;

        var search = NetworkManager.GetCmd<NwCmdMultiPlayerSearch>();
        if (await search.ExecCmd() != NetworkError.NoError)
            return search;

        Take(search.GetData());
        return null;
    }

    /// <summary>Takes over what the server has told. A choice that is on its way stays, unless its horse has gone.</summary>
    public void Take(NwDataMultiUserList lobby)
    {
        Members = lobby.PlayerList;
        HasHostStarted = lobby.IsReady;
        IsSending &= lobby.SubLeaderHorseId != MultiLobbyStatus.SubCaptainId && SubCaptain != null;
        if (!IsSending)
            MultiLobbyStatus.SubCaptainId = lobby.SubLeaderHorseId;
    }
}

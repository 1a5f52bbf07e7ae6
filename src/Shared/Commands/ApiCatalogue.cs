/*
 * Describes the commands of the game server as immutable records and finds them by name. A static
 * table builds one UrlData per command when ApiCatalogue is first used, and nothing changes it
 * afterwards, so callers share the same instances and threads can read them without a lock. Find
 * looks up one command by its ApiName, while All hands out the whole table. The three flags are
 * independent of each other and of the HTTP method, and an entry states just those that differ
 * from the defaults: with login token, not for the lobby host, not read-only.
 */
namespace Rosette.Shared;

/// <summary>How a command is sent. Its number is not part of the request; error dialogs show it.</summary>
public sealed record UrlData(int ApiId, string ApiName, string Method)
{
    /// <summary>The command carries the token of the login, and a refused token leads to a new login.</summary>
    public bool UseAuth { get; init; } = true;

    /// <summary>The command goes to the host that brings players of a shared race together.</summary>
    public bool LobbyApi { get; init; }

    /// <summary>The command changes nothing, so it doesn't matter whether a lost one has arrived.</summary>
    public bool ReadOnly { get; init; }
}

/// <summary>Every command of the game server.</summary>
public static class ApiCatalogue
{
    /// <summary>
    /// The method doesn't tell whether a command changes something; only ReadOnly does. For
    /// example, horse_point_goods_exec and friend_invite_fixed are sent with GET but are not marked
    /// ReadOnly, so code that decides whether to repeat a lost command has to ask the flag and not
    /// compare Method with this.
    /// </summary>
    private const string Get = "GET";
    /// <summary>
    /// Commands that only read can be posted as well, such as race_helper_list or present_list. All
    /// commands for the lobby host are posted, including those that just search or check.
    /// </summary>
    private const string Post = "POST";

    /// <summary>
    /// The key is the ApiName, compared exactly and with case. Two entries with the same name make
    /// ToDictionary throw while the class is being initialised, and then every use of ApiCatalogue
    /// fails with a TypeInitializationException. A number used twice, by contrast, goes unnoticed
    /// here, so check it by hand when adding an entry. A new entry without flags needs a login and
    /// counts as changing something. Mark it ReadOnly only if sending it twice does no harm:
    /// race_list has the flag, race_exec doesn't. A command that must work before there is a token
    /// needs UseAuth = false, as appli_login has.
    /// </summary>
    private static readonly Dictionary<string, UrlData> Commands = new UrlData[]
    {
        // Start and account
        new(200, "server_info", Get) { UseAuth = false, ReadOnly = true },
        new(1, "appli_start", Get) { UseAuth = false, ReadOnly = true },
        new(33, "appli_login", Post) { UseAuth = false },
        new(3, "user_data", Get) { ReadOnly = true },
        new(32, "member_regist", Post) { UseAuth = false },
        new(45, "secure_code", Post) { UseAuth = false },
        new(48, "version_check", Post) { ReadOnly = true },
        new(43, "tutorial_end", Post),
        new(70, "get_datetime", Get) { ReadOnly = true },
        new(71, "appli_reward_tracking", Post) { ReadOnly = true },
        new(72, "appli_reward_pointback", Post) { ReadOnly = true },
        new(73, "location", Get) { ReadOnly = true },
        new(74, "review_incentive", Post) { ReadOnly = true },
        new(75, "account_link_check", Post),
        new(76, "account_link_exec", Post),
        new(77, "account_transfer_check", Post) { UseAuth = false, ReadOnly = true },
        new(78, "account_transfer_exec", Post) { UseAuth = false },
        new(79, "open_play_data", Get),
        new(39, "push_device_update", Post),
        new(-3, "error_report", Post) { ReadOnly = true },
        new(-2, "relay", Post),

        // Races
        new(8, "farm_team_change", Post),
        new(5, "race_helper_list", Post) { ReadOnly = true },
        new(6, "race_exec", Post),
        new(49, "friend_race_progress", Get) { ReadOnly = true },
        new(4, "race_list", Get) { ReadOnly = true },
        new(7, "race_result", Post),
        new(36, "race_retry", Post),
        new(44, "race_run", Post),
        new(50, "coopplay_race_exec", Post),
        new(51, "coopplay_race_result", Post),
        new(52, "coopplay_race_run", Post),
        new(37, "race_retire", Post),
        new(16, "shop_point_recovery", Post),
        new(129, "get_own_recovery_item", Post) { ReadOnly = true },
        new(130, "item_point_recovery", Post),

        // The stable
        new(9, "farm_horse_powerup", Post),
        new(10, "farm_horse_evolution", Post),
        new(53, "farm_horse_reincarnation", Post),
        new(12, "farm_horse_favorite", Post),
        new(11, "farm_horse_sell", Post),
        new(34, "farm_powerup_sell", Post),
        new(35, "horse_card_history", Get) { ReadOnly = true },
        new(13, "farm_lei_sell", Post),
        new(56, "horse_point_goods_list", Get) { ReadOnly = true },
        new(57, "horse_point_goods_exec", Get),
        new(58, "breakthrough_bonus_exec", Get),
        new(90, "breakthrough_pointbonus_receive", Get),
        new(91, "breakthrough_pointbonus_list", Get) { ReadOnly = true },
        new(17, "shop_farm_extend", Post),
        new(42, "shop_friend_extend", Post),
        new(18, "shop_lei_extend", Post),

        // Draws, shop, presents and missions
        new(26, "present_list", Post) { ReadOnly = true },
        new(27, "present_receipt", Post),
        new(60, "mission_list", Post) { ReadOnly = true },
        new(61, "mission_receive", Post),
        new(19, "shop_gacha_exec", Post),
        new(31, "box_gacha_reset", Post),
        new(80, "sum_gold_horse_shoe", Get) { ReadOnly = true },
        new(40, "race_ticket_list", Get) { ReadOnly = true },
        new(41, "shop_race_ticket_buy", Post),

        // Friends and other players
        new(22, "friend_delete", Post),
        new(21, "friend_favorite", Post),
        new(20, "friend_list", Get) { ReadOnly = true },
        new(23, "friend_request", Post),
        new(25, "friend_apply", Post),
        new(24, "friend_request_list", Post) { ReadOnly = true },
        new(28, "user_search", Get) { ReadOnly = true },
        new(30, "friend_ranking", Get) { ReadOnly = true },
        new(54, "friend_invite_message", Get) { ReadOnly = true },
        new(55, "friend_invite_fixed", Get),
        new(29, "user_name_change", Post),
        new(65, "user_rank_detail", Post) { ReadOnly = true },

        // Racing together
        new(101, "multiplay_lobby_create", Post) { LobbyApi = true },
        new(102, "multiplay_lobby_cancel", Post) { LobbyApi = true },
        new(103, "multiplay_lobby_search", Post) { LobbyApi = true, ReadOnly = true },
        new(104, "multiplay_guest_entry", Post) { LobbyApi = true },
        new(105, "multiplay_guest_entry_cancel", Post) { LobbyApi = true },
        new(106, "multiplay_player_search", Post) { LobbyApi = true, ReadOnly = true },
        new(125, "multiplay_post_subleader", Post) { LobbyApi = true },
        new(126, "multiplay_invite_message", Post) { LobbyApi = true },
        new(127, "multiplay_invite_entry", Post) { LobbyApi = true, ReadOnly = true },
        new(107, "multiplay_race_ready_announce", Post) { LobbyApi = true },
        new(108, "multiplay_race_ready_check", Post) { LobbyApi = true, ReadOnly = true },
        new(109, "multiplay_race_ready_exec", Post) { LobbyApi = true },
        new(110, "multiplay_race_ready_complete_check", Post) { LobbyApi = true, ReadOnly = true },
        new(111, "multiplay_host_race_start", Post) { LobbyApi = true },
        new(112, "multiplay_guest_race_start_check", Post) { LobbyApi = true, ReadOnly = true },
        new(113, "multiplay_guest_race_start", Post) { LobbyApi = true },
        new(123, "multiplay_race_start_complete_check", Post) { LobbyApi = true, ReadOnly = true },
        new(114, "multiplay_lobby_exit_announce", Post) { LobbyApi = true },
        new(115, "multiplay_lobby_exit_check", Post) { LobbyApi = true, ReadOnly = true },
        new(116, "multiplay_lobby_exit", Post) { LobbyApi = true },
        new(117, "multiplay_lobby_exit_complete_check", Post) { LobbyApi = true, ReadOnly = true },
        new(118, "multiplay_race_result_announce", Post) { LobbyApi = true },
        new(119, "multiplay_race_result_check", Post) { LobbyApi = true, ReadOnly = true },
        new(120, "multiplay_race_result", Post) { LobbyApi = true },
        new(121, "multiplay_race_result_complete_check", Post) { LobbyApi = true, ReadOnly = true },
        new(122, "multiplay_race_dispose", Post) { LobbyApi = true },
        new(124, "multiplay_race_retry", Post) { LobbyApi = true },
        new(128, "multiplay_guest_race_ready_announce", Post) { LobbyApi = true },
    }.ToDictionary(command => command.ApiName);

    /// <summary>
    /// A view of the table's values, not a copy, so asking for it repeatedly costs nothing.
    /// Dictionary promises no order, so sort by ApiId where order matters.
    /// </summary>
    public static IReadOnlyCollection<UrlData> All => Commands.Values;

    /// <summary>
    /// The name has to be in the table: an unknown one throws KeyNotFoundException, and null throws
    /// ArgumentNullException; there is no null result to check for. Find("race_exec") returns
    /// number 6 with POST, UseAuth true and the other two flags false, whereas Find("Race_Exec")
    /// throws because of its capitals. To vary a command, copy the record using "with", which
    /// leaves the shared one as it is.
    /// </summary>
    public static UrlData Find(string apiName) => Commands[apiName];
}

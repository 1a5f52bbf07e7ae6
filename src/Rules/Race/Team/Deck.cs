namespace Rosette.Rules;

/// <summary>Fills the six slots with which a team starts a race. An empty slot is null.</summary>
public static class Deck
{
    public const int MemberMax = 6;
    public const int LeaderSlot = 0;
    public const int HelperSlot = 5;

    /// <summary>What a player brings to a lobby. When three ride, the last of these horses stays behind.</summary>
    public const int LobbyMemberMax = MemberMax / 2;

    /// <summary>The player's own five horses and the helper.</summary>
    public static NwDataUserHorse?[] ForUser(IEnumerable<NwDataUserHorse?> team, NwDataUserHorse? helper) =>
        [.. Padded(team, HelperSlot), helper];

    /// <summary>The horses that a stage lends, each at its highest level.</summary>
    public static NwDataUserHorse?[] ForFix(IEnumerable<int> cardIds, MasterTables tables) =>
    [
        .. from id in cardIds.Concat(new int[MemberMax]).Take(MemberMax)
           let card = tables.Horses.FirstOrDefault(card => card.HorseCardId == id)
           select card == null ? null : new NwDataUserHorse(card, card.MaxLevel),
    ];

    /// <summary>How many horses each of several players runs: two players three, three players two.</summary>
    public static int MembersEach(int players) => players == 2 ? 3 : 2;

    /// <summary>A race of several, each with their first horses.</summary>
    public static NwDataUserHorse?[] ForPlayers(IReadOnlyList<IEnumerable<NwDataUserHorse?>> teams) =>
        [.. Padded(teams.SelectMany(team => Padded(team, MembersEach(teams.Count))), MemberMax)];

    /// <summary>In a race of several the sub-captain's horse is the helper, wherever it stands.</summary>
    public static int FindHelperSlot(NwDataUserHorse?[] deck, long subCaptainId) =>
        Array.FindIndex(deck, horse => horse?.HorseId == subCaptainId) is >= 0 and var slot ? slot : HelperSlot;

    public static DeckHorseType GetMemberHorseType(int slot, bool isFixedRace) =>
        isFixedRace ? DeckHorseType.ServerFixed : slot == HelperSlot ? DeckHorseType.Friend : DeckHorseType.User;

    /// <summary>The kinds of leader skills with which a team starts. One may let no other work; of two such, the leader's does.</summary>
    public static IEnumerable<MasterLSkillParamData> GetLeaderSkills(IReadOnlyList<NwDataUserHorse?> deck)
    {
        MasterLSkillParamData[][] lent = [.. new[] { deck[LeaderSlot], deck[HelperSlot] }.Select(SkillsOf)];
        return lent.FirstOrDefault(static skills => skills.Any(static skill => skill.IsSole)) ?? lent.SelectMany(static skills => skills);

        static MasterLSkillParamData[] SkillsOf(NwDataUserHorse? horse) =>
        [
            .. (horse?.Master.LeaderSkills ?? []).OfType<MasterLSkillData>()
                .Select(static skill => MasterSkillParamManager.GetLParamData(skill.SkillPatternId)).OfType<MasterLSkillParamData>(),
        ];
    }

    /// <summary>The stamina that the horses have by their levels alone.</summary>
    public static int GetTotalStamina(IEnumerable<NwDataUserHorse?> deck) => deck.Sum(horse => horse?.Stamina ?? 0);

    private static IEnumerable<NwDataUserHorse?> Padded(IEnumerable<NwDataUserHorse?> horses, int count) =>
        horses.Concat(new NwDataUserHorse?[count]).Take(count);
}

/// <summary>Whose horse stands in a slot: the player's own, the helper's, or one that the stage lends.</summary>
public enum DeckHorseType
{
    User,
    Friend,
    ServerFixed,
}

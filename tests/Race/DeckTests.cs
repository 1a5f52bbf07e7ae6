/*
 * Checks how decks are filled: always six slots, with null for each one that has no horse.
 */
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class DeckTests
{
    [Fact]
    public void A_lent_team_has_only_the_cards_that_exist_at_their_highest_levels()
    {
        MasterHorseData card = Samples.Horse(HorseRank.S).Master;

        // 0, -1 and 99,999 match no card and leave their slots empty, and the two slots not asked
        // for are empty as well.
        NwDataUserHorse?[] deck = Deck.ForFix([card.HorseCardId, 0, -1, 99_999], Samples.Season.Tables);

        Assert.Equal([card.MaxLevel, null, null, null, null, null], deck.Select(horse => horse?.Level));
    }

    /// <summary>
    /// Two players get three slots each, one or three get two each. A smaller team leaves its own
    /// slot free and nobody moves up. The id 22 is the second horse of the second player.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5 }, "11 12 - - - -")]
    [InlineData(new[] { 5, 2 }, "11 12 13 21 22 -")]
    [InlineData(new[] { 1, 5, 5 }, "11 - 21 22 31 32")]
    public void Several_players_share_the_six_slots(int[] teamSizes, string slots)
    {
        NwDataUserHorse?[] deck = Deck.ForPlayers([.. teamSizes.Select((size, player) =>
            Enumerable.Range(1, size).Select(place => new NwDataUserHorse { HorseId = (player + 1) * 10 + place }))]);

        Assert.Equal(slots, string.Join(' ', deck.Select(horse => horse?.HorseId.ToString() ?? "-")));
    }
}

/*
 * Checks how the growth screens offer things to pick: the marks on a grid of Leis, the rule for a
 * material horse, and what a tap on a horse in the evolution hub opens. The grid and the hub run
 * in a test game, while the rule is called directly on horses built from the season's cards.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Gallery;
using static Rosette.Client.Growth.ReincarnationItemSprite;

namespace Rosette.Tests;

public sealed class GrowthPickingTests
{
    [Fact]
    public void The_marks_of_the_Lei_grid_follow_their_Leis_into_another_order()
    {
        using var game = TestGame.Start(Samples.Veteran);
        NwDataUserLei[] leis = game.Do(static () => UserDataManager.GetLeiList().Take(4).ToArray());
        ReincarnationItemList grid = game.Open(static () => new ReincarnationItemList { Size = new(296, 360) });

        game.Do(() =>
        {
            grid.Create(leis[..3], places: 5);
            grid.SetItemStatus([leis[0]], Status.Unavailable);
            // Replaces the status set just before, so leis[0] is free again and only leis[1] ends
            // up shaded.
            grid.SetItemStatus([leis[1]], Status.Unavailable);
            // Numbers follow the position in this list: the null holds place 1, so leis[2] gets 2.
            // leis[3] was not part of Create, so its place stays empty after the refresh.
            grid.SetItemSelected([null, leis[2], leis[3]]);
            grid.Refresh([leis[3], leis[2], leis[1], leis[0]]);
        });
        game.Frames(2);
        Assert.Equal(["empty", "2", "shaded", "0", "empty"], Places());

        game.Do(grid.DisableAll);
        Assert.Equal(["empty", "2", "shaded", "shaded", "empty"], Places());

        game.Do(grid.ActiveAll);
        Assert.Equal(["empty", "2", "shaded", "0", "empty"], Places());

        // A selected card prints its number even when it is not free, which is why 2 survives
        // DisableAll.
        IEnumerable<string> Places() => grid.Rows.OrderBy(row => row.Key).Select(row => row.Value switch
        {
            Card { Marks: { IsFree: false, Number: 0 } } => "shaded",
            Card card => $"{card.Marks.Number}",
            _ => "empty",
        });
    }

    [Theory]
    [InlineData(false, false, 0, true)]
    [InlineData(true, false, 0, false)]
    [InlineData(true, true, 0, true)]
    [InlineData(true, false, 1, true)]
    public void A_grown_horse_takes_only_materials_with_its_skill_or_a_plus(bool isGrown, bool sharesSkill, int plus, bool isTaken)
    {
        MasterHorseData[] cards =
            [.. Samples.Season.Tables.Horses.Where(card => card.Skills[0] != null).DistinctBy(card => card.Skills[0])];
        var horse = new NwDataUserHorse(cards[0], isGrown ? cards[0].MaxLevel : 1);
        var material = new NwDataUserHorse(cards[sharesSkill ? 0 : 1], 1) { SpeedPlus = plus };

        Assert.Equal(isTaken, ReincarnationMultiSelect.CanSelect(horse, material));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_that_asks_first_offers_only_a_horse_that_can_evolve(bool canEvolve)
    {
        using var game = TestGame.Start(Samples.Veteran);
        EvolutionMain hub = game.Open<EvolutionMain>();
        game.Seconds(1);

        // The comparison picks a horse whose ability equals canEvolve: for true,
        // IsImpossibleEvolution has to return false.
        game.Do(() => hub.Run(hub.TouchCallback(UserDataManager.GetHorseList().First(one => one.IsImpossibleEvolution() != canEvolve))));

        game.WaitFor(() => canEvolve ? game.App.Root.Find<HorseSelectWindow>() != null : game.App.Root.Find<MenuHorseDetail>() != null);
    }
}

/*
 * Checks how a horse's card and its leader skills are drawn: that the text fits, that the band
 * shows the bonuses valid for the given race, and that a card without a listener doesn't swallow
 * taps. The views are built and read inside the running game, since they depend on its loaded
 * data.
 */
using Rosette.Client.Horses;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class CardTests
{
    [Fact]
    public void Two_lines_tell_all_that_the_leader_skills_of_a_horse_do()
    {
        // The check uses the least width a panel gives; text that fits here fits in wider ones.
        const float NarrowestPanel = 246;
        using TestGame game = TestGame.Start(Samples.Newcomer);

        // An active label with "..." is the sign that a text was cut off.
        Assert.All(Samples.Season.Tables.Horses.Where(static card => card.CanRace), card => Assert.DoesNotContain(
            game.Do(() => new LeaderSkillViewSelector(card, NarrowestPanel)).All<Label>(),
            label => label.Text == "..." && label.Active));
    }

    [Fact]
    public void A_card_shows_the_bonuses_that_count_in_the_race_and_no_ranking_bonus_in_a_lesson()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        NwDataUserHorse horse = Samples.Horse(HorseRank.L);
        // The with expression makes a copy, so the card in the shared sample tables keeps its own
        // campaign.
        horse.Master = horse.Master with { Campaign = new(horse.Master.HorseCardId, 2, TargetRaceIds: [7]) };
        game.Do(() => NwCmdBasicInfo.Known!.RankingRevisionHorses = [horse.Master.HorseCardId]);
        HorseCardSprite card = game.Open(() => new HorseCardSprite(horse));

        // Race 7 is the campaign's target and adds frame 2 to the 0 of the ranking bonus. In race
        // 8 only the 0 is left, and during a lesson not even that.
        Assert.Equal([0, 2], Bonuses(raceId: 7));
        Assert.Equal([0], Bonuses(raceId: 8));
        game.Do(() => TutorialManager.SetExecutingTutorialType(TutorialExecutingType.Enhance));
        Assert.Empty(Bonuses(raceId: 8));

        IReadOnlyList<int> Bonuses(int raceId)
        {
            game.Do(() => card.ShowEvents(raceId));
            return card.Find<CardBand>()?.Frames ?? [];
        }
    }

    [Fact]
    public void A_card_that_nobody_listens_to_stays_new_and_lets_the_tap_through()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        NwDataUserHorse horse = Samples.Horse(HorseRank.L);
        horse.IsNew = true;
        bool isTapped = false;
        Button board = game.Open(() => new Button
        {
            At = new(160, -200),
            Size = new(100),
            Tapped = () => isTapped = true,
            Nodes = [new HorseCardSprite(horse)],
        });

        game.Tap(board);

        // The tap must reach the button behind the card, and the horse keeps its mark as new.
        Assert.True(isTapped && horse.IsNew);
    }
}

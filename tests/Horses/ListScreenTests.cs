using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class ListScreenTests
{
    [Fact]
    public void Picks_keep_their_numbers_and_a_full_selection_shades_the_rest()
    {
        using var game = TestGame.Start(Samples.Veteran);
        game.Open<SamplePicking>();
        game.Seconds(1);
        HorseCardSprite[] cards = [.. game.App.Root.All<HorseCardSprite>().Where(card => card.Marks.IsFree).Take(7)];

        foreach (HorseCardSprite card in cards.Take(6))
            game.Tap(card);
        Assert.Equal([1, 2, 3, 4, 5, 0, 0], cards.Select(card => card.Marks.Number));
        Assert.False(cards[6].Marks.IsFree);

        game.Tap(cards[1]);
        game.Tap(game.App.Root.Find<Card>()!);
        game.Tap(cards[6]);
        Assert.Equal([1, 0, 3, 4, 0, 0, 2], cards.Select(card => card.Marks.Number));
        Assert.True(game.Sees("4 horses"));

        game.Tap("Clear");
        Assert.All(cards, card => Assert.Equal(CardMarks.None, card.Marks));
        Assert.False(game.App.Root.Find<SelectPanel>()!.Enabled);
    }

    [Fact]
    public void A_box_without_Leis_leads_to_the_races()
    {
        using var game = TestGame.Start(Samples.Newcomer.With((player, _) => player.Leis.Clear()));
        game.Open<MainMenuLogic>();
        game.Do(() => MainMenuLogic.TouchFarm(FarmPhase.EvolutionBox));

        game.WaitFor(() => game.Sees("You have no Leis."));
        game.Tap("To the races");

        game.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == MenuType.RaceList);
    }

    [Theory]
    [InlineData(0, 0, false, "", 0, 0)]
    [InlineData(12, 50, false, "", 12, 38)]
    [InlineData(120, 150, false, "2/2", 20, 30)]
    [InlineData(200, 150, false, "2/2", 100, 0)]
    [InlineData(100, 100, true, "2/2", 1, 0)]
    public void The_last_page_holds_the_rest_and_the_blanks(int count, int atLeast, bool hasLead, string page, int things, int blanks)
    {
        using var game = TestGame.Start();
        PagedList<string> list = game.Open(() => new PagedList<string>(words => new Label(words))
        {
            RowLength = 1,
            Gap = 0,
            Area = new(0, 0, 320, -400),
            Blank = () => new Label("blank"),
            Lead = hasLead ? () => new Label("lead") : null,
            AlwaysShowsPager = true,
        });

        game.Do(() =>
        {
            list.Show([.. Enumerable.Repeat("thing", count)], atLeast);
            list.Turn(9);
        });

        Assert.Equal(page, list.Find<ListArrows>()!.All<Label>().Last().Text);
        Assert.Equal(things, list.Cells.Count());
        Assert.Equal(blanks, list.All<Label>().Count(label => label.Text == "blank"));
    }

    /// <summary>Picks up to five horses that are neither in a team nor favourites.</summary>
    private sealed class SamplePicking : HorseListManageBase
    {
        private readonly Selection<NwDataUserHorse> picks;

        public SamplePicking() : base(HorseSortCategory.EnhanceMaterial)
        {
            Selection = picks = new(5, static horse => horse.HorseId);
            Panel = new SelectPanel("Chosen", TouchClear, TouchSelect);
            Remove = picks.RemoveLast;
        }

        protected override (string? Name, string Value) SelectTexts => (null, $"{Selection!.Count} horses");

        protected override CardMarks Marks(NwDataUserHorse horse) =>
            horse.IsOrganized ? new(CardStatus.Used, CardLabelType.Used)
            : horse.IsFavorite ? new(CardStatus.Used, CardLabelType.Favorite)
            : CardMarks.None;

        protected override async Routine Tap(NwDataUserHorse horse)
        {
            if (Marks(horse).IsFree)
                Selection!.Toggle(horse);
            else
                await ShowDetail(horse);
        }
    }
}

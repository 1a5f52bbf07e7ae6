using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The three lists of the evolution screen, in the order in which the footer's change button shows them.</summary>
public enum EvolutionSelect
{
    /// <summary>The cards of all horses that can grow; a tap shows all routes of one.</summary>
    Overall,

    /// <summary>A row for each horse with the Leis of its evolution.</summary>
    Basic,

    /// <summary>A row for each reincarnation with the horses that it takes.</summary>
    Reincarnation,
}

/// <summary>The hub of evolution and reincarnation: from a list to a route, to its confirm screen, the show and the result.</summary>
public sealed class EvolutionMain : MenuBase, IGrowthScreen
{
    private EvolutionSelect evolutionSelect;

    public override void In()
    {
        base.In();
        evolutionSelect = TutorialManager.ExecutingType switch
        {
            TutorialExecutingType.Evolution => EvolutionSelect.Basic,
            TutorialExecutingType.Reincarnation => EvolutionSelect.Reincarnation,
            _ => EvolutionSelect.Overall,
        };
        ShowList();
    }

    public async Routine OpenFor(NwDataUserHorse horse)
    {
        await Until(() => Shown != null && IsFinished);
        await ShowRoutes(horse);
    }

    public void TouchChange()
    {
        evolutionSelect = (EvolutionSelect)(((int)evolutionSelect + 1) % Enum.GetValues<EvolutionSelect>().Length);
        ShowList();
    }

    public void ShowList() => Run<RoutineBase>(evolutionSelect switch
    {
        EvolutionSelect.Basic => Switch<EvolutionOldBaseSelect>(),
        EvolutionSelect.Reincarnation => Switch<ReincarnationOldBaseSelect>(),
        _ => Switch<EvolutionBaseSelect>(),
    });

    /// <summary>Leaves out the screens in between, which are about a horse that is no more.</summary>
    public void ReturnToList()
    {
        DropBackSteps();
        ShowList();
    }

    public Routine<OverallChoice?> ShowRoutes(NwDataUserHorse horse) => Run(Enter<OverallChoice>(screen => screen.HorseId = horse.HorseId));

    /// <summary>
    /// For a card that asks before it chooses: the horse's select window leads to its routes. A horse that can't evolve only shows
    /// its detail.
    /// </summary>
    public async Routine TouchCallback(NwDataUserHorse horse)
    {
        if (horse.IsImpossibleEvolution())
            await MenuHorseDetail.Show(horse);
        else if (await HorseSelectWindow.Ask(horse))
            await ShowRoutes(horse);
    }

    public void ShowBranches(NwDataUserHorse horse) => Run(Enter<EvolutionChoice>(screen => screen.HorseId = horse.HorseId));

    public void Confirm(GrowthRoute route)
    {
        if (route.IsReincarnation)
            Run(Enter<ReincarnationConfirm>(screen => screen.Route = route));
        else
            Run(Enter<EvolutionConfirm>(screen => screen.Route = route));
    }

    /// <summary>Plays the show of a route that the server has granted, and brings the result.</summary>
    public void Celebrate(GrowthRoute route, GrowthOutcome outcome)
    {
        // The confirm screen and the choice before it are about a horse that is no more.
        DropBackSteps();
        if (SaveData.SkipEffectAnimation && !TutorialManager.IsExecutingTutorialType())
        {
            Run(ShowResult(outcome, followsShow: false));
            return;
        }

        GrowthEffect show = route.IsReincarnation ? new ReincarnationEffect(route) : new EvolutionEffect(route);
        Run(show.Play(() => ShowResult(outcome, followsShow: true)));
    }

    private async Routine ShowResult(GrowthOutcome outcome, bool followsShow)
    {
        await Switch<EvolutionResult>(result => result.SetData(outcome, followsShow));

        // The show's cover stays until the detail window has opened.
        await Seconds(GlobalConfig.MenuOutTime);
    }
}

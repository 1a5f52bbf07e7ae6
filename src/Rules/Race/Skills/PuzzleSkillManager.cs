namespace Rosette.Rules;

/// <summary>The skills that are running, of both sides, in the order in which they started.</summary>
public sealed class PuzzleSkillManager(Race race)
{
    // Replaced on every change, so that a skill may end while the list is walked.
    private PuzzleSkillParam[] running = [];

    public IReadOnlyList<PuzzleSkillParam> Running => running;

    public bool Any(Func<PuzzleSkillParam, bool> question) => running.Any(question);

    public float Sum(Func<PuzzleSkillParam, float> question)
    {
        float sum = 0;
        foreach (PuzzleSkillParam skill in running)
            sum += question(skill);

        return sum;
    }

    public float Product(Func<PuzzleSkillParam, float> question)
    {
        float product = 1;
        foreach (PuzzleSkillParam skill in running)
            product *= question(skill);

        return product;
    }

    public T? First<T>(Func<PuzzleSkillParam, T?> question) where T : struct
    {
        foreach (PuzzleSkillParam skill in running)
        {
            if (question(skill) is { } answer)
                return answer;
        }

        return null;
    }

    public PuzzleSkillIconCondition[] IconsOfTeam() => [];

    public PuzzleSkillIconCondition[] IconsOf(RaceHorseParam enemy) => [];

    internal void ForEach(Action<PuzzleSkillParam> act) => Array.ForEach(running, act);

    /// <summary>Starts a skill, which ends the one of its category.</summary>
    internal void PlaySkill(PuzzleSkillParam skill)
    {
        Close(old => old.Category == skill.Category);
        running = [.. running, skill];
        skill.Started();
    }

    internal void CountDown(SkillMoment moment) => CountDown(skill => skill.CountsDown == moment);

    /// <summary>No rival is left, and their skills end. A win by the player's attack counts as a turn for the player's skills.</summary>
    internal void CloseWonStep(bool byPlayer)
    {
        if (byPlayer)
            CountDown(skill => skill.Enemy == null && skill.CountsDown == SkillMoment.AfterEnemies);

        Close(skill => skill.Enemy != null);
    }

    /// <summary>A barrier lasts only for its step.</summary>
    internal void CloseSkillBeforeNextStep() => Close(skill => skill.Category == SkillCategory.Barrier);

    internal void Close(Predicate<PuzzleSkillParam> which)
    {
        foreach (PuzzleSkillParam skill in Array.FindAll(running, which))
        {
            running = Array.FindAll(running, other => other != skill);
            skill.Ended();
        }
    }

    internal void Save(RaceSaveData saved) => saved.PassiveSkills =
    [
        .. running.Select(skill => new GameStatusPassiveSkill
        {
            SkillId = skill.Skill.Id,
            CurSkillEffectIndex = skill.EffectIndex,
            Turn = skill.Turn,
            IsEnemy = skill.Enemy != null,
            HorseIndex = skill.Horse?.Index ?? 0,
            EnemyIndex = skill.Enemy?.Index ?? 0,
        }),
    ];

    internal void Load(RaceSaveData saved) => running = [.. saved.PassiveSkills.Select(Load)];

    private PuzzleSkillParam Load(GameStatusPassiveSkill saved)
    {
        PuzzlePlayerHorse? horse = saved.IsEnemy ? null : race.Team.GetHorse(saved.HorseIndex);
        RaceHorseParam? enemy = saved.IsEnemy ? race.Enemies.All[saved.EnemyIndex] : null;
        if (race.Setup.Tables.GetSkillData(saved.SkillId) is not { } data
            || PuzzleSkillParam.Create(race, data, saved.CurSkillEffectIndex, horse, enemy) is not { } skill)
            throw new InvalidDataException($"The saved skill {saved.SkillId} is unknown.");

        skill.Turn = saved.Turn;
        return skill;
    }

    private void CountDown(Predicate<PuzzleSkillParam> which)
    {
        foreach (PuzzleSkillParam skill in Array.FindAll(running, which))
            skill.Turn--;

        Close(skill => which(skill) && skill.Turn <= 0);
    }
}

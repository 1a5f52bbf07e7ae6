namespace Rosette.Rules;

/// <summary>The skills that are running, of both sides, in the order in which they started.</summary>
public sealed class PuzzleSkillManager(Race race)
{
    // Replaced on every change, so that a skill may end while the list is walked.
    private PuzzleSkillParam[] running = [];

    public IReadOnlyList<PuzzleSkillParam> Running => running;

    /// <summary>A skill has delayed the rivals, and none of them has attacked since.</summary>
    public bool IsActiveAdditionalTurn { get; internal set; }

    /// <summary>A race allows one revival of the team.</summary>
    public bool IsEnableRebirthPlayer { get; internal set; } = true;

    public PuzzleSkillParam? Find(SkillCategory category)
    {
        foreach (PuzzleSkillParam skill in running)
        {
            if (skill.Category == category)
                return skill;
        }

        return null;
    }

    public bool Runs(SkillCategory category) => Find(category) != null;

    /// <summary>Whether this side is forbidden to use skills.</summary>
    public bool IsSkillInvokeInvalidate(SkillTargetType side) => Find(SkillCategory.SkillInvokeInvalidate)?.Side == side;

    /// <summary>Whether one of these skills works on this side, whoever used it.</summary>
    public bool IsActivatingSkill(SkillTargetType side, IEnumerable<int> ids) =>
        Any(skill => skill.Side == side && ids.Contains(skill.Skill.Id));

    public bool IsActivatingPattern(SkillTargetType side, IEnumerable<int> patterns) =>
        Any(skill => skill.Side == side && patterns.Contains(skill.Effect.PatternId));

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

    internal void ForEach(Action<PuzzleSkillParam> act) => Array.ForEach(running, act);

    /// <summary>Starts a skill, which ends the one of its category. Returns false when it has only switched that one off.</summary>
    internal bool PlaySkill(PuzzleSkillParam skill)
    {
        if (Find(skill.Category) is { } old)
        {
            Close(old);
            if (skill.SwitchesOff(old))
                return false;
        }

        running = [.. running, skill];
        skill.Started();
        return true;
    }

    internal void CountDown(SkillMoment moment) => CountDown(moment, running);

    /// <summary>No rival is left, and their skills end. A win by the player's attack counts as a turn for the player's skills.</summary>
    internal void CloseWonStep(bool byPlayer)
    {
        IsActiveAdditionalTurn = false;
        if (byPlayer)
            CountDown(SkillMoment.AfterEnemies, Array.FindAll(running, skill => skill.Enemy == null));

        Close(skill => skill.Enemy != null);
    }

    /// <summary>A barrier lasts only for its step.</summary>
    internal void CloseSkillBeforeNextStep() => Close(skill => skill.Category == SkillCategory.Barrier);

    internal void Close(Predicate<PuzzleSkillParam> which) => Array.ForEach(Array.FindAll(running, which), Close);

    internal void Close(PuzzleSkillParam skill)
    {
        running = Array.FindAll(running, other => other != skill);
        skill.Ended();
    }

    internal void Save(RaceSaveData saved)
    {
        saved.IsActiveTurnSkill = IsActiveAdditionalTurn;
        saved.EnableRebirthPlayer = IsEnableRebirthPlayer;
        saved.PassiveSkills = Array.ConvertAll(running, Save);
    }

    internal void Load(RaceSaveData saved)
    {
        IsActiveAdditionalTurn = saved.IsActiveTurnSkill;
        IsEnableRebirthPlayer = saved.EnableRebirthPlayer;
        running = Array.ConvertAll(saved.PassiveSkills, Load);
    }

    private void CountDown(SkillMoment moment, PuzzleSkillParam[] skills)
    {
        foreach (PuzzleSkillParam skill in skills)
        {
            if (skill.IsWaiting)
            {
                skill.IsWaiting = moment != skill.WaitsFor;
            }
            else if (skill.CountsDown == moment && --skill.Turn <= 0)
            {
                skill.RanOut();
                Close(skill);
            }
        }
    }

    private static GameStatusPassiveSkill Save(PuzzleSkillParam skill) => new()
    {
        SkillId = skill.Skill.Id,
        CurSkillEffectIndex = skill.EffectIndex,
        Turn = skill.Turn,
        IsWaiting = skill.IsWaiting,
        Parameters = skill.Parameters,
        HorseIndex = skill.Horse?.Index ?? 0,
        IsEnemy = skill.Enemy != null,
        EnemyIndex = skill.Enemy?.Index ?? 0,
        IsNotHorseSkill = skill is { Horse: null, Enemy: null },
    };

    private PuzzleSkillParam Load(GameStatusPassiveSkill saved)
    {
        MasterSkillData? data = saved.IsNotHorseSkill
            ? ImaginarySkillData.GetImaginarySkillData(saved.SkillId)
            : race.Setup.Tables.GetSkillData(saved.SkillId);
        RaceHorseParam? enemy = saved.IsEnemy ? race.Enemies.All[saved.EnemyIndex] : null;
        PuzzlePlayerHorse? horse = saved.IsEnemy || saved.IsNotHorseSkill
            ? null
            : race.Team.GetHorse(saved.HorseIndex) ?? throw new InvalidDataException($"The saved skill {saved.SkillId} has no horse.");

        if (data == null || PuzzleSkillParam.Create(race, data, saved.CurSkillEffectIndex, horse, enemy) is not { } skill)
            throw new InvalidDataException($"The saved skill {saved.SkillId} is unknown.");

        skill.Turn = saved.Turn;
        skill.IsWaiting = saved.IsWaiting;
        skill.Parameters = saved.Parameters;
        return skill;
    }
}

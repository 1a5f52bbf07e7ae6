namespace Rosette.Rules;

/// <summary>The leader skills of leader and helper: which of them are active, and the moments at which they act.</summary>
public sealed class LeaderSkills
{
    private const int UserCount = 6;

    private readonly Race race;
    private readonly LeaderSkillParameter?[] byUser = new LeaderSkillParameter?[UserCount];

    internal LeaderSkills(Race race)
    {
        this.race = race;
        Fill(race.Team.Leader, LeaderSkillUser.Leader);
        Fill(race.Team.Helper, LeaderSkillUser.Helper);
    }

    /// <summary>All of them in the order of their users.</summary>
    public IEnumerable<LeaderSkillParameter> All => byUser.OfType<LeaderSkillParameter>();

    public IEnumerable<LeaderSkillParameter> Active => All.Where(IsActive);

    public bool IsActive(LeaderSkillParameter skill) =>
        !skill.Owner.IsBind && !race.Skills.Any(static running => running.InvalidatesLeaderSkills);

    public bool Any(Func<LeaderSkillParameter, bool> question) => Active.Any(question);

    public int Sum(Func<LeaderSkillParameter, int> question) => Active.Sum(question);

    public float Sum(Func<LeaderSkillParameter, float> question) => Active.Aggregate(0f, (sum, skill) => sum + question(skill));

    public float Product(Func<LeaderSkillParameter, float> question) => Active.Aggregate(1f, (all, skill) => all * question(skill));

    /// <summary>The first answer, with the leader's skills asked before the helper's.</summary>
    public T? FirstByPriority<T>(Func<LeaderSkillParameter, T?> question) where T : struct =>
        Active.OrderBy(skill => (int)skill.User % 2).Select(question).FirstOrDefault(answer => answer != null);

    /// <summary>The share of a hit of this element that gets through to the team.</summary>
    public float GetElementDamageRate(HorseElement attack) => Product(skill => skill.GetElementDamageRate(attack));

    /// <summary>Takes the skills of the horse that stands in the leader's slot now.</summary>
    internal void ChangeLeader() => Fill(race.Team.Leader, LeaderSkillUser.Leader);

    internal void ProcessAtRoundStart() => ForEach(All, skill => skill.ProcessAtRoundStart(IsActive(skill)));

    internal void ProcessAtTurnStart() => ForEach(All, skill => skill.ProcessAtTurnStart(IsActive(skill)));

    internal void SetComboClearEffect(int combos) => ForEach(Active, skill => skill.OnComboClear(combos));

    /// <summary>The player's side of a turn is over, and rivals are left.</summary>
    internal void OnTurnEnd() => ForEach(Active, skill => skill.OnTurnEnd());

    internal void ChangeBlockOnTurnEnd() => ForEach(Active, skill => skill.ChangeBlockOnTurnEnd());

    internal void SetNextStep() => ForEach(Active, skill => skill.OnNextStep());

    internal void OnBind(PuzzlePlayerHorse horse) => ForEach(All.Where(skill => skill.Owner == horse), skill => skill.OnBind());

    internal void Save(RaceSaveData saved) => saved.LeaderSkillParameters = [.. byUser.Select(skill => skill?.Memory ?? [])];

    internal void Load(RaceSaveData saved) => ForEach(All, skill => skill.Memory = saved.LeaderSkillParameters[(int)skill.User]);

    private static void ForEach(IEnumerable<LeaderSkillParameter> skills, Action<LeaderSkillParameter> act)
    {
        foreach (LeaderSkillParameter skill in skills)
            act(skill);
    }

    // The users of leader and helper alternate.
    private void Fill(PuzzlePlayerHorse? owner, LeaderSkillUser first)
    {
        for (int user = (int)first; user < UserCount; user += 2)
        {
            byUser[user] = owner?.Data.Master.LeaderSkills[user / 2] is { } data
                ? LeaderSkillParameter.Create(race, owner, (LeaderSkillUser)user, data)
                : null;
        }
    }
}

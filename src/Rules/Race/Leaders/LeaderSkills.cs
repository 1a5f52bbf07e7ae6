using System.Collections.Immutable;

namespace Rosette.Rules;

/// <summary>Who brings a leader skill: the leader and the helper have up to three each. Skills are asked in this order.</summary>
public enum LeaderSkillUser
{
    Leader,
    Helper,
    LeaderSub,
    HelperSub,
    LeaderSub1,
    HelperSub1,
}

/// <summary>
/// The leader skills of leader and helper: which of them are active, and the moments at which they act. A horse lends all
/// its leader skills or none: none while it is bound or the other's skill invalidates them, and none without a first one.
/// </summary>
public sealed class LeaderSkills
{
    private const int UserCount = (int)LeaderSkillUser.HelperSub1 + 1;

    private readonly Race race;
    private readonly LeaderSkillParameter?[] byUser = new LeaderSkillParameter?[UserCount];
    private readonly Side helper;
    private Side leader;
    private ImmutableArray<LeaderSkillParameter> all;

    internal LeaderSkills(Race race)
    {
        this.race = race;
        leader = Fill(race.Team.Leader, LeaderSkillUser.Leader);
        helper = Fill(race.Team.Helper, LeaderSkillUser.Helper);
    }

    /// <summary>The skills that work now, in the order of their users.</summary>
    public ImmutableArray<LeaderSkillParameter> Active => race.Skills.Any(static running => running.InvalidatesLeaderSkills) ? [] : Lent;

    /// <summary>The skills that work unless a rival has switched them off. The maximum stamina goes by these.</summary>
    internal ImmutableArray<LeaderSkillParameter> Lent
    {
        get
        {
            // When both would invalidate the other, the leader prevails.
            bool byLeader = leader.Lends && (leader.Invalidates || !helper.Invalidates);
            bool byHelper = helper.Lends && !leader.Invalidates;
            return byLeader && byHelper ? all : byLeader ? leader.Skills : byHelper ? helper.Skills : [];
        }
    }

    public bool Any(Func<LeaderSkillParameter, bool> question) => Active.Any(question);

    public int Sum(Func<LeaderSkillParameter, int> question) => Active.Sum(question);

    public float Sum(Func<LeaderSkillParameter, float> question) => Active.Aggregate(0f, (sum, skill) => sum + question(skill));

    public float Product(Func<LeaderSkillParameter, float> question) => Active.Aggregate(1f, (rate, skill) => rate * question(skill));

    /// <summary>The first answer, with the leader's skills asked before the helper's.</summary>
    public T? FirstByPriority<T>(Func<LeaderSkillParameter, T?> question) where T : struct
    {
        T? byHelper = null;
        foreach (LeaderSkillParameter skill in Active)
        {
            if (skill.Owner != leader.Owner)
                byHelper ??= question(skill);
            else if (question(skill) is { } answer)
                return answer;
        }

        return byHelper;
    }

    /// <summary>The share of a hit of this element that gets through to the team.</summary>
    public float GetElementDamageRate(HorseElement attack) => Product(skill => skill.GetElementDamageRate(attack));

    /// <summary>Takes the skills of the horse that stands in the leader's slot now. They have counted nothing yet.</summary>
    internal void ChangeLeader() => leader = Fill(race.Team.Leader, LeaderSkillUser.Leader);

    internal void ProcessAtRoundStart() => ForEach(all, skill => skill.ProcessAtRoundStart(Active.Contains(skill)));

    internal void ProcessAtTurnStart() => ForEach(Active, skill => skill.ProcessAtTurnStart());

    /// <summary>The combos of a turn are counted. All shields that they earn become one.</summary>
    internal void SetComboClearEffect(int combos)
    {
        ForEach(Active, skill => skill.OnComboClear(combos));

        if (Any(skill => skill.GetComboShieldPercent(combos) != null))
            SkillUse.StartComboShield(race, Sum(skill => skill.GetComboShieldPercent(combos) ?? 0));
    }

    /// <summary>The player's side of a turn is over, and rivals are left.</summary>
    internal void OnTurnEnd() => ForEach(Active, skill => skill.OnTurnEnd());

    internal void ChangeBlockOnTurnEnd() => ForEach(Active, skill => skill.ChangeBlockOnTurnEnd());

    internal void SetNextStep() => ForEach(Active, skill => skill.OnNextStep());

    internal void OnBind(PuzzlePlayerHorse horse) => ForEach(all.RemoveAll(skill => skill.Owner != horse), skill => skill.OnBind());

    internal void Save(RaceSaveData saved) => saved.LeaderSkillCounts = [.. byUser.Select(skill => skill?.Count ?? 0)];

    internal void Load(RaceSaveData saved)
    {
        for (int user = 0; user < UserCount; user++)
            byUser[user]?.Count = saved.LeaderSkillCounts.ElementAtOrDefault(user);
    }

    private static void ForEach(ImmutableArray<LeaderSkillParameter> skills, Action<LeaderSkillParameter> act)
    {
        foreach (LeaderSkillParameter skill in skills)
            act(skill);
    }

    // The users of leader and helper alternate.
    private Side Fill(PuzzlePlayerHorse? owner, LeaderSkillUser first)
    {
        for (int user = (int)first; user < UserCount; user += 2)
            byUser[user] = owner?.Data.Master.LeaderSkills[user / 2] is { } data ? LeaderSkillParameter.Create(race, owner, data) : null;

        all = [.. byUser.OfType<LeaderSkillParameter>()];
        return new(owner, [.. byUser.Where((_, user) => user % 2 == (int)first).OfType<LeaderSkillParameter>()]);
    }

    /// <summary>The leader or the helper with its skills.</summary>
    private sealed record Side(PuzzlePlayerHorse? Owner, ImmutableArray<LeaderSkillParameter> Skills)
    {
        public bool Lends => IsFree && Owner!.Data.Master.LeaderSkills[0] != null;
        public bool Invalidates => IsFree && Skills.Any(static skill => skill.InvalidatesOtherLeader);

        private bool IsFree => Owner is { IsBind: false };
    }
}

namespace Rosette.Rules;

/// <summary>Binds horses of the team for its turns, which they count down themselves. Harness may save a horse.</summary>
internal sealed class BindHorsesSkill : InstantSkill
{
    private int Named => (int)Value(1);

    public override void Act()
    {
        if (Race.Skills.Any(skill => skill.InvalidatesBinds))
        {
            Race.Tell(new EnemySkillFailed(Skill.Description, EnemySkillFailure.BindInvalidated));
            return;
        }

        // All chances are drawn first: a bound horse's harness would no longer protect the others.
        BindAttempt[] attempts = [.. ChooseHorses().Select(horse => new BindAttempt(horse.Index, DrawAvoid(horse)))];
        foreach (BindAttempt attempt in attempts.Where(attempt => !attempt.IsAvoided))
            Race.Team.SetBind(Race.Team.GetHorse(attempt.Horse)!, Turn);

        Race.Tell(new HorsesBound(Enemy!.Index, attempts));
    }

    private IEnumerable<PuzzlePlayerHorse> ChooseHorses() => Pattern.Target switch
    {
        SkillTarget.Random => DrawHorses(Named),

        // Slots are named from 1 on. One that is named twice is bound twice as long.
        SkillTarget.HorseIndex =>
            Effect.Values.Take(Deck.MemberMax).Select(slot => Race.Team.GetHorse((int)slot - 1)).OfType<PuzzlePlayerHorse>(),
        _ => Race.Team.Horses.Where(IsMeant),
    };

    private bool IsMeant(PuzzlePlayerHorse horse) => Pattern.Target switch
    {
        SkillTarget.Element => horse.HasElement((HorseElement)Named),
        SkillTarget.HorseType => horse.HasType((HorseType)Named),
        SkillTarget.Rank => horse.Data.Master.Rank == (HorseRank)Named,
        SkillTarget.Sex => horse.Data.Master.Sex == (HorseSex)Named,
        SkillTarget.SubLeader => horse == Race.Team.Helper,
        _ => false,
    };

    private List<PuzzlePlayerHorse> DrawHorses(int count)
    {
        List<PuzzlePlayerHorse> left = [.. Race.Team.Horses];
        List<PuzzlePlayerHorse> drawn = [];
        while (drawn.Count < count && left.Count > 0)
        {
            drawn.Add(left[Race.Random.Skills.Range(0, left.Count)]);
            left.Remove(drawn[^1]);
        }

        return drawn;
    }

    private bool DrawAvoid(PuzzlePlayerHorse horse) =>
        Race.Team.Abilities.GetPercentForAvoidingBind(horse.Data) is > 0 and var percent && Race.Random.Enemies.Range(0f, 100f) <= percent;
}

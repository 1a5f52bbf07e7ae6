/*
 * Writes the team's state into a race save and restores it to a team whose horses still stand at
 * home. Lists go by current slot, so Load reorders the slots before it reads them. Binds come
 * before the harness, which leaves bound horses out.
 */
namespace Rosette.Rules;

public sealed partial class PuzzleTeamManager
{
    internal void Save(RaceSaveData saved)
    {
        Stamina.Save(saved);
        // An empty slot saves its own number, which keeps the list the permutation that Load
        // demands.
        saved.SourceHorsePositionIndex = [.. slots.Select((horse, slot) => horse?.Home ?? slot)];
        saved.SkillTurns = [.. slots.Select(horse => horse?.GetSkillTurn(0) ?? PuzzlePlayerHorse.NoSkill)];
        saved.SkillTurns2 = [.. slots.Select(horse => horse?.GetSkillTurn(1) ?? PuzzlePlayerHorse.NoSkill)];
        saved.BindTurns = [.. slots.Select(horse => horse?.BindTurn ?? 0)];
        saved.ExchangedParameters = [.. slots.Select(horse => horse?.IsParameterExchanged ?? false)];
        saved.HarnessChange = harnessChange;
        saved.LastLeaderHorseID = Leader?.Data.HorseId ?? 0;
    }

    internal void Load(RaceSaveData saved)
    {
        if (!saved.SourceHorsePositionIndex.Order().SequenceEqual(Enumerable.Range(0, Deck.MemberMax)))
            throw new InvalidDataException("The saved race doesn't name every slot of the team once.");

        // With 2, 1, 0, 3, 4, 5 the horse from slot 2 lands in slot 0; ConvertAll reads every slot
        // before CopyTo overwrites any.
        Array.ConvertAll(saved.SourceHorsePositionIndex, home => slots[home]).CopyTo(slots, 0);
        NumberSlots();
        race.Leaders.ChangeLeader();

        foreach (PuzzlePlayerHorse horse in horses)
        {
            LoadSkillTurn(horse, 0, saved.SkillTurns[horse.Index]);
            LoadSkillTurn(horse, 1, saved.SkillTurns2[horse.Index]);
            horse.BindTurn = saved.BindTurns[horse.Index];
            horse.IsParameterExchanged = saved.ExchangedParameters[horse.Index];
        }

        // Harness keeps the change of its last renewal, which may differ from the current Change.
        UpdateAbilities(saved.HarnessChange);
        Stamina.Load(saved);
    }

    private static void LoadSkillTurn(PuzzlePlayerHorse horse, int skill, int turn)
    {
        if (turn == PuzzlePlayerHorse.NoSkill)
            horse.SetAlreadyUsedSkill(skill);
        else
            horse.SetSkillTurn(skill, turn);
    }
}

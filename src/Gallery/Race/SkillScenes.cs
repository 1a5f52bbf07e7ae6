using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>Sample races in which skills of the season are used. Skills are named as the player knows them.</summary>
public static class SkillScenes
{
    public static MasterSkillData Skill(string name) => Samples.Season.Tables.Skills.First(skill => skill.Name == name);

    /// <summary>Gives the horses of the team these skills, one each, from the leader on.</summary>
    public static RaceSetup WithSkills(this RaceSetup setup, params string[] names)
    {
        foreach ((int slot, string name) in names.Index())
            setup.Teach(slot, index: 0, name);
        return setup;
    }

    public static RaceSetup Teach(this RaceSetup setup, int slot, int index, string name)
    {
        NwDataUserHorse horse = setup.Horses[slot]!;
        MasterSkillData?[] skills = [.. horse.Master.Skills];
        skills[index] = Skill(name);
        horse.Master = horse.Master with { Skills = skills };
        horse.SkillLevelList[index] = 1;
        return setup;
    }

    /// <summary>Lets the first rivals strike first with these skills, one each.</summary>
    public static RaceSetup AgainstSkills(this RaceSetup setup, params string[] names)
    {
        foreach ((NwDataRaceParamater rival, string name) in setup.Reply.Steps[0].Parameters.Zip(names))
        {
            rival.FastAtk = FirstStrikeKind.Skill;
            rival.FastAtkSkillId = Skill(name).Id;
        }

        return setup;
    }

    /// <summary>Charges all skills of a race that has yet to be shown.</summary>
    public static GameLogic Charged(this GameLogic screen)
    {
        screen.Race.Play(new Move.ReadySkills());
        return screen;
    }

    /// <summary>Opens the windows of these horses one after the other, and uses the first skill of each that offers it.</summary>
    public static GameLogic Tapping(this GameLogic screen, params int[] slots)
    {
        SaveData.NoteHeardOf("Skills");
        screen.Add(new Script(async () =>
        {
            foreach (int slot in slots)
            {
                await Routine.Until(() => screen.IsWaitingForPlayer);
                screen.Find<TeamPanels>()![slot].Tap();
                await new Wait(1);
                screen.Find<Button>(button => button.Caption?.Text == TextManager.GetText("puzzlemenu/skillwindow/use"))?.Tap();
                await Routine.Until(() => screen.IsWaitingForPlayer);
                await new Wait(1);
            }
        }));
        return screen;
    }
}

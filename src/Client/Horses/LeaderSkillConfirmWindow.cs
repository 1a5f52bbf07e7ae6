namespace Rosette.Client.Horses;

/// <summary>The whole description of a skill, under a title of the caller's choice.</summary>
public sealed class LeaderSkillConfirmWindow : CommonWindow
{
    private LeaderSkillConfirmWindow(string title, string detail) : base(new(nameof(LeaderSkillConfirmWindow), detail, new(298, 160))) =>
        Panel.Title.Text = title;

    /// <summary>Ends when the player has closed it.</summary>
    public static async Routine Show(string title, string detail) => await new LeaderSkillConfirmWindow(title, detail).Ask();

    /// <summary>All that a leader does, and when: the first skill under its name as the title, the others each under their own.</summary>
    public static Routine Show(IReadOnlyList<MasterLSkillData> skills)
    {
        IEnumerable<string> further = skills.Skip(1)
            .Select(static skill => TextManager.Format("leaderSkill/further", skill.Name, skill.Description));
        return Show(skills[0].Name, TextManager.Format("leaderSkill/reach", skills[0].Description + string.Concat(further)));
    }
}

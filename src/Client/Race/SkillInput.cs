using Rosette.Client.Horses;

namespace Rosette.Client.Racing;

/// <summary>Answers taps: a horse opens its window, which may lead to a skill, and an icon explains itself.</summary>
internal sealed class SkillInput : Node
{
    private readonly Race race;
    private readonly RaceHud hud;
    private readonly PlayerInput input;

    public SkillInput(Race race, RaceHud hud, PlayerInput input)
    {
        this.race = race;
        this.hud = hud;
        this.input = input;
        hud.Team.HorseTapped += slot => input.Offer(() => ShowSkillWindow(race.Team.GetHorse(slot)!));
        hud.TeamIcons.IconTapped = hud.Enemies.IconTapped = OnPushSkillIcon;
    }

    private async Routine<Move?> ShowSkillWindow(PuzzlePlayerHorse horse)
    {
        var cutIn = new DirectionForUseSkill(horse.Data);
        var window = new HorseSkillWindow(race, horse);
        Add(cutIn, window);
        SoundManager.PlaySe(SeType.ButtonTap);
        try
        {
            if (await window.Ask() is not { } skill)
                return null;

            await cutIn.Play(skill);
            hud.Team[horse.Index].Spark(PuzzleConfig.GetPieceColor(horse.Element));
            return new Move.UseSkill(horse.Index, skill);
        }
        finally
        {
            Clear();
        }
    }

    /// <summary>Icons can be read at any time. In the player's turn their window is a menu, and holds the time limit.</summary>
    private void OnPushSkillIcon(PuzzleSkillIconCondition icon)
    {
        if (input.TakesMenus)
            input.Offer(() => ShowDescriptionWindow(icon));
        else
            Run(ShowDescriptionWindow(icon));
    }

    private static async Routine<Move?> ShowDescriptionWindow(PuzzleSkillIconCondition icon)
    {
        // Built-in skills and the bind of a rival bring no words of their own.
        string description = icon.Description.Length > 0 ? icon.Description : TextManager.GetText($"ingame/skillIcon/{BuiltInName(icon)}");
        await LeaderSkillConfirmWindow.Show(TextManager.GetText("SkillDescriptionWindowInRace/title", TextType.CommonWindow), description);
        return null;
    }

    private static string BuiltInName(PuzzleSkillIconCondition icon) => icon.Category switch
    {
        SkillCategory.BindEnemy => "bind",
        SkillCategory.AllClearEnhance => "allClear",
        SkillCategory.ReduceDamageNextTurn1 or SkillCategory.ReduceDamageNextTurn2 => "comboShield",
        SkillCategory.BlockRouteNavi => icon.Arrow == ArrowType.Down ? "naviPrice" : "navi",
        _ => "other",
    };
}

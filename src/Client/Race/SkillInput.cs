using Rosette.Client.Horses;
using Rosette.Client.Multiplayer;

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
        hud.Team.HorseTapped += OnPushHorse;
        hud.TeamIcons.IconTapped = hud.Enemies.IconTapped = OnPushSkillIcon;
    }

    /// <summary>Shows the cut-in of a skill that another player has used.</summary>
    public async Routine MultiReceiveSkill(Move.UseSkill use)
    {
        PuzzlePlayerHorse horse = race.Team.GetHorse(use.Horse)!;
        var cutIn = new DirectionForUseSkill(horse.Data);
        Add(cutIn);
        await Present(cutIn, horse, use.Skill);
        cutIn.Destroy();
    }

    private void OnPushHorse(int slot)
    {
        if (!input.IsLate)
            input.Offer(() => ShowSkillWindow(race.Team.GetHorse(slot)!));
    }

    private async Routine<Move?> ShowSkillWindow(PuzzlePlayerHorse horse)
    {
        var cutIn = new DirectionForUseSkill(horse.Data);
        bool showOnly = race.Setup.IsMultiplay && !(MultiPlayManager.IsMultiSelfTurn && MultiPlayManager.BelongsToTurnPlayer(horse));
        var window = new HorseSkillWindow(race, horse, showOnly);
        Add(cutIn, window);
        SoundManager.PlaySe(SeType.ButtonTap);
        try
        {
            if (await window.Ask() is not { } skill)
                return null;

            input.Commit();
            await Present(cutIn, horse, skill);
            return new Move.UseSkill(horse.Index, skill);
        }
        finally
        {
            Clear();
        }
    }

    private async Routine Present(DirectionForUseSkill cutIn, PuzzlePlayerHorse horse, int skill)
    {
        await cutIn.Play(skill);
        hud.Team[horse.Index].Spark(PuzzleConfig.GetPieceColor(horse.Element));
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

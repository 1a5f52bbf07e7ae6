/*
 * Shows the skills of the player's side through the HUD and the course, and serves
 * EnemySkillPlayback with PlayEffect and ShowInvalidateSkill. It keeps no state: what to show
 * comes from the event, and how things stand afterwards from the snapshot. RacePlayback calls
 * WaitAttackEnd between an attack and what follows it, and the other methods as their events come
 * up.
 */
using Rosette.Client.Multiplayer;
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>Plays the skills of the player's side, and what looks alike whoever uses it: start effects and changing blocks.</summary>
internal sealed class SkillPlayback(RaceHud hud, IRaceCourse course) : Node
{
    private const float FadeTime = 0.4f;

    public void StartSkill(SkillStarted started, RaceSnapshot after)
    {
        SoundManager.PlaySe(SeType.RaceSkill);
        PlayEffect(started.Category, started.OnEnemies, after);
    }

    /// <summary>Plays the start effect of a category on each horse of the team, or on each rival that has got its icon.</summary>
    public void PlayEffect(SkillCategory category, bool onEnemies, RaceSnapshot after)
    {
        // Rivals are picked by the snapshot after the skill, so one whose icons lack the category
        // gets no effect. Index pairs each rival with its slot, which the course needs to find its
        // place.
        IEnumerable<Vector2> targets = onEnemies
            ? from enemy in after.Enemies.Index()
              where enemy.Item.Icons.Any(icon => icon.Category == category)
              select course.GetHorseScreenPoint(enemy.Index)
            : hud.Team.Panels.Select(panel => panel.StageAt);

        foreach (Vector2 target in targets)
        {
            // Asked again for each target, because each effect added gets its own position. The
            // category is the same for all, so one without an effect ends the loop.
            if (SkillStartEffect.Of(category) is not { } effect)
                return;

            effect.At = target;
            hud.Effects.Add(effect);
        }
    }

    public Routine WaitAttackEnd() => Until(() => !course.IsBusy);

    public void ChangeBlocks(BlocksChanged changed, RaceSnapshot after)
    {
        // Repainted before the flashes are added, so each lies over the new block and takes its
        // colour from the same snapshot.
        hud.Board.Repaint(after.Blocks);
        foreach (Cell cell in changed.Cells)
        {
            Vector2 place = PuzzleLogic.PlaceOf(cell);
            Color light = PieceLook.GetColor(after.Blocks[cell]);
            hud.Board.Add(new Flash("twinkle", 0.5f) { At = place, Z = -1, Size = new(80), Color = light, Glows = true });
        }
    }

    public Routine ShowInvalidateSkill() => hud.SkillBand.Say(TextManager.GetText("ingame/enemyskill/skillInvalidate"), seconds: 1);

    public async Routine RevealRandomSkill(RandomSkillDrawn drawn)
    {
        await Seconds(0.5f);
        await hud.SkillBand.Say(drawn.Description, seconds: 2);
        // The skill drawn isn't played until the band is idle again.
        await Until(hud.SkillBand.IsIdle);
    }

    public async Routine StartMultipleDrag()
    {
        await FadeControl.FadeStart(FadeType.Out, Color.White, FadeTime).Done;
        await FadeControl.FadeStart(FadeType.In, Color.White, FadeTime).Done;
    }

    /// <summary>The screen turns white while the route is searched, but not for one that another player has asked for.</summary>
    public async Routine ShowBlockRouteNavi(RouteShown shown, RaceSnapshot after)
    {
        if (shown.Source == NaviActionType.FromAbility)
            await hud.SkillBand.Say(TextManager.GetText("ingame/naviSkill/broadcast"), seconds: 0.5f);

        // The pattern binds tighter than the &&, so both sources need another player's turn to
        // count: FromFunction in the player's own turn still fades.
        bool isForAnother = shown.Source is NaviActionType.FromFunction or NaviActionType.FromAuto && MultiPlayManager.IsMultiOtherTurn;
        if (!isForAnother)
            await FadeControl.FadeStart(FadeType.Out, Color.White, FadeTime).Done;
        // The fade back starts after this is done, so the white screen covers the search.
        await hud.Route.Suggest(after.MatchCount);
        // Not awaited, so the notice runs while the screen fades back in.
        if (shown.Source == NaviActionType.FromFunction && after.TeamIcons.Any(IsPrice))
            _ = hud.SkillBand.Say(TextManager.GetText("ingame/naviSkill/price"), seconds: 1.5f);
        if (!isForAnother)
            await FadeControl.FadeStart(FadeType.In, Color.White, FadeTime).Done;

        static bool IsPrice(PuzzleSkillIconCondition icon) =>
            icon is { Category: SkillCategory.BlockRouteNavi, Arrow: ArrowType.Down };
    }
}

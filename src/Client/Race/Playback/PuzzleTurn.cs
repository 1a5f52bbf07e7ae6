using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// Plays what a drag sets off. Each combo bursts and sends its light to the horses of its colour, whose points count up;
/// multipliers swell them; the special block gathers, pulses and takes the board with it.
/// </summary>
internal sealed class PuzzleTurn : Node
{
    private const float MultiplyTime = 0.5f;
    private const float RippleStep = 0.05f;

    /// <summary>How long a cell waits for the wave of the special block, by its distances in both directions.</summary>
    private static readonly float[][] Ripple =
    [
        [0, 1, 2, 2.8f, 3.5f, 4.5f, 5.8f],
        [1, 1.5f, 2, 3, 3.8f, 5, 6],
        [2, 2, 3, 3.2f, 4, 5.4f, 6.2f],
        [2.8f, 3, 3.2f, 3.8f, 5, 6, 7],
        [3.5f, 3.8f, 4, 5, 5.5f, 7, 7.5f],
        [4.5f, 5, 5.4f, 6, 7, 7.5f, 8],
    ];

    private readonly RaceHud hud;
    private readonly IRaceCourse course;
    private readonly PuzzleRankVoice voice;
    private readonly PiecePower power = new();
    private readonly PaperRain paperRain;
    private int combos;

    public PuzzleTurn(RaceHud hud, IRaceCourse course)
    {
        this.hud = hud;
        this.course = course;
        Z = RaceDepths.Effects;

        // A rival may answer while the praise still fades: its words lie over it.
        Add(voice = new PuzzleRankVoice { At = hud.BoardMiddle + new Vector2(0, 70), Z = RaceDepths.Bands + 1 - Z }, power);
        hud.Add(paperRain = new PaperRain(-hud.CourseBottom) { Z = RaceDepths.Gauges + 0.5f });
    }

    private PuzzleLogic Board => hud.Board;

    public Routine Clear(ComboCleared cleared, RaceSnapshot after)
    {
        Vector2 middle = Board.MiddleOf(cleared.Combo);
        SoundManager.PlaySe(SeType.RaceWhip);
        voice.PlayComboVoice(cleared.Index, isSpecial: false);
        Count(cleared.Index, middle);

        if (cleared.Effect is PieceColor.Pink or PieceColor.Poison)
            Run(FeedStamina(middle, cleared.Effect, after.Stamina));
        foreach (RaceTeamData horse in cleared.Horses)
            Run(FeedHorse(middle, cleared.Effect, horse.Index, after.Horses[horse.Index]!));

        if (cleared.Horses.Count > 0)
        {
            course.StartPowerEffect(PieceLook.GetColor(cleared.Effect), cleared.LastIndex);
            paperRain.Play();
        }

        return Board.Match(cleared.Combo.Cells);
    }

    public async Routine AddCombo(ComboAdded added)
    {
        if (added.Number == 1)
        {
            await PointsCounted();
            await Seconds(0.3f);
        }

        Count(added.Index, hud.BoardMiddle);
        await Seconds(0.325f);
    }

    public async Routine Multiply(PointsMultiplied multiplied, RaceSnapshot after)
    {
        await PointsCounted();

        // Combos of glass alone leave nothing to multiply.
        if (after.Stamina.Recovery == 0 && after.Horses.All(horse => horse is null or { Points: 0, SubPoints: 0 }))
            return;

        string cause = multiplied.Cause == MultiplierCause.Combos
            ? TextManager.Format("race/byCombos", combos)
            : TextManager.GetText("race/byLeader");
        hud.Effects.ClearComboTexts();
        Add(new MultiplierSign(multiplied.Factor, cause) { At = hud.BoardMiddle + new Vector2(0, 78), Z = -1 });
        SoundManager.PlaySe(SeType.PuzzleGage);
        hud.Team.Show(after.Horses, MultiplyTime);
        hud.Stamina.Show(after.Stamina);
        await PointsCounted();
    }

    public async Routine CreateSpecialBlock(Cell cell)
    {
        PutPower(cell);
        await power.StartCreate(Board.PieceType);

        // From now on it goes where its block goes.
        Board.SetSpecial(cell);
        Board.GetPiece(cell).Adopt(power);
        power.StartBlink();
    }

    public async Routine Explode(SpecialBlockExploded special)
    {
        await PointsCounted();
        await Seconds(0.2f);

        Cell center = special.Center;
        SoundManager.PlaySe(SeType.RaceSpecialExpro);
        voice.PlayComboVoice(special.Combos, isSpecial: true);
        PutPower(center);
        _ = power.Run(power.StartExplosion());
        await Board.Match(Rules.Board.Cells, cell => Ripple[Math.Abs(cell.Y - center.Y)][Math.Abs(cell.X - center.X)] * RippleStep);
    }

    public async Routine AllClear(RaceSnapshot after)
    {
        await Seconds(0.2f);
        var effect = new PuzzleAllClearEffect { At = hud.BoardMiddle, Z = -1 };
        Add(effect);
        Routine celebration = effect.Run(effect.StartAnim());

        // Without a bonus to wait for, the blocks fall while it plays.
        if (after.IsBonusWaiting)
            await celebration;
        else
            hud.Bonus.Flicker();
    }

    /// <summary>The special block has given every horse its points.</summary>
    public Routine SpecialAttack(RaceSnapshot after)
    {
        hud.Show(after);
        foreach (HorsePanel panel in hud.Team.Panels.Where(panel => panel.Horse.BindTurn == 0))
            panel.Spark(PuzzleConfig.GetPieceColor(panel.Horse.Element));
        return PointsCounted();
    }

    /// <summary>The points are complete. The hearts fill the gauge while the team strikes.</summary>
    public async Routine CommitRecovery(RaceSnapshot after)
    {
        await PointsCounted();
        SoundManager.PlaySe(SeType.RaceHorseSpeedUp);
        paperRain.Stop();
        _ = hud.Stamina.CommitRecovery(after.Stamina);
    }

    public void Praise(CombosRanked ranked) => voice.PlayVoice(ranked.Combos - 1, ranked.HadSpecialBlock);

    // Each further combo sounds one step higher. The first one gets no number.
    private void Count(int index, Vector2 at)
    {
        combos = index + 1;
        SoundManager.PlayStep(index);
        if (index == 0)
            return;

        hud.Effects.MakeComboTexts(index, at);
        course.ChangeGroundColor(index);
    }

    private async Routine FeedHorse(Vector2 from, PieceColor color, int slot, HorseSnapshot fed)
    {
        await hud.Effects.PieceBlock(from, hud.Team.GetTargetPos(slot), color);
        hud.Team[slot].Spark(color);
        hud.Team[slot].Show(fed);
    }

    private async Routine FeedStamina(Vector2 from, PieceColor color, StaminaSnapshot fed)
    {
        await hud.Effects.PieceBlock(from, hud.Stamina.GetCenterPosition(isPoison: color == PieceColor.Poison), color);
        hud.Stamina.Show(fed);
    }

    private Routine PointsCounted() => Until(() => !hud.Team.IsPointAnim && !hud.Stamina.IsPlay);

    private void PutPower(Cell cell)
    {
        Board.Add(power);
        power.At = PuzzleLogic.PlaceOf(cell);
    }
}

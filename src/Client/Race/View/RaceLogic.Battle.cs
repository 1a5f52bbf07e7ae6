namespace Rosette.Client.Racing;

/// <summary>What the course shows while the player and the rivals of a step fight.</summary>
public sealed partial class RaceLogic
{
    /// <summary>A tap counts within this many metres of a horse's chest.</summary>
    private const float TapReach = 1.3f;

    /// <summary>The light on the course by combo level: whole, half, a quarter. Shade is a little blue.</summary>
    private static readonly Color[] GroundLights = [Color.White, new(122, 126, 150), new(60, 62, 92)];

    private SpeedLineManager speedLines = null!;
    private RaceHorse? struckLast;
    private int groundLevel;

    public event Action<int>? RivalTapped;

    public bool IsBusy =>
        player.IsAttack || speedLines.IsPlay || Array.Exists(Rivals, static rival => rival.IsFaltering || rival.IsDamage);

    public bool IsPaused { get => view.IsPaused; set => view.IsPaused = value; }

    private RaceHorse[] Rivals => encounter?.Rivals ?? [];

    public RaceParamPosition GetGagePosition(int rival) => encounter!.Gauges[rival];

    public Vector2 GetHorseScreenPoint(int rival) => OnScreen(view.ToView(Rivals[rival].OnTrack, RaceHorse.Chest));

    public Vector2 GetMarkerPoint(int rival) => OnScreen(Rivals[rival].CapInView);

    public Vector2 GetDangerPoint(int rival) => DangerSign.PlaceBehind(GetMarkerPoint(rival), OnScreen(Rivals[rival].CroupInView));

    public void StartPowerEffect(Color color, int comboCount)
    {
        player.Figure.ChangeState(HorseState.Whip);
        speedLines.StartAnim(color, comboCount);
    }

    public Routine StopSpeedLines()
    {
        speedLines.StopAnim();
        return Run(Until(() => !speedLines.IsPlay));
    }

    public void ChangeGroundColor(int comboCount)
    {
        int level = PuzzleConfig.GetComboEffectIndex(comboCount);
        if (level != groundLevel)
            view.Dim(GroundLights[groundLevel = level], seconds: 0.5f);

        // The turn is over, also one in which nobody has attacked.
        if (comboCount == 0)
            player.LowerWhip();
    }

    public Routine StartPlayerAttackEffect(IReadOnlyList<HorseElement> elements, int comboCount)
    {
        view.Camera.Shake();
        player.AttackMove();
        return player.Attack(elements, comboCount);
    }

    public Routine WaitForFlames() => Run(Until(() => !player.Flames.IsAnim));

    public void DamageRun(int rival)
    {
        struckLast = Rivals[rival];
        struckLast.Damage(isNoMove: false);
    }

    public Routine WaitForDamage() => Run(Until(() => struckLast is not { IsDamage: true }));

    public void PlayDamageEffect(int rival) => Rivals[rival].Figure.StartDamageAnim();

    public void LoseRun(int rival) => Rivals[rival].LoseRun();

    public Routine RebirthRun(int rival) => encounter!.Rebirth(Rivals[rival]);

    public void StartAttackEffect(int rival, HorseElement element)
    {
        view.Camera.Shake();
        Rivals[rival].Attack([element], RaceConfig.LongCombo);
        PlayAttackEffect(rival);
    }

    public void PlayAttackEffect(int rival) => Rivals[rival].Figure.StartAttackAnim();

    public void StartHorseAttackEffect() => player.Flames.StartAnim([player.Record.Element], RaceConfig.LongCombo);

    public void StartHorseDamageEffect()
    {
        player.Damage(isNoMove: true);
        player.Figure.StartDamageAnim();
    }

    public void GameOver() => encounter?.Lose();

    public void StartGameOverCamera() => encounter?.LookDown(seconds: 3);

    public Routine Retry() => Run(ComeBack());

    protected override void TouchUp(Touch touch)
    {
        // Another tap on the same rival would take the aim back.
        if (Phase is not (RacePhase.Encount or RacePhase.Battle) || IsPaused || !Covers(touch.At) || touch.IsSecondClick)
            return;

        // Where horses overlap, the one whose chest is nearest to the pointer is meant.
        Ray ray = view.Eye.Behind(view.FromStage(touch.At), view.Extent);
        RaceHorse? tapped = Rivals
            .Where(rival => !rival.IsLose && ray.ToSphere(view.InWorld(rival.OnTrack, RaceHorse.Chest), TapReach) != null)
            .MinBy(rival => Vector2.Distance(touch.At, GetHorseScreenPoint(Array.IndexOf(Rivals, rival))));
        if (tapped != null)
            RivalTapped?.Invoke(Array.IndexOf(Rivals, tapped));
    }

    /// <summary>A horse that has left the picture counts as being at its edge.</summary>
    private Vector2 OnScreen(Vector2 inView) =>
        Vector2.Transform(Vector2.Clamp(inView, new(0, -view.Height), new(view.Width, 0)), view.ToStage);

    private async Routine ComeBack()
    {
        await effects.FadeOut(Color.Black, 0.1f).Done;
        encounter?.Settle();
        await Seconds(0.2f);
        effects.FadeIn(Color.Black, 1);
    }
}

namespace Rosette.Client.Racing;

/// <summary>
/// A rival's plate above the course: element, name, stamina and the turns until it strikes. Each hit bites a piece out of
/// the bar, which stays pale until the damage is committed and then drains away.
/// </summary>
public sealed class EnemyGauge : Button
{
    private const float DrainTime = 0.7f;
    private const float NumberInterval = 0.5f;

    /// <summary>Three icons fit side by side under the narrowest plate.</summary>
    private const float RowIconZoom = 0.84f;

    /// <summary>Between the icons of neighbours, so that each rival's are seen as one group.</summary>
    private const float GroupGap = 12;

    /// <summary>A rival that still runs never shows less.</summary>
    private const float LeastShare = 0.1f;

    private static readonly Clip<EnemyGauge> Jolt = new(0.3)
    {
        { (gauge, x) => gauge.plate.X = x, Ease.Linear, (0, 0), (0.04, 3), (0.1, -2.5), (0.17, 1.5), (0.3, 0) },
        { (gauge, light) => gauge.plate.Tint = Color.White.WithAlpha(light), Ease.QuadOut, (0, 0.7), (0.3, 0) },
    };

    private static readonly Clip<EnemyGauge> AttackPanelEffect = new(0.5)
    {
        { (gauge, zoom) => gauge.Swell(zoom), Ease.QuadOut, (0, 1), (0.12, 1.22), (0.35, 1.15), (0.5, 1) },
        { (gauge, red) => gauge.plate.Tint = Colors.Claret.WithAlpha(red), (0, 0), (0.1, 1), (0.35, 0.8), (0.5, 0) },
    };

    private static readonly Clip<EnemyGauge> Alarm = new(1, Wrap.Loop)
    {
        { (gauge, alpha) => gauge.alarm.Alpha = alpha, Ease.QuadOut, (0, 0.55), (0.1, 1), (0.5, 0.9), (1, 0.55) },
    };

    private readonly RaceLayout layout = RaceLayout.Current;
    private readonly Sprite plate;
    private readonly Sprite alarm;
    private readonly Sprite element;
    private readonly Sprite aim;
    private readonly GaugeBar bar;
    private readonly AttackCountEffect count;
    private readonly SkillSmokeEffect smoke = new();
    private readonly Vector2 arrow;
    private Routine? draining;
    private long pending;

    /// <param name="isAlone">It is the only rival of the step.</param>
    public EnemyGauge(EnemySnapshot enemy, RaceParamPosition place, bool isAlone)
    {
        Enemy = enemy;
        At = place.FromPos;
        Size = new(place.Width, GaugePlaces.Height + 6);
        Silent = IgnoresSecondClick = true;
        arrow = new(place.ArrowX, -GaugePlaces.Height / 2 - 2.2f);

        float half = place.Width / 2;
        Label name = new(enemy.Name, Styles.FineValue.OnCloth())
        {
            At = new(15.5f - half, 5), Anchor = Anchor.Left, MaxWidth = place.Width - 33,
        };
        Add(plate = new Sprite("panel-night") { Size = new(place.Width, GaugePlaces.Height) }, smoke, Danger);
        plate.Add(
            new GaugeArrow("gauge-arrow", place.ArrowLean) { At = arrow },
            alarm = new Sprite("gauge-alarm") { Size = plate.Size, Active = false },
            bar = new GaugeBar("gauge-rival/0", new(place.Width - 9, 8)) { Y = -5.5f, Share = ShareOf(enemy.Stamina) },
            aim = new GaugeArrow("target", place.ArrowLean)
            {
                At = arrow + new Vector2(0, -3.5f), Z = -0.5f, Size = new(15, 11), Active = false,
            },
            element = new Sprite { At = new(7 - half, 6), Size = new(15) },
            name,
            NameEffect = new EnemyNameEffect(name),
            count = new AttackCountEffect { At = new(half - 7, 6), Z = -0.5f });

        Add(SkillBoard = IconsFor(place, isAlone));
        Paint(enemy);
    }

    public PuzzleSkillBoard SkillBoard { get; }
    public EnemyNameEffect NameEffect { get; }

    /// <summary>Stands on the course, and warns of a strike.</summary>
    public DangerSign Danger { get; } = new();

    /// <summary>The rival as the gauge shows it.</summary>
    public EnemySnapshot Enemy { get; private set; }

    /// <summary>Where the plate points at its horse: prizes drop from there.</summary>
    public Vector2 ArrowPosition => Vector2.Transform(arrow, ToStage);

    /// <summary>The plate's arrow turns red while the team's single attacks go to this rival.</summary>
    public bool IsTarget { set => aim.Active = value; }

    public void Show(EnemySnapshot enemy)
    {
        EnemySnapshot before = Enemy;
        Enemy = enemy;
        if (enemy.Element != before.Element)
            smoke.Play(enemy.Element);
        if (enemy.Stamina != before.Stamina)
            Drain();
        Paint(enemy);
    }

    /// <summary>A hit has been dealt. It shows with <see cref="Flinch"/>, when its light arrives.</summary>
    public void AddDamage(int amount) => pending += Math.Max(0, amount);

    public void Flinch(bool willDie)
    {
        this.Play(Jolt);
        if (pending == 0)
            return;

        bar.PaleShare = MathF.Max(bar.PaleShare, bar.Share);
        bar.Share = willDie ? 0 : MathF.Min(bar.Share, ShareOf(Math.Max(1, Enemy.Stamina - pending)));
    }

    /// <summary>Shows the numbers of an exchange one after the other, and drains the bar to what is left.</summary>
    public void CommitDamage(IEnumerable<int> numbers, EnemySnapshot after)
    {
        Enemy = after;
        this.Play(Jolt);
        Drain();

        // They outlive the gauge of a rival who falls.
        Parent!.Run(ShowNumbers(Parent, [.. numbers], At + new Vector2(0, -26)));
    }

    /// <summary>The rival winds up for a strike.</summary>
    public void StartPanelEffect() => this.Play(AttackPanelEffect);

    public void ReDrawAttackCount() => count.ReDraw();

    /// <summary>The icons keep to one line above the jockeys: under the plate, or beside it where the row has room.</summary>
    private PuzzleSkillBoard IconsFor(RaceParamPosition place, bool isAlone)
    {
        const float Middle = App.Width / 2;
        float zoom = isAlone ? layout.IconZoom : RowIconZoom;
        float pitch = zoom * PuzzleSkillBoard.Pitch;
        float half = place.Width / 2;
        if (!isAlone)
        {
            float y = -layout.RivalIconGap - (GaugePlaces.Height + pitch) / 2;
            return Line(place.Width - GroupGap, side: 1, at: new(pitch / 2 - half, y));
        }

        int side = place.ToPos.X > Middle ? -1 : 1;
        float room = Middle + MathF.Abs(place.ToPos.X - Middle) - half - pitch / 2;
        return Line(room, side, at: new(side * (half + 3 + pitch / 2), 0));

        PuzzleSkillBoard Line(float length, int side, Vector2 at) =>
            new(perLine: (int)(length / pitch), lines: 1, direction: new(side, -1)) { At = at, Zoom = zoom };
    }

    private static async Routine ShowNumbers(Node layer, int[] numbers, Vector2 at)
    {
        AddDamageEffect? shown = null;
        foreach (int number in numbers)
        {
            shown?.Destroy();
            layer.Add(shown = new AddDamageEffect(number) { At = at, Z = RaceDepths.Effects - 1 - layer.StageZ });
            await Seconds(NumberInterval);
        }
    }

    /// <summary>It swells over its neighbours' badges, and at the edge of the screen inward.</summary>
    private void Swell(float zoom)
    {
        const float Margin = 3;
        Z = zoom > 1 ? -0.6f : 0;
        float half = zoom * plate.Width / 2 + Margin;
        plate.Zoom = zoom;
        plate.X = MathF.Max(0, half - X) - MathF.Max(0, half - (App.Width - X));
    }

    private void Paint(EnemySnapshot enemy)
    {
        element.Show($"element-{enemy.Element}");
        bar.ShowFilling("gauge-rival", enemy.Element - HorseElement.Fire);
        SkillBoard.Show(enemy.Icons);

        // Where the icons lie on the arrow, the aim stands at the end of their line.
        aim.X = layout.RivalIconGap < 0 && enemy.Icons.Count > 0 ? (plate.Width - GroupGap) / 2 : arrow.X;
        count.Show(enemy.Stamina > 0 ? enemy.AttackCount : -1);

        bool isAboutToStrike = enemy is { AttackCount: <= 1, IsBind: false, Stamina: > 0 };
        if (isAboutToStrike && !alarm.Active)
            this.Play(Alarm);
        alarm.Active = Danger.Active = isAboutToStrike;
    }

    private void Drain()
    {
        pending = 0;
        draining?.Stop();
        draining = Run(DrainTo(ShareOf(Enemy.Stamina)));
    }

    private async Routine DrainTo(float share)
    {
        float from = MathF.Max(bar.Share, bar.PaleShare);
        bar.StopTweens();
        await bar.Tween(DrainTime, t => ShowShares(float.Lerp(from, share, t), share), Ease.QuadOut).Done;
        bar.PaleShare = 0;
        if (Enemy.Stamina > 0)
            return;

        Touchable = false;
        plate.MoveTo(new(-20, 0), 0.2f, Ease.QuadIn);
        plate.FadeTo(0, 0.2f, Ease.Linear);
    }

    private void ShowShares(float moving, float target) => (bar.Share, bar.PaleShare) = (MathF.Min(moving, target), moving);

    private float ShareOf(long stamina) => stamina < 1 ? 0 : Math.Clamp((float)stamina / Enemy.MaxStamina, LeastShare, 1);
}

using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// The team's stamina. Hearts and poison are gathered beside the number during a turn and played into the bar at its end;
/// a hit drains the bar at once.
/// </summary>
public sealed class PlayerStaminaGage : Node
{
    private const float DamageTime = 0.5f;
    private const float NumberJump = 6;

    /// <summary>Below this share the heart races.</summary>
    private const float Danger = 0.25f;

    private static readonly Color HealColor = PieceLook.GetColor(PieceColor.Pink);

    private static readonly Clip<PlayerStaminaGage> Shake = new(0.4)
    {
        { (gauge, y) => gauge.bar.Y = y, Ease.Linear, (0, 0), (0.04, -3), (0.1, 2.5), (0.17, -2), (0.25, 1), (0.4, 0) },
    };

    private static readonly Clip<PlayerStaminaGage> Heartbeat = new(0.7, Wrap.Loop)
    {
        { (gauge, zoom) => gauge.heart.Zoom = zoom, Ease.QuadOut, (0, 1), (0.08, 1.3), (0.2, 1), (0.28, 1.2), (0.45, 1) },
    };

    private readonly GaugeBar bar = new("gauge-stamina", new(296, 15)) { X = 166 };
    private readonly Sprite heart = new("favourite") { At = new(16, 0), Size = new(22, 20.5f) };
    private readonly HeartMarkEmitter hearts = new() { X = 262 };
    private readonly Label number = new(Styles.Value.OnCloth()) { X = 157, Anchor = Anchor.Right };
    private readonly Label maximum = new(Styles.Value.OnCloth()) { X = 161, Anchor = Anchor.Left };
    private readonly GatheredAmount heal = new(HealColor) { X = 262 };
    private readonly GatheredAmount poison = new(PieceLook.GetColor(PieceColor.Poison)) { X = 66 };
    private readonly Label damageText = new(Styles.Large.OnCloth() with { Color = Colors.Gold })
    {
        Y = 3, Z = RaceDepths.Effects, Alpha = 0, Anchor = Anchor.Right, MaxWidth = 60,
    };
    private readonly Particles sparkles = new("spark")
    {
        X = 166, Spread = new(140, 4), Speed = new(10, 40), Direction = 90, Rate = 50, Glows = true,
    };
    private Routine? moving;
    private int stamina;
    private int max = 1;

    public PlayerStaminaGage() => Add(bar, heart, hearts, sparkles, number, maximum, heal, poison, damageText);

    /// <summary>An amount is being counted, or the bar moves.</summary>
    public bool IsPlay => heal.IsCounting || poison.IsCounting || moving is { IsCompleted: false };

    /// <summary>Ends when nothing plays any more.</summary>
    public Routine Settled() => Until(() => !IsPlay);

    /// <summary>Where the lights of hearts land, and those of poison.</summary>
    public Vector2 GetCenterPosition(bool isPoison) => (isPoison ? poison : heal).StageAt;

    public Vector2 GetPointPosition() => number.StageAt;

    /// <summary>Goes to these values, unless it is on its way to them. What a turn gathers is counted up.</summary>
    public void Show(StaminaSnapshot now, float countSeconds = Piece.BanishSpeed)
    {
        if ((now.Current, now.Max) != (stamina, max))
        {
            Take(now);
            Rest();
        }

        if (moving is not { IsCompleted: false } && (now.Recovery, now.Poison) != (heal.Amount, poison.Amount))
            AddRecovery(now.Recovery, now.Poison, countSeconds);
    }

    /// <summary>Plays what has been gathered into the bar.</summary>
    public Routine CommitRecovery(StaminaSnapshot after) => moving = Run(Recover(from: Take(after)));

    /// <summary>A skill or a continue heals this much.</summary>
    public Routine SkillRecovery(int amount, StaminaSnapshot after)
    {
        int before = Take(after);
        heal.CountTo(amount, seconds: 0);
        return moving = Run(Recover(before));
    }

    /// <param name="damage">Below 0 the team has absorbed the hit.</param>
    public Routine CommitDamage(int damage, StaminaSnapshot after) => moving = Run(Hurt(from: Take(after), damage));

    /// <summary>An attack is softened, or glances off: a shield covers the heart.</summary>
    public void ShowGuard() => Add(new SkillShieldAnim { X = 20, Z = RaceDepths.Effects });

    /// <summary>Ends what the bar is playing and takes over new values. Returns the stamina before.</summary>
    private int Take(StaminaSnapshot now)
    {
        moving?.Stop();
        int before = stamina;
        (stamina, max) = (now.Current, now.Max);
        maximum.Text = $"/ {max:N0}";
        return before;
    }

    // The pale part of the bar shows where the gathered amounts will lead.
    private void AddRecovery(int healed, int poisoned, float seconds)
    {
        heal.CountTo(healed, seconds);
        poison.CountTo(poisoned, seconds);
        if (healed > 0)
            hearts.Show();

        float from = MathF.Max(bar.PaleShare, bar.Share);
        float to = ShareOf(stamina + healed + poisoned);
        bar.PaleColor = Color.White.WithAlpha(0.6f);
        bar.Tween(seconds, t => bar.PaleShare = float.Lerp(from, to, t), Ease.Linear);
    }

    private async Routine Recover(int from)
    {
        try
        {
            await Until(() => !heal.IsCounting && !poison.IsCounting);
            if (heal.Amount + poison.Amount == 0)
                return;

            SoundManager.PlaySe(SeType.PuzzleRecovery);
            if (stamina >= from)
                sparkles.Play();

            // Poison empties the gauge only at the very end.
            int to = Math.Max(1, stamina);
            bar.PaleShare = ShareOf(to);
            await Over(RecoveryTime(ShareOf(from), ShareOf(to)), t =>
            {
                bar.Share = float.Lerp(ShareOf(from), ShareOf(to), Ease.QuadOut.At(t));
                number.Text = $"{(int)double.Lerp(from, to, t):N0}";
                number.Y = NumberJump * MathF.Sin(t * MathF.PI);
                heal.Alpha = poison.Alpha = 1 - t;
            });
        }
        finally
        {
            sparkles.Stop();
            hearts.Hide();
            heal.Reset();
            poison.Reset();
            Rest();
        }
    }

    /// <summary>The more the gap at the end of the bar grows, the longer it takes. A bar without any gap takes longest.</summary>
    private static float RecoveryTime(float from, float to) => ((1 - from) / MathF.Max(1 - to, 0.0001f)) switch
    {
        >= 0.5f => 0.5f,
        >= 0.25f => 0.75f,
        _ => 1,
    };

    private async Routine Hurt(int from, int damage)
    {
        this.Play(Shake);
        damageText.Text = damage < 0 ? $"+{-damage:N0}" : $"-{damage:N0}";
        bar.PaleColor = Colors.Gold;
        try
        {
            await Over(DamageTime, t =>
            {
                bar.PaleShare = float.Lerp(ShareOf(from), ShareOf(stamina), t);
                bar.Share = MathF.Min(bar.PaleShare, ShareOf(stamina));
                number.Text = $"{(int)double.Lerp(from, stamina, t):N0}";
                damageText.X = float.Lerp(104, 63, MathF.Max(0, (t - 0.4f) / 0.6f));
                damageText.Zoom = 1 + MathF.Max(0, 0.8f - 4 * t);
                damageText.Alpha = 1 - t * t * t;
            });
        }
        finally
        {
            damageText.Alpha = 0;
            Rest();
        }
    }

    // Unlike a tween, it ends with the routine that awaits it.
    private static async Routine Over(float seconds, Action<float> step)
    {
        for (float time = 0; time < seconds; time += App.Current.Clock.Delta)
        {
            step(time / seconds);
            await NextFrame;
        }
    }

    private void Rest()
    {
        bar.StopTweens();
        (bar.Share, bar.PaleShare) = (ShareOf(stamina), 0);
        number.Text = $"{stamina:N0}";
        number.Y = 0;

        bool isInDanger = bar.Share < Danger;
        number.Color = isInDanger ? Colors.Gold : Color.White;
        heart.Zoom = 1;
        if (isInDanger && stamina > 0)
            this.Play(Heartbeat);
        else
            this.Stop(Heartbeat);
    }

    private float ShareOf(int amount) => Math.Clamp((float)amount / max, 0, 1);
}

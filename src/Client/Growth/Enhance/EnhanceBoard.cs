using Rosette.Client.Horses;
using Rosette.Client.Rewards;

namespace Rosette.Client.Growth;

/// <summary>All of a horse that enhancing changes: level, experience, values and skills. It can show what is to come beside it.</summary>
public sealed class EnhanceBoard : Sprite
{
    private const float Left = -82;
    private const float Right = 140;
    private const float GaugeWidth = Right - Left;

    private readonly Node card = new() { At = new(-115, 34) };
    private readonly Label name = new(Styles.Name) { At = new(Left, 52), Anchor = Anchor.Left, MaxWidth = GaugeWidth };
    private readonly Label level = new(Styles.Value) { At = new(Left, 34), Anchor = Anchor.Left, MaxWidth = 132 };
    private readonly Label next = new(Styles.Small.In(Colors.Quiet)) { At = new(Right, 34), Anchor = Anchor.Right, MaxWidth = 86 };
    private readonly Sprite promise = new("gauge-speed") { Size = new(GaugeWidth - 3, 11), Active = false };
    private readonly ValueTile[] values = [new("speed") { X = -95 }, new("stamina"), new("recovery") { X = 95 }];
    private readonly Label skills = new(Styles.SmallValue) { At = new(-Right, -53), Anchor = Anchor.Left, MaxWidth = 140 };
    private readonly Label chance = new(Styles.SmallValue.In(Colors.TurfDeep)) { At = new(Right, -53), Anchor = Anchor.Right };
    private NwDataUserHorse horse = new();

    public EnhanceBoard() : base("panel")
    {
        Size = new(304, 140);
        Gauge = new(GaugeWidth, NeedAt) { At = new((Left + Right) / 2, 17), Sound = SeType.GaugeUp, Changed = ShowNext };
        Gauge.Insert(1, promise);
        promise.Tween(0.6f, share => promise.Tint = Color.White.WithAlpha(0.3f * share), Ease.QuadInOut).PingPong = true;
        Add([card, name, level, next, Gauge, .. values, skills, chance]);
    }

    public LevelGauge Gauge { get; }

    public Action<NwDataUserHorse>? CardTapped { get; init; }

    /// <summary>Shows the horse with its card and its gauge.</summary>
    public void Show(NwDataUserHorse shown)
    {
        Action? tapped = CardTapped == null ? null : () => CardTapped(shown);
        card.Clear();
        card.Add(new HorseCardSprite(shown) { Text = "", Tapped = tapped, Held = tapped });
        ShowValues(shown);
        ShowSkills(shown);
        Gauge.Show(new(shown.Level, shown.Exp));
    }

    public void ShowPreview(NwDataUserHorse shown, Enhancement preview)
    {
        Show(shown);
        NwDataUserHorse grown = preview.Result();
        if (grown.Level != shown.Level)
            level.Text = TextManager.Format("farm/enhance/newLevel", shown.Level, grown.GetLevelString(), CapText(grown));

        values[0].ShowGain(grown.Speed - shown.Speed);
        values[1].ShowGain(grown.Stamina - shown.Stamina);
        values[2].ShowGain(grown.Recovery - shown.Recovery);
        promise.Active = preview.Exp > 0;
        promise.Fill = Math.Min(1, (float)(shown.Exp + preview.Exp) / shown.GetNeedExp());

        int first = preview.SkillUpPercent(0, NwCmdBasicInfo.Known!.SkillupPercent);
        int second = preview.SkillUpPercent(1, NwCmdBasicInfo.Known.SkillupPercent);
        string format = shown.Master.Skills[1] == null ? "farm/enhance/skillUpPercent" : "farm/enhance/skillUpPercent2";
        chance.Text = first + second == 0 ? "" : TextManager.Format(format, first, second);
    }

    public void ShowValues(NwDataUserHorse shown)
    {
        horse = shown;
        name.Text = shown.Master.Name;
        level.Text = TextManager.Format("farm/enhance/level", shown.Level, CapText(shown));
        values[0].Show(shown.Speed, shown.SpeedPlus, shown.IsPlusMaxSpeed());
        values[1].Show(shown.Stamina, shown.StaminaPlus, shown.IsPlusMaxStamina());
        values[2].Show(shown.Recovery, shown.RecoveryPlus, shown.IsPlusMaxRecovery());
    }

    public void ShowSkills(NwDataUserHorse shown) => skills.Text = TextManager.Format(
        shown.Master.Skills[1] == null ? "farm/enhance/skillLevel" : "farm/enhance/skillLevel2",
        shown.GetSkillLevelString(0),
        shown.GetSkillLevelString(1));

    private static string CapText(NwDataUserHorse shown) => TextManager.Format(
        shown.ExceedCount > 0 ? "farm/enhance/capEx" : "farm/enhance/cap",
        shown.Master.MaxLevel,
        shown.ExceedCount * NwDataUserHorse.LevelsPerExceed);

    private long NeedAt(int reached) => reached < horse.GetLevelCap() ? horse.GetNeedExpAnyLevel(reached) : 0;

    private void ShowNext()
    {
        if (NeedAt(Gauge.Shown.Level) == 0)
            next.Text = TextManager.GetText(horse.IsMaxLevelAndMaxExceedLevel() ? "farm/enhance/lastLevel" : "farm/enhance/atCap");
        else
            next.Text = Gauge.Missing > 0 ? TextManager.Format("common/horse/detail/nextLevel", Gauge.Missing) : "";
    }

    /// <summary>One of the three values, what new levels will add to it, and its plus value.</summary>
    private sealed class ValueTile : Sprite
    {
        private readonly Label value = new(Styles.Name) { At = new(-39, -7), Anchor = Anchor.Left, MaxWidth = 44 };
        private readonly Label plus = new(Styles.SmallValue.In(Colors.Plus)) { At = new(40, -8), Anchor = Anchor.Right, MaxWidth = 32 };
        private readonly Label gain = new(Styles.SmallValue.In(Colors.TurfDeep)) { At = new(40, 9), Anchor = Anchor.Right, MaxWidth = 30 };
        private readonly Label max = new(Styles.FineValue.In(Colors.Claret)) { At = new(40, 9), Anchor = Anchor.Right };

        public ValueTile(string key) : base("panel-inset")
        {
            Y = -20;
            Size = new(91, 40);
            max.Text = TextManager.GetText("common/horse/maxLevel");
            var caption = new Label(TextManager.GetText($"common/horse/{key}"), Styles.Small) { At = new(-39, 9), Anchor = Anchor.Left };
            Add(caption, value, plus, gain, max);
        }

        public void Show(int own, int added, bool isMax)
        {
            value.Text = $"{own:N0}";
            plus.Text = added > 0 ? $"+{added:N0}" : "";
            max.Active = isMax;
            gain.Active = false;
        }

        public void ShowGain(int amount)
        {
            gain.Text = TextManager.Format("farm/enhance/gain", amount);
            gain.Active = amount > 0;
            max.Active &= !gain.Active;
        }
    }
}

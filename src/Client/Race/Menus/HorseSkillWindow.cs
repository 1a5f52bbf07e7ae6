using Rosette.Client.Horses;

namespace Rosette.Client.Racing;

/// <summary>What a tap on a horse of the team opens: its values in this race, its leader skill, and its one or two skills.</summary>
public sealed class HorseSkillWindow : Node
{
    private const float PanelWidth = 304;
    private const float PaperWidth = 280;
    private const float TitleHeight = 38;
    private const float Margin = 12;

    private static readonly Clip<HorseSkillWindow> WindowOpenAnim = new(0.25)
    {
        { (window, zoom) => window.panel.Zoom = zoom, Ease.QuadOut, (0, 0.8), (0.17, 1.04), (0.25, 1) },
        { (window, alpha) => window.Alpha = alpha, (0, 0), (0.12, 1) },
    };

    private readonly Sprite panel;
    private bool isClosed;
    private int? chosen;

    /// <param name="showOnly">The horse is not the player's to command. One that is bound or has no skill never is.</param>
    public HorseSkillWindow(Race race, PuzzlePlayerHorse horse, bool showOnly = false)
    {
        showOnly |= horse.IsBind || !horse.HasSkill(0);
        int skills = horse.HasSkill(0) && horse.HasSkill(1) ? 2 : 1;
        Column paper = new(
        [
            Values(horse),
            new LeaderSkillViewSelector(horse.Data.Master, PaperWidth, leads: horse == race.Team.Leader || horse == race.Team.Helper),
            .. Enumerable.Range(0, skills).Select(skill =>
                new SkillRow(horse, skill, PaperWidth, showOnly ? null : Offer(race, horse, skill, isDouble: skills == 2))),
        ])
        { Gap = 4 };

        float height = TitleHeight + LayoutGroup.Bounds(paper).Height + Margin;
        paper.Y = (Margin - TitleHeight) / 2;
        panel = new Sprite("window") { Size = new(PanelWidth, height), Touchable = true };
        panel.At = new(App.Width / 2, 8 + height / 2 - App.Current.Height);
        panel.Add(
            new Label(horse.Data.Master.Name, Styles.Title.OnCloth()) { Y = height / 2 - 17, MaxWidth = PanelWidth - 80 },
            paper,
            new Button { Look = "button-close", At = new(PanelWidth / 2 - 20, height / 2 - 17), Silent = true, Tapped = Close });

        // A tap beside the window closes it, too.
        var beside = new Button { Anchor = Anchor.TopLeft, Size = new(App.Width, App.Current.Height), Silent = true };
        beside.Tapped = Close;
        Z = RaceDepths.Menus;
        Alpha = 0;
        Add(new Curtain(Colors.Veil), beside, panel);
    }

    /// <summary>Opens, and returns the index of the skill that the player uses, or null. Then the window is gone.</summary>
    public async Routine<int?> Ask()
    {
        this.Play(WindowOpenAnim);
        await Until(() => isClosed || chosen != null);
        Destroy();
        return chosen;
    }

    private static Node Values(PuzzlePlayerHorse horse)
    {
        var card = new AssetSprite { Size = new(HorsePanel.CardSide) };
        var chains = new BindEffect();
        card.ShowHorse(AssetType.HorseCard, horse.Data.Master.HorseCardId);
        card.Add(chains);
        chains.SetTurn(horse.BindTurn);
        if (horse.Index == Deck.LeaderSlot)
        {
            // With its frame it is as large as any other card.
            card.Add(new Sprite("leader-frame"));
            card.Zoom = 0.9f;
        }

        return new Row(
            card,
            Value("stamina", horse.GetRevisionStaminaForRace()),
            Value("speed", horse.GetRevisionSpeedForRace()),
            Value("recovery", horse.GetRevisionRecoveryForRace()))
        { Gap = 4 };

        static Sprite Value(string name, int value) => new("panel-inset")
        {
            Size = new((PaperWidth - HorsePanel.CardSide) / 3 - 4, 44),
            Nodes =
            [
                new Label(TextManager.GetText($"puzzlemenu/skillwindow/{name}"), Styles.Small.In(Colors.Quiet)) { Y = 10 },
                new Label($"{value:N0}", Styles.Title) { Y = -6, MaxWidth = 62 },
            ],
        };
    }

    /// <summary>The button that uses a skill, or what stands in its place: the turns to wait, or why it can't be used.</summary>
    private Node Offer(Race race, PuzzlePlayerHorse horse, int skill, bool isDouble)
    {
        SkillNoUsePattern reason = SkillUse.GetNoUsePattern(race, horse, skill);
        int turns = horse.GetSkillTurn(skill);
        if (turns > 0 && !(isDouble && reason == SkillNoUsePattern.AlreadyUsed))
            return SkillRow.Countdown(turns);
        if (SkillUse.IsUsable(race, horse, skill))
        {
            void Use() => chosen ??= skill;
            return SkillUse.HelpsNow(race, horse, skill)
                ? SkillRow.UseButton(Use)
                : SkillRow.PlainButton(GetSkillWindowWarningText(SkillNoUsePattern.NotNeed, banTurns: 0), Use);
        }

        // A skill that is used up for good has no turns and may have no other reason.
        SkillNoUsePattern warning = reason == SkillNoUsePattern.Use ? SkillNoUsePattern.AlreadyUsed : reason;
        return SkillRow.Warning(GetSkillWindowWarningText(warning, SkillUse.GetBanTurns(race)));
    }

    private static string GetSkillWindowWarningText(SkillNoUsePattern reason, int banTurns) =>
        string.Format(TextManager.GetTexts("puzzlemenu/skillwindow/warnings")[(int)reason], banTurns);

    private void Close()
    {
        SoundManager.PlaySe(SeType.ButtonReturn);
        isClosed = true;
    }
}

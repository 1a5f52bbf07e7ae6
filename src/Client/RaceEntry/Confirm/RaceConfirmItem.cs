using Rosette.Client.Horses;

namespace Rosette.Client.RaceEntry;

/// <summary>One team on the confirm screen: six cards with how the race suits them, their stamina and the two leader skills.</summary>
public sealed class RaceConfirmItem : Node
{
    public const float HeadingY = 87;

    private const float ContentWidth = 304;
    private const int FullStamina = 60_000;

    private readonly NwDataUserHorse?[] horses;
    private readonly Action<int>? changeMember;

    /// <param name="changeMember">Null for a team that can't be changed.</param>
    public RaceConfirmItem(StageEntry entry, NwDataUserHorse?[] horses, string name, Action<int>? changeMember)
    {
        this.horses = horses;
        this.changeMember = changeMember;
        var cards = new TeamCards(horses, ContentWidth, Tap, Tap) { Y = 44 };
        Add(new Label(name, Styles.Value.OnCloth()) { At = new(-82, HeadingY), MaxWidth = 92 }, cards);
        AddStamina(horses.Sum(static horse => horse?.Stamina ?? 0));
        AddLeaderSkill(Deck.LeaderSlot, y: -22);
        AddLeaderSkill(Deck.HelperSlot, y: -75);
        if (changeMember != null)
            cards.Cards[Deck.HelperSlot].Add(new Sprite("icon-friends") { At = new(-18, 23), Size = new(19) });

        var harness = new AbilityManager(horses, RaceData.GroundID, RaceData.GroundDistance);
        var check = new CheckCondition(entry.Stage.Condition, horses);
        foreach ((int place, Card card) in cards.Cards.Index())
        {
            if (card is HorseCardSprite shown)
                shown.ShowForRace(entry.Race.Id, harness.GetAdditionalParameters(new(shown.Horse)), isChangeable: changeMember != null);
            if (!check.IsRunnableHorse[place])
                card.Marks = CheckCondition.NoRace;
        }
    }

    public static Vector2 PageSize => new(GlobalConfig.DefaultWindowWidth, 204);

    private void AddStamina(int total)
    {
        var gauge = new HorseParameterGauge("gauge-stamina", 86) { At = new(40, HeadingY - 7), FullValue = FullStamina };
        gauge.SetData(total, 0, 0);
        Add(
            gauge,
            new Label(TextManager.GetText("race/totalStamina"), Styles.Fine.OnCloth()) { At = new(41, HeadingY + 6), Anchor = Anchor.Left },
            new Label($"{total:N0}", Styles.Value.OnCloth()) { At = new(126, HeadingY + 7), Anchor = Anchor.Right, MaxWidth = 46 });
    }

    private void AddLeaderSkill(int place, float y) => Add(horses[place] is { } leader
        ? new LeaderSkillViewSelector(leader.Master, ContentWidth) { Y = y }
        : new Sprite("panel-inset")
        {
            Y = y,
            Size = new(ContentWidth, 50),
            Nodes = [new Label(TextManager.GetText("race/noLeader"), Styles.Text.In(Colors.Quiet))],
        });

    private void Tap(int place) => Run(ShowSelectWindow(place));

    private async Routine ShowSelectWindow(int place)
    {
        if (horses[place] is not { } horse)
            changeMember?.Invoke(place);
        else if (changeMember == null)
            await MenuHorseDetail.Show(horse);
        else if (await HorseSelectWindow.Ask(horse, ButtonSetType.ConfirmOn))
            changeMember(place);
    }
}

using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Draws;

/// <summary>
/// What a draw has brought. One thing is revealed alone. Several lie in a grid with the best on top, and open in a wave from below,
/// which stops for a horse of the two highest ranks. Then a tap on a card opens its page. Bonus things follow.
/// </summary>
public sealed class GachaResult : Node
{
    private const float FirstPause = 0.6f, Interval = 0.05f, PauseBeforeRare = 2, CapsuleSeconds = 2.52f;
    private const float GridWidth = 304, RoomAbove = 54, RoomBelow = 92;

    // The light of the cards shines between them and the pane.
    private const float Front = -0.2f;
    private const int Shakes = 4, MostRows = 3;

    private readonly NwDataGachaAction reply;
    private readonly Dictionary<CapsuleItem, NwDataUserHorse> veryRare = [];
    private readonly CapsuleGrid grid;
    private readonly Node summary = new() { Z = Front, Alpha = 0 };
    private readonly Node table = new();
    private readonly Node middle = new() { At = new(160, -App.Current.Height / 2), Active = false };

    /// <summary>Must be made before the draw is credited, or none of its horses is new.</summary>
    /// <param name="currency">What the draw was paid with.</param>
    public GachaResult(GachaType currency, NwDataGachaAction reply)
    {
        this.reply = reply;
        HashSet<int> known = [.. UserDataManager.GetCollectionList()];
        IEnumerable<CapsuleItem> items =
        [
            .. reply.AllHorses.OrderBy(static horse => horse.Master.IsTeacher)
                .Select(horse => ItemOf(horse, isFirst: known.Add(horse.Master.HorseCardId))),
            .. reply.AllLeis.Select(static lei => new CapsuleItem(lei) { IsNew = lei.IsNew, IsIntroduced = true }),
        ];
        grid = GridOf([.. items.OrderByDescending(static item => item.Rarity)]);
        summary.Add(
            new FestiveWord(TextManager.Format("gacha/result/titleTopFormat", grid.Items.Count), 30) { Y = grid.Height / 2 + 28 },
            new Label(BalanceText(currency), Styles.SmallValue.OnCloth()) { Y = -grid.Height / 2 - 14 });
        table.Add(new Sprite("panel-night") { Size = grid.Size + new Vector2(8, 8) }, grid, summary);
        table.Y = (RoomBelow - RoomAbove) / 2;
        middle.Add(new Rays(diameter: 760) { Color = Colors.ClaretLight, Alpha = 0.45f }, table);

        // One thing is revealed on a darker ground, which must not change before and after it.
        Add(new Curtain(grid.Items.Count == 1 ? Colors.NightDeep : Colors.Night), middle);
    }

    /// <summary>Whether the player wants to make room for what has found none.</summary>
    public bool WantsRoom { get; private set; }

    public async Routine Play()
    {
        if (grid.Items.Count == 1)
            await Reveal(reply.AllHorses, reply.AllLeis);
        else
            await OpenGrid();

        if (reply.AllBonusHorses.Length + reply.AllBonusLeis.Length > 0)
            await ShowBonus();
        WantsRoom = reply.IsOver() && await ItemOver.WantsRoom();
    }

    /// <summary>Fills the screen: the fewer there are, the larger they get.</summary>
    private static CapsuleGrid GridOf(CapsuleItem[] items)
    {
        int columns = items.Length > 6 ? 4 : 3;
        float rows = Math.Clamp((items.Length + columns - 1) / columns, 1, MostRows);
        float highest = (App.Current.Height - RoomAbove - RoomBelow) / rows;
        float pitch = Math.Min(GridWidth / columns, highest * Card.Side / CapsuleItem.IntroducedHeight);
        return new(items, columns, pitch, MostRows) { Z = Front };
    }

    private static async Routine Reveal(NwDataUserHorse[] horses, NwDataUserLei[] leis)
    {
        foreach (NwDataUserHorse horse in horses)
            await GetItemAnim.Play(horse);
        foreach (NwDataUserLei lei in leis)
            await GetItemAnim.Play(lei);
    }

    private static async Routine Open(CapsuleItem capsule)
    {
        // Only the last shake turns it white, or the whole grid would flicker.
        for (int round = 1; round <= Shakes; round++)
            await capsule.Shake(whiteness: round == Shakes ? 1 : 0);
        capsule.Burst();
    }

    private CapsuleItem ItemOf(NwDataUserHorse horse, bool isFirst)
    {
        var item = new CapsuleItem(horse) { IsNew = isFirst && !horse.Master.IsPowerupHorse, IsIntroduced = true };
        if (horse.Master is { Rank: >= HorseRank.SL, IsPowerupHorse: false })
            veryRare[item] = horse;
        return item;
    }

    private string BalanceText(GachaType currency) => currency switch
    {
        GachaType.Ticket => TextManager.Format("gacha/result/titleUnderFormatTicket", reply.GachaTicket),
        GachaType.Rare => TextManager.Format("gacha/result/titleUnderFormatRare", reply.GoldHorseShoe),
        GachaType.Platinum => TextManager.Format("gacha/result/titleUnderFormatPlatinum", reply.PlatinumHorseShoe),
        _ => TextManager.Format("gacha/result/titleUnderFormat", reply.FriendPoint),
    };

    private async Routine OpenGrid()
    {
        middle.Active = true;
        await Seconds(FirstPause);
        await OpenInAWave();

        summary.FadeTo(1, 0.3f);
        Routine lastCapsule = Run(Pause(CapsuleSeconds - Interval));
        await Until(() => grid.Items.All(static capsule => capsule.IsOpen));
        foreach (NwDataUserLei lei in reply.AllLeis.Where(static lei => lei.IsNew))
            await MenuLeiDetail.Show(lei);
        await lastCapsule;

        bool isRead = false;
        var hint = new Label(Hint(), Styles.Value.OnCloth()) { Y = -grid.Height / 2 - 30, MaxWidth = GridWidth };
        var ok = new Button("gacha/result/ok") { Y = -grid.Height / 2 - 64, Size = new(170, 40), Tapped = () => isRead = true };
        summary.Add(hint, ok);
        grid.TakeTouches();
        await Until(() => isRead);
        hint.Destroy();
        ok.Destroy();
    }

    /// <summary>Who has drawn more than a team may cost hears of that before wanting to enter them all.</summary>
    private string Hint()
    {
        int limit = UserDataManager.GetMaxCost();
        IEnumerable<int> costs = reply.AllHorses.Where(static horse => horse.Master.CanRace).Select(static horse => horse.Master.Cost);
        return costs.OrderDescending().Take(NwDataTeamDetail.Places).Sum() > limit
            ? TextManager.Format("gacha/result/costHint", limit)
            : TextManager.GetText("gacha/result/hint");
    }

    private async Routine OpenInAWave()
    {
        foreach ((int index, CapsuleItem capsule) in grid.Items.Index().Reverse())
        {
            await grid.BringIntoSight(index);
            if (veryRare.TryGetValue(capsule, out NwDataUserHorse? horse))
            {
                if (grid.Items.Skip(index + 1).Any(static before => !before.IsOpen))
                    await Seconds(PauseBeforeRare);
                await capsule.Shake();
                await GetItemAnim.Play(horse);
                capsule.Burst();
            }
            else
            {
                _ = Run(Open(capsule));
            }

            await Seconds(Interval);
        }
    }

    private async Routine ShowBonus()
    {
        var title = new FestiveWord(TextManager.GetText("gacha/result/bonus"), 48) { Zoom = 0 };
        table.Active = false;
        middle.Active = true;
        middle.Add(title);
        SoundManager.PlaySe(SeType.GetItem);
        title.ScaleTo(1, 0.3f, Ease.BackOut);
        await Seconds(1);
        await Reveal(reply.AllBonusHorses, reply.AllBonusLeis);
        title.Destroy();
        await Seconds(0.5f);
    }

    private static async Routine Pause(float seconds) => await Seconds(seconds);
}

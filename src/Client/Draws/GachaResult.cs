using Rosette.Client.Horses;
using Rosette.Client.Rewards;

namespace Rosette.Client.Draws;

/// <summary>
/// What a draw has brought. One thing is revealed alone. Several lie in a grid and open in a wave, which stops for a horse of the two
/// highest ranks. Bonus things follow.
/// </summary>
public sealed class GachaResult : Node
{
    private const float FirstPause = 0.6f, Interval = 0.05f, PauseBeforeRare = 2, CapsuleSeconds = 2.52f;
    private const int Columns = 5, Shakes = 4;

    private readonly NwDataGachaAction reply;
    private readonly CapsuleGrid grid;
    private readonly Node summary = new() { Alpha = 0 };
    private readonly Node table = new() { Active = false };
    private readonly Node middle = new() { At = new(160, -App.Current.Height / 2) };

    /// <summary>Must be made before the draw is credited, or none of its horses is new.</summary>
    /// <param name="currency">What the draw was paid with.</param>
    public GachaResult(GachaType currency, NwDataGachaAction reply)
    {
        this.reply = reply;
        HashSet<int> known = [.. UserDataManager.GetCollectionList()];
        grid = new(
            [
                .. reply.AllHorses.Select(horse =>
                    new CapsuleItem(horse) { IsNew = known.Add(horse.Master.HorseCardId) && !horse.Master.IsPowerupHorse }),
                .. reply.AllLeis.Select(static lei => new CapsuleItem(lei) { IsNew = lei.IsNew }),
            ],
            Columns,
            pitch: 60,
            mostRows: 5);

        var title = new FestiveWord(TextManager.Format("gacha/result/titleTopFormat", grid.Items.Count), 30) { Y = grid.Height / 2 + 48 };
        summary.Add(title, new Label(BalanceText(currency), Styles.Value.OnCloth()) { Y = -grid.Height / 2 - 30 });
        table.Add(new Sprite("panel-night") { Size = grid.Size + new Vector2(10, 20) }, grid, summary);
        middle.Add(new Rays(diameter: 760) { Color = Colors.ClaretLight, Alpha = 0.45f }, table);
        Add(new Curtain(Colors.Night), middle);
    }

    public async Routine Play()
    {
        if (grid.Items.Count == 1)
            await Reveal(reply.AllHorses, reply.AllLeis);
        else
            await OpenGrid();

        if (reply.AllBonusHorses.Length + reply.AllBonusLeis.Length > 0)
            await ShowBonus();
        if (reply.IsOver())
            await CommonWindow.Ask("OverItem");
    }

    private static bool IsVeryRare(NwDataUserHorse horse) => horse.Master is { Rank: >= HorseRank.SL, IsPowerupHorse: false };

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

    private string BalanceText(GachaType currency) => currency switch
    {
        GachaType.Ticket => TextManager.Format("gacha/result/titleUnderFormatTicket", reply.GachaTicket),
        GachaType.Rare => TextManager.Format("gacha/result/titleUnderFormatRare", reply.GoldHorseShoe),
        GachaType.Platinum => TextManager.Format("gacha/result/titleUnderFormatPlatinum", reply.PlatinumHorseShoe),
        _ => TextManager.Format("gacha/result/titleUnderFormat", reply.FriendPoint),
    };

    private async Routine OpenGrid()
    {
        table.Active = true;
        await Seconds(FirstPause);
        await OpenInAWave();

        summary.FadeTo(1, 0.3f);
        Routine lastCapsule = Run(Pause(CapsuleSeconds - Interval));
        await Until(() => grid.Items.All(static capsule => capsule.IsOpen));
        foreach (NwDataUserLei lei in reply.AllLeis.Where(static lei => lei.IsNew))
            await MenuLeiDetail.Show(lei);
        await lastCapsule;

        var prompt = new Label(TextManager.GetText("gacha/result/goOn"), Styles.Name.OnCloth()) { Y = -grid.Height / 2 - 66 };
        summary.Add(prompt);
        prompt.FadeTo(0.45f, 0.7f, Ease.QuadInOut).PingPong = true;
        await TapAnywhere.Over(this);
    }

    private async Routine OpenInAWave()
    {
        foreach ((int index, CapsuleItem capsule) in grid.Items.Index())
        {
            await grid.BringIntoSight(index);
            if (reply.AllHorses.ElementAtOrDefault(index) is { } horse && IsVeryRare(horse))
            {
                if (grid.Items.Take(index).Any(static before => !before.IsOpen))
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

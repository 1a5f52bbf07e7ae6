using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>The paper of the result screen: the stage, prize money, the first win's horse shoes, the rank gauge and the capsules.</summary>
internal sealed class ResultPanel : ResultPaper
{
    private const float LineWidth = 280;
    private const float Edge = LineWidth / 2 - 10;
    private const float CountTime = 0.3f;
    private const float SoundFadeTime = 0.3f;

    private readonly RaceEarnings earnings;
    private readonly Label money = new(Plus(0), Styles.Name) { X = Edge, Anchor = Anchor.Right, MaxWidth = 94 };
    private readonly Row shoes;
    private readonly Label gained = new(Styles.Value) { At = new(Edge, 10), Anchor = Anchor.Right, MaxWidth = 100 };
    private readonly Label missing = new(Styles.FineValue.OnCloth());
    private readonly RankPlate rank = new() { X = -118 };

    /// <param name="found">What stands below the figures.</param>
    public ResultPanel(RaceEarnings earnings, params Node[] found)
    {
        this.earnings = earnings;
        shoes = new(
            new Sprite("shoe-gold") { Size = new(19) },
            new Label(Plus(earnings.Result.GetGoldHorseShoe), Styles.Name) { MaxWidth = 30 })
        {
            X = 8, Gap = 3, Active = false,
        };
        Gauge = new(222, rank => rank == PlayerRank.Last ? 0 : earnings.NeedAt(rank))
        {
            At = new(Edge - 111, -9), Changed = ShowExperience, Nodes = [missing],
        };

        // Every win pays.
        var lines = new Column(Heading(), earnings.Result.GetMoney > 0 ? Prizes() : Comfort()) { Gap = 4 };
        if (earnings.Result.GetMoney > 0)
            lines.Add([.. RaceData.PrizeBonuses.Select(Bonus)]);
        if (earnings.Result.RankingResult is { ResultPoint: > 0 } ranking && !SaveData.BanOnRanking)
            lines.Add(Points(ranking));
        var rankWord = new Label(TextManager.GetText("result/rank"), Styles.Value) { At = new(-92, 10), Anchor = Anchor.Left };
        lines.Add(new Sprite("panel-inset") { Size = new(LineWidth, 44), Nodes = [rank, rankWord, gained, Gauge] });
        lines.Add(found);
        Content = lines;
        Gauge.Show(earnings.Before);
    }

    public LevelGauge Gauge { get; }

    /// <summary>Counts the prize money up. However it ends, the whole sum is shown and credited.</summary>
    public async Routine CountMoney()
    {
        NwDataRaceResult result = earnings.Result;
        int channel = result.GetMoney == 0 ? -1 : SoundManager.PlaySe(SeType.ResultCountUp, isLoop: true);
        try
        {
            for (float time = 0; time < CountTime; time += App.Current.Clock.Delta)
            {
                money.Text = Plus((long)(result.GetMoney * (double)time / CountTime));
                await NextFrame;
            }
        }
        finally
        {
            SoundManager.StopSe(channel, SoundFadeTime);
            money.Text = Plus(result.GetMoney);
            earnings.CreditMoney();
            Pop(money);
        }
    }

    /// <summary>Runs the experience into the gauge.</summary>
    public async Routine CountExperience()
    {
        await Gauge.Fill(earnings.Before, earnings.After);
        earnings.CreditLimits();
        Pop(gained);
    }

    public void ShowRankUp(int newRank)
    {
        earnings.Reach(new(newRank, 0));
        ShowRank();
        Pop(rank);
    }

    public void ShowShoes()
    {
        shoes.Active = true;
        earnings.CreditShoes();
        Pop(shoes);
    }

    private static string Plus(long amount) => $"+ {amount:N0}";

    private static Column Heading() => new(
        new Label(RaceData.ChapterName, Styles.Fine.In(Colors.Quiet)) { MaxWidth = LineWidth },
        new Label(RaceData.StageName, Styles.Name) { MaxWidth = LineWidth })
    {
        Gap = -2,
    };

    /// <summary>Prize money, with the horse shoes of a first win.</summary>
    private Sprite Prizes() => new("panel-inset")
    {
        Size = new(LineWidth, 24),
        Nodes =
        [
            new Sprite("coin") { X = -124, Size = new(21) },
            new Label(TextManager.GetText("result/money"), Styles.Value) { X = -108, Anchor = Anchor.Left },
            shoes,
            money,
        ],
    };

    /// <summary>What a ranking race has brought, and what for. The page that explains it comes last, when many tap quickly.</summary>
    private static Sprite Points(NwDataRankingResult ranking) => new("panel-inset")
    {
        Size = new(LineWidth, 38),
        Nodes =
        [
            new Label(TextManager.GetText("result/points"), Styles.Value) { At = new(-Edge, 7), Anchor = Anchor.Left },
            new Label(Plus(ranking.ResultPoint), Styles.Name.In(Colors.Claret)) { At = new(Edge, 7), Anchor = Anchor.Right, MaxWidth = 94 },
            new Label(ranking.NextPrize, Styles.Small) { At = new(-Edge, -9), Anchor = Anchor.Left, MaxWidth = 2 * Edge },
        ],
    };

    private static Label Bonus(string words) => new(words, Styles.SmallValue.In(Colors.Claret)) { MaxWidth = LineWidth };

    private static Label Comfort() => new(TextManager.GetText("result/comfort"), Styles.Text) { MaxWidth = LineWidth };

    private static void Pop(Node node)
    {
        node.StopTweens();
        node.Zoom = 1.3f;
        node.ScaleTo(1, 0.3f, Ease.BackOut);
    }

    private void ShowExperience()
    {
        earnings.Reach(Gauge.Shown);
        gained.Text = earnings.Result.GetExp == 0 ? "" : TextManager.Format("result/exp", Gauge.Gained);
        missing.Text = Gauge.Missing == 0 ? "" : TextManager.Format("common/header/nextExp", Gauge.Missing);
        ShowRank();
    }

    private void ShowRank() => rank.Show(UserDataManager.GetRank(), NwCmdBasicInfo.Known?.PlateNo ?? 0);
}

namespace Rosette.Client.Racing;

/// <summary>The counters above the course: step, money and capsules. Prizes fly to them, and count when they arrive.</summary>
public sealed class GameTreasures : Node
{
    public const float Gap = 3;

    private const float CountTime = 0.5f;

    /// <summary>Capsules of one rival drop further apart than this, if a place can be found in so many draws.</summary>
    private const int Crowded = 4, MostDraws = 11;

    private readonly Counter step =
        new(width: 74, new Label(TextManager.GetText("race/step"), Styles.FineValue) { Color = Colors.GoldLight, X = 9 })
        {
            X = 5,
            NarrowWidth = 36,
        };

    private readonly PrizeCounter money = new(digits: 5, width: 67, new Sprite("coin") { Size = new(15) });
    private readonly PrizeCounter capsules = new(digits: 2, width: 43, new Sprite("capsule/3") { Size = new(18) });

    public GameTreasures()
    {
        Add(step, money, capsules);
        IsNarrow = false;
    }

    /// <summary>Makes room for one more counter.</summary>
    public bool IsNarrow
    {
        set
        {
            step.IsNarrow = value;
            money.X = step.X + step.Width + Gap;
            capsules.X = money.X + money.Width + Gap;
        }
    }

    /// <summary>Where the next counter begins.</summary>
    public float End => capsules.X + capsules.Width + Gap;

    public void RepaintStepText(int currentStep, int steps) => step.Text = $"{currentStep + 1}/{steps}";

    /// <summary>Shows the prizes of a race that begins or is resumed.</summary>
    public void SetData(int getMoney, int getItems)
    {
        money.Count = getMoney;
        capsules.Count = getItems;
    }

    /// <summary>A beaten rival drops its capsules.</summary>
    public void AddTreasures(IEnumerable<int> capsuleIndexes, Vector2 from)
    {
        List<int> offsets = [];
        foreach (int index in capsuleIndexes)
        {
            offsets.Add(FreeOffset(offsets));
            Run(FlyCapsule(Launch(TreasureAnim.Capsule(index), from + new Vector2(offsets[^1], 0))));
        }
    }

    /// <summary>A coin flies from the rival that fell last, and the counter runs up to the new total.</summary>
    public async Routine AddMoney(int total, Vector2 from)
    {
        await Seconds(0.2f);
        await Launch(TreasureAnim.Coin(), from).StartAnimMoney(FromStage(money.IconPosition));

        int before = money.Count;
        money.Pop();
        SoundManager.PlaySe(SeType.Sell);
        await Tween(CountTime, t => money.Count = (int)double.Lerp(before, total, t), Ease.Linear).Done;
    }

    private static int FreeOffset(List<int> taken)
    {
        int offset = 0;
        for (int draws = 0; draws < MostDraws; draws++)
        {
            offset = App.Current.Random.Next(-10, 10);
            if (taken.TrueForAll(other => Math.Abs(offset - other) > Crowded))
                break;
        }

        return offset;
    }

    private TreasureAnim Launch(TreasureAnim treasure, Vector2 from)
    {
        treasure.At = FromStage(from);
        treasure.Z = RaceDepths.Effects - StageZ;
        Add(treasure);
        return treasure;
    }

    private async Routine FlyCapsule(TreasureAnim capsule)
    {
        await capsule.StartAnimItem(FromStage(capsules.IconPosition));
        capsules.Count++;
        capsules.Pop();
    }
}

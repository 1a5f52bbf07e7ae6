using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The row of the team's six slots. Each horse keeps its panel when it changes places.</summary>
public sealed class TeamPanels : Node
{
    private const float SlotWidth = 52;

    /// <summary>How high two panels leap when they change places.</summary>
    private const float LeapHeight = 60;

    /// <summary>In front of the panels that stay.</summary>
    private const float LeapDepth = -2;

    /// <summary>By the slots in which the horses started.</summary>
    private readonly Dictionary<int, HorsePanel> panels = [];
    private IReadOnlyList<HorseSnapshot?> slots;

    public TeamPanels(IReadOnlyList<HorseSnapshot?> horses)
    {
        slots = horses;
        for (int slot = 0; slot < horses.Count; slot++)
            Add(new Sprite("card-blank") { At = PlaceOf(slot), Z = 0.3f, Size = new(HorsePanel.CardSide), Alpha = 0.35f });

        foreach (HorseSnapshot horse in horses.OfType<HorseSnapshot>())
        {
            var panel = new HorsePanel(horse);
            panel.Tapped = () => HorseTapped?.Invoke(slots.Index().First(slot => slot.Item?.Home == horse.Home).Index);
            Add(panels[horse.Home] = panel);
        }

        Arrange(horses);
    }

    /// <summary>Told of the slot of a tapped horse.</summary>
    public event Action<int>? HorseTapped;

    public IEnumerable<HorsePanel> Panels => panels.Values;

    /// <summary>Some horse's points are still being counted.</summary>
    public bool IsPointAnim
    {
        get
        {
            foreach (HorsePanel panel in panels.Values)
            {
                if (panel.IsPointAnim)
                    return true;
            }

            return false;
        }
    }

    /// <summary>The panel of the horse that stands in a slot.</summary>
    public HorsePanel this[int slot] => panels[slots[slot]!.Home];

    /// <summary>The middle of a slot on the screen, also of an empty one.</summary>
    public Vector2 GetTargetPos(int slot) => Vector2.Transform(PlaceOf(slot), ToStage);

    public void Show(IReadOnlyList<HorseSnapshot?> horses, float countSeconds = Piece.BanishSpeed)
    {
        if (!horses.Select(horse => horse?.Home).SequenceEqual(slots.Select(horse => horse?.Home)))
            Arrange(horses);

        foreach (HorseSnapshot horse in horses.OfType<HorseSnapshot>())
            panels[horse.Home].Show(horse, countSeconds);
    }

    /// <summary>Two panels leap over the row into each other's slots, and hand the leader's frame on.</summary>
    public async Routine Exchange(HorsesExchanged exchanged, IReadOnlyList<HorseSnapshot?> after)
    {
        slots = after;

        // The curve rises half as high as its control point.
        Vector2 control = (PlaceOf(exchanged.First) + PlaceOf(exchanged.Second)) / 2 + new Vector2(0, 2 * LeapHeight);
        await Routine.All(Leap(exchanged.First), Leap(exchanged.Second));

        async Routine Leap(int slot)
        {
            HorsePanel panel = this[slot];
            panel.ShowLeaderFrame(slot == Deck.LeaderSlot, exchanged.Seconds);
            panel.Z = LeapDepth;
            await panel.MoveTo(control, PlaceOf(slot), exchanged.Seconds, Ease.Linear).Done;
            panel.Z = 0;
        }
    }

    private void Arrange(IReadOnlyList<HorseSnapshot?> horses)
    {
        slots = horses;
        for (int slot = 0; slot < horses.Count; slot++)
        {
            if (horses[slot] == null)
                continue;

            this[slot].At = PlaceOf(slot);
            this[slot].ShowLeaderFrame(slot == Deck.LeaderSlot, seconds: 0);
        }
    }

    private static Vector2 PlaceOf(int slot) => new((slot - (Deck.MemberMax - 1) / 2f) * SlotWidth, 0);
}

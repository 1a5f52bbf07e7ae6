using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The row of the team's six slots. Each horse keeps its panel when it changes places.</summary>
public sealed class TeamPanels : Node
{
    private const float SlotWidth = 52;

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

        Arrange(horses, seconds: 0);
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
            Arrange(horses, seconds: 0);

        foreach (HorseSnapshot horse in horses.OfType<HorseSnapshot>())
            panels[horse.Home].Show(horse, countSeconds);
    }

    /// <summary>Slides the panels to their slots, and hands the leader's frame on.</summary>
    public void Arrange(IReadOnlyList<HorseSnapshot?> horses, float seconds)
    {
        slots = horses;
        for (int slot = 0; slot < horses.Count; slot++)
        {
            if (horses[slot] == null)
                continue;

            this[slot].MoveTo(PlaceOf(slot), seconds, Ease.CubicInOut);
            this[slot].ShowLeaderFrame(slot == Deck.LeaderSlot, seconds);
        }
    }

    private static Vector2 PlaceOf(int slot) => new((slot - (Deck.MemberMax - 1) / 2f) * SlotWidth, 0);
}

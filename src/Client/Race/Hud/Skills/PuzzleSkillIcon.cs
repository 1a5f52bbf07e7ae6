/*
 * Draws one skill condition as a small stack of sprites and keeps it up to date. PuzzleSkillBoard
 * asks Shows whether an icon can be kept for a new condition, then passes that condition to
 * SetData, which repaints only on a change. Paint rebuilds all of the face from Condition: Mark
 * picks the block or horse type, Arrange places it with the plates, and cross, count and arrow
 * come on top. Appear and Vanish frame the icon's life, and Vanish ends by destroying it.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The icon of a running skill: a picture, the marks that say whom it concerns and how, and the turns that are left.</summary>
public sealed class PuzzleSkillIcon : Button
{
    /// <summary>
    /// PuzzleSkillBoard.Pitch and the height of the team's icons in RaceHud are derived from this
    /// too.
    /// </summary>
    public const float Side = 21;

    /// <summary>From the middle to the place of a badge.</summary>
    private const float Corner = Side / 4;

    private static readonly Color Asleep = Color.Lerp(Color.White, Colors.Night, 0.6f);

    private static readonly Clip<Sprite> SkillIconArrow = new(0.8, Wrap.Loop)
    {
        { (arrow, y) => arrow.Y = y, (0, 3.5), (0.4, 6.5), (0.8, 3.5) },
    };

    /// <summary>
    /// Cleared by each Paint, so whatever must outlast a repaint, such as the turns and the ring of
    /// light, hangs from the icon itself.
    /// </summary>
    private readonly Node face = new();
    private readonly Label turns = new(Styles.SmallValue.OnCloth() with { Outline = 0.2f }) { At = new(-7, -7.5f), MaxWidth = 14 };

    public PuzzleSkillIcon(PuzzleSkillIconCondition condition)
    {
        Condition = condition;
        // The width of 24 equals PuzzleSkillBoard.Pitch, so neighbours in a line meet without
        // overlapping.
        Size = new(Side + 3, Side + 7);
        Add(face, turns);
        Paint();
    }

    public PuzzleSkillIconCondition Condition { get; private set; }

    /// <summary>Whether this is the same skill's icon, however far that has run.</summary>
    public bool Shows(PuzzleSkillIconCondition other) =>
        other == Condition with { Turn = other.Turn, Count = other.Count, Customizer = other.Customizer };

    public void SetData(PuzzleSkillIconCondition condition)
    {
        if (condition == Condition)
            return;

        // Must come before Condition is replaced, as it needs the old number. Only a changed
        // number jumps; a new count or customizer just repaints.
        if (condition.Turn != Condition.Turn)
        {
            turns.Zoom = 1.8f;
            turns.ScaleTo(1, 0.3f, Ease.BackOut);
        }

        Condition = condition;
        Paint();
    }

    /// <summary>Lands with a ring of light, so that the eye finds it.</summary>
    public void Appear()
    {
        var ring = new Sprite("ring") { Size = new(Side), Color = Colors.GoldLight, Glows = true };
        Add(ring);
        ring.ScaleTo(3, 0.6f, Ease.QuadOut);
        ring.FadeTo(0, 0.6f, Ease.QuadIn).Ended = ring.Destroy;
        face.Zoom = 2.4f;
        face.ScaleTo(1, 0.4f, Ease.BackOut);
    }

    public void Vanish()
    {
        // The board has already dropped this icon from its list, so it takes no more taps while it
        // shrinks.
        Touchable = false;
        ScaleTo(0, 0.25f, Ease.QuadIn).Ended = Destroy;
    }

    private static Sprite Plate(SkillIconType type, float zoom = 1, Vector2 at = default) =>
        new($"skill-{type}") { Size = new(zoom * Side), At = at };

    private void Paint()
    {
        // Later children lie over earlier ones, so the order of the steps below is the order of
        // the layers.
        face.Clear();
        Sprite? mark = Mark();
        face.Add(Arrange(mark));
        if (Condition.IsCrossed)
            face.Add(new Sprite("skill-cross") { Size = new(0.75f * Side) });
        if (Condition.Count > 0)
            face.Add(Count());
        if (Condition.Arrow != ArrowType.None)
        {
            var arrow = new Sprite(Condition.Arrow == ArrowType.Up ? "skill-up" : "skill-down") { X = 7.5f, Size = new(12) };
            face.Add(arrow);
            arrow.Play(SkillIconArrow);
        }

        // A negative Turn leaves the label blank, while 0 is still written.
        turns.Text = Condition.Turn >= 0 ? $"{Condition.Turn}" : "";
        turns.Color = Condition.Customizer == IconCustomizer.GrayOut ? Asleep : Colors.GoldLight;
    }

    /// <summary>The block or the type of horse that the skill concerns.</summary>
    private Sprite? Mark()
    {
        // The horse type goes first: if a condition has both a type and an element, the element
        // isn't drawn.
        if (Condition.HorseType != HorseType.None)
            return new($"type-{Condition.HorseType}") { Size = new(Side) };
        if (Condition.Element == PieceColor.None)
            return null;

        var block = new Sprite();
        // Uses the same SaveData.BlockId as the board in RaceHud, so the mark looks like the
        // blocks in play.
        block.ShowBlock(Condition.Element, isDark: false, SaveData.BlockId);
        block.Size = new(Side);
        return block;
    }

    /// <summary>The pictures in their places, the rearmost first.</summary>
    private Node[] Arrange(Sprite? mark)
    {
        SkillIconType icon = Condition.Icon;
        SkillIconType second = Condition.SecondIcon;
        // The order of the cases matters. The first four customizers ignore the mark;
        // ChangeTypeAndElement without a mark falls through to the plain plate. Below the null
        // case the mark is known to exist. An ordinary mark is 0.6 * 21 = 12.6 wide and sits at
        // (5.25, -5.25), the lower right.
        return (Condition.Customizer, mark) switch
        {
            (IconCustomizer.Counter, _) => [Plate(icon), Plate(second, 0.65f, new(-Corner, Corner))],
            (IconCustomizer.DuplicateBaseIcon, _) => [Plate(icon, 0.9f, new(-2)), Plate(second, 0.65f, new(Corner))],
            (IconCustomizer.MultiAttack, _) => [Plate(second, 0.9f, new(2)), Plate(icon, 0.9f, new(-2))],
            (IconCustomizer.GrayOut, _) => [Greyed(Plate(icon))],
            (IconCustomizer.ChangeTypeAndElement, not null) => [mark, Plate(icon, 0.5f, new(-Corner, Corner))],
            (_, null) => icon == SkillIconType.None ? [] : [Plate(icon)],
            _ when icon == SkillIconType.None => [mark],
            _ when icon == SkillIconType.Shield => [Plate(icon), Shrunk(mark, 0.65f, at: default)],
            _ => [Plate(icon), Shrunk(mark, 0.6f, new(Corner, -Corner))],
        };

        static Sprite Greyed(Sprite plate)
        {
            plate.Color = Asleep;
            return plate;
        }

        static Sprite Shrunk(Sprite mark, float zoom, Vector2 at)
        {
            mark.Zoom = zoom;
            mark.At = at;
            return mark;
        }
    }

    private Label Count() => new($"{Condition.Count}", Styles.SmallValue.OnCloth() with { Outline = 0.2f })
    {
        // The lower right mirrors the turns at the lower left; otherwise the count stands in the
        // middle.
        At = Condition.Customizer == IconCustomizer.CountToBottomRight ? new(7, -7.5f) : default,
        MaxWidth = Side - 4,
    };
}

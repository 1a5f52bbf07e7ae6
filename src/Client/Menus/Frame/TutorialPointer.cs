namespace Rosette.Client.Menus;

/// <summary>The tutorial's arrow and circle. Each follows the node that it points at, and hides while that is out of sight.</summary>
public sealed class TutorialPointer : Node
{
    /// <summary>The angle of an arrow that points up.</summary>
    public const float FromBelow = 180;

    /// <summary>The angle of an arrow that points right.</summary>
    public const float FromLeft = 90;

    /// <summary>What an arrow takes up beside its target.</summary>
    public const float ArrowRoom = 44;

    private const float ArrowGap = 20;
    private const float Bob = 3;
    private const float CircleMargin = 19;

    private readonly Sprite arrow = new("guide-arrow") { Active = false };
    private readonly Sprite circle = new("guide-ring") { Color = Colors.Claret, Active = false };
    private Node? pointedAt;
    private Node? circled;

    public TutorialPointer()
    {
        Z = Depths.Loading;
        Add(circle, arrow);
    }

    /// <param name="angle">Degrees counter-clockwise; at 0 the arrow points down from above.</param>
    public void ShowArrow(Node target, float angle = 0) => (pointedAt, arrow.Angle) = (target, angle);

    /// <summary>Points from the left, or from the right where the screen ends too soon.</summary>
    public void ShowArrowBeside(Node target) => ShowArrow(target, PlaceOf(target).Left > 2 * ArrowGap ? FromLeft : -FromLeft);

    public void HideArrow() => pointedAt = null;

    public void ShowCircle(Node target) => circled = target;

    public void HideCircle() => circled = null;

    /// <summary>What a node takes up on the screen, with words that hang out of it, like those under cards.</summary>
    public static Box PlaceOf(Node node) => WithWords(BoxOf(node), node);

    protected override void LateUpdate()
    {
        float beat = MathF.Sin((float)App.Current.Clock.Time * 7) * Bob;
        arrow.Active = IsInSight(pointedAt);
        if (arrow.Active)
        {
            Box target = PlaceOf(pointedAt!);
            Vector2 away = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(arrow.Angle)));
            arrow.At = target.Middle + away * (target.Size / 2 + new Vector2(ArrowGap + beat));
        }

        circle.Active = IsInSight(circled);
        if (circle.Active)
        {
            Box target = PlaceOf(circled!);
            circle.At = target.Middle;
            circle.Size = target.Size + new Vector2(CircleMargin + beat);
        }
    }

    private static Box BoxOf(Node part) => LayoutGroup.Bounds(part).Through(part.Parent!.ToStage);

    private static Box WithWords(Box place, Node part)
    {
        if (part is Label { Text.Length: > 0 })
            place = place.Union(BoxOf(part));
        for (int i = 0; i < part.Children.Count; i++)
            place = WithWords(place, part.Children[i]);
        return place;
    }

    private static bool IsInSight(Node? node) =>
        PopupLayer.IsShown(node) && !CommonWindow.DimsGame && (!SubMenu.IsOpen || node!.Above<SubMenu>() != null);
}

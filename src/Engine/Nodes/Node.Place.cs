using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// A node's transform. Positions are relative to the parent, y grows upwards, and smaller depths are nearer. The virtual screen is 320
/// units wide and its top edge is 0.
/// </summary>
public partial class Node
{
    public Vector2 At;

    /// <summary>How far from its place it stands. A screen slides its parts by this alone, so that none is left half way.</summary>
    public Vector2 Displacement;

    /// <summary>Depth: smaller is nearer. Decides what is drawn in front and what a touch hits.</summary>
    public float Z;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle;

    public Vector2 Scale = Vector2.One;

    /// <summary>The size of the hit box and, for sprites, of what is drawn.</summary>
    public Vector2 Size;

    /// <summary>Which point of its extent lies at the node's position.</summary>
    public Anchor Anchor;

    /// <summary>Fades the node and all below it.</summary>
    public float Alpha = 1;

    public float X { get => At.X; set => At.X = value; }

    public float Y { get => At.Y; set => At.Y = value; }

    public float Width { get => Size.X; set => Size.X = value; }

    public float Height { get => Size.Y; set => Size.Y = value; }

    /// <summary>One scale for both directions.</summary>
    public float Zoom { get => Scale.X; set => Scale = new(value); }

    /// <summary>The node's bounds in its local coordinates.</summary>
    public Box Extent => Anchor.Place(Size);

    /// <summary>The transform from local coordinates to the virtual screen.</summary>
    public Matrix3x2 ToStage => Parent == null ? ToParent : ToParent * Parent.ToStage;

    public float StageZ => Parent == null ? Z : Z + Parent.StageZ;

    /// <summary>The node's position on the virtual screen.</summary>
    public Vector2 StageAt => ToStage.Translation;

    internal Matrix3x2 ToParent
    {
        get
        {
            Vector2 at = At + Displacement;
            if (Angle == 0)
                return new(Scale.X, 0, 0, Scale.Y, at.X, at.Y);

            (float sin, float cos) = MathF.SinCos(Angle * MathF.PI / 180);
            return new(Scale.X * cos, Scale.X * sin, -Scale.Y * sin, Scale.Y * cos, at.X, at.Y);
        }
    }

    /// <summary>Converts a point of the virtual screen to local coordinates.</summary>
    public Vector2 FromStage(Vector2 point)
    {
        // A scale of zero can't be inverted: the point then lies outside of everything.
        return Matrix3x2.Invert(ToStage, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : new(float.PositiveInfinity);
    }

    private void SetPlace(Matrix3x2 toStage, float stageZ)
    {
        Matrix3x2 above = Parent!.ToStage;
        if (!Matrix3x2.Invert(above, out Matrix3x2 inverse))
            return;

        Matrix3x2 local = toStage * inverse;
        At = local.Translation - Displacement;
        Angle = MathF.Atan2(local.M12, local.M11) * 180 / MathF.PI;
        float scaleX = new Vector2(local.M11, local.M12).Length();
        Scale = new(scaleX, local.GetDeterminant() / MathF.Max(1e-9f, scaleX));
        Z = stageZ - Parent.StageZ;
    }
}

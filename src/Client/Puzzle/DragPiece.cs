using System.Numerics;
using Rosette.Engine;
using Rosette.Rules;

namespace Rosette.Client;

/// <summary>The block in the player's hand: larger than the others, ringed, with two copies that trail behind.</summary>
public sealed class DragPiece : Node
{
    private const float LiftTime = 0.08f;
    private const float LiftedZoom = 1.14f;

    /// <summary>It floats above the finger, so that it can be seen.</summary>
    private static readonly Vector2 Above = new(0, Piece.Side / 2);

    private readonly Sprite[] copies = [.. Enumerable.Range(0, 3).Select(copy => new Sprite { Z = copy * 0.1f, Alpha = 1 - 0.35f * copy })];
    private readonly Sprite ring = new("drag-ring") { Z = 0.05f };
    private Vector2 from;
    private float lifted;

    public DragPiece()
    {
        Add(copies);
        Add(ring);
        Active = false;
    }

    public Vector2 Place => copies[0].At;

    public void Lift(Picture picture, Vector2 from)
    {
        Active = true;
        this.from = from;
        foreach (Sprite copy in copies)
        {
            copy.Picture = picture;
            copy.At = from;
        }

        Tween(LiftTime, Rise, Ease.QuadOut);
        Rise(0);
    }

    /// <summary>Goes where the finger is, in the same frame. The copies take the places of the last two frames.</summary>
    public void Follow(Vector2 finger)
    {
        copies[2].At = copies[1].At;
        copies[1].At = copies[0].At;
        ring.At = copies[0].At = Vector2.Lerp(from, finger + Above, lifted);
    }

    private void Rise(float share)
    {
        lifted = share;
        ring.Alpha = share;
        foreach (Sprite copy in copies)
            copy.Zoom = float.Lerp(1, LiftedZoom, share);
    }
}

using System.Numerics;

namespace Rosette.Engine;

public partial class Node
{
    /// <summary>Draws the node without its children, in its local coordinates. Must not change any state.</summary>
    protected virtual void Draw(Canvas canvas)
    {
    }

    /// <summary>
    /// Has atlases loaded in the background and kept for as long as this node lives, unless its screen is away for long. A sprite from any
    /// other atlas appears a moment late when it is first drawn.
    /// </summary>
    protected void Preload(params ReadOnlySpan<string> atlases)
    {
        foreach (string atlas in atlases)
            Stage.Current.Preloads.Add(this, Stage.Current.Pictures.Pages(atlas));
    }

    /// <inheritdoc cref="Preload(ReadOnlySpan{string})"/>
    /// <summary>Has textures loaded and kept in the same way.</summary>
    protected void Preload(params IEnumerable<Texture> textures) => Stage.Current.Preloads.Add(this, textures);

    internal void RunDraw(Canvas canvas)
    {
        if (!active || !Alive || Suspended)
            return;

        Matrix3x2 place = canvas.Place;
        float z = canvas.Z;
        float alpha = canvas.Alpha;
        canvas.Place = ToParent * place;
        canvas.Z = z + Z;
        canvas.Alpha = alpha * Alpha;
        if (canvas.Alpha > 0)
        {
            float own = canvas.Z;
            Draw(canvas);
            canvas.Z = own;

            int clip = Clips ? canvas.Clip(Extent) : -1;
            DrawChildren(canvas);
            if (clip >= 0)
                canvas.Unclip(clip);
        }

        canvas.Place = place;
        canvas.Z = z;
        canvas.Alpha = alpha;
    }

    internal virtual void DrawChildren(Canvas canvas)
    {
        foreach (Node child in children)
            child.RunDraw(canvas);
    }
}

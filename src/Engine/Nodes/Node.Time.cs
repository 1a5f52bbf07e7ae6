using System.Numerics;

namespace Rosette.Engine;

/// <summary>A node's routines, clips and tweens. All of them stop when it is destroyed.</summary>
public partial class Node
{
    private List<RoutineBase>? routines;

    protected static Wait NextFrame => Wait.Frame;

    /// <summary>Seconds of game time, at least one frame.</summary>
    protected static Wait Seconds(float seconds) => new(seconds);

    protected static Routine Until(Func<bool> condition) => Routine.Until(condition);

    /// <summary>Makes this node the owner of a routine, which stops when the node is deactivated or destroyed.</summary>
    public T Run<T>(T routine) where T : RoutineBase
    {
        routine.Owner = this;
        if (routine.IsCompleted)
            return routine;

        if (!ActiveInTree)
        {
            routine.Stop();
            return routine;
        }

        routines ??= [];
        routines.RemoveAll(static old => old.IsCompleted);
        routines.Add(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (routines == null)
            return;

        // The finally block of a routine may start others.
        List<RoutineBase> old = routines;
        routines = null;
        foreach (RoutineBase routine in old)
            routine.Stop();
    }

    /// <summary>Changes something over time, from 0 to 1 along the easing.</summary>
    public Tween Tween(float seconds, Action<float> step, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        var tween = new Tween(this, seconds, step, ease, delay);
        Stage.Current.Clock.Add(tween);
        return tween;
    }

    public Tween MoveTo(Vector2 to, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        Vector2? from = null;
        return Tween(seconds, t => At = Vector2.Lerp(from ??= At, to, t), ease, delay);
    }

    /// <summary>Moves along a quadratic Bézier curve with this control point.</summary>
    public Tween MoveTo(Vector2 control, Vector2 to, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        Vector2? from = null;
        return Tween(seconds, t => At = Vector2.Lerp(Vector2.Lerp(from ??= At, control, t), Vector2.Lerp(control, to, t), t), ease, delay);
    }

    public Tween TurnTo(float angle, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        float? from = null;
        return Tween(seconds, t => Angle = float.Lerp(from ??= Angle, angle, t), ease, delay);
    }

    public Tween ScaleTo(float scale, float seconds, Ease ease = Ease.ExpoOut, float delay = 0) =>
        ScaleTo(new Vector2(scale), seconds, ease, delay);

    public Tween ScaleTo(Vector2 scale, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        Vector2? from = null;
        return Tween(seconds, t => Scale = Vector2.Lerp(from ??= Scale, scale, t), ease, delay);
    }

    public Tween FadeTo(float alpha, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        float? from = null;
        return Tween(seconds, t => Alpha = float.Lerp(from ??= Alpha, alpha, t), ease, delay);
    }

    public void StopTweens()
    {
        foreach (Tween tween in Stage.Current.Clock.Of<Tween>(this).ToArray())
            tween.Stop();
    }

    private void StopRoutinesBelow()
    {
        StopRoutines();
        for (int i = children.Count - 1; i >= 0; i--)
            children[i].StopRoutinesBelow();
    }
}

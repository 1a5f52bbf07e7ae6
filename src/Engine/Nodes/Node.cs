using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// The base of everything on the screen: a position in the tree, lifecycle hooks and, in subclasses, something to draw. The hooks run in
/// this order: constructor, <see cref="Start"/> before the first update, <see cref="Update"/>, <see cref="LateUpdate"/> after all
/// updates, routines and clips of the frame, <see cref="Destroyed"/>.
/// </summary>
public partial class Node : IEnumerable<Node>
{
    private readonly List<Node> children = [];
    private int cursor = -1;
    private long updatedFrame = -1;
    private bool started;
    private bool notified;
    private bool active = true;

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    /// <summary>Adds children where the node is made: <c>new Node { Y = -80, Nodes = [title, list] }</c>.</summary>
    public Node[] Nodes { init => Add(value); }

    /// <summary>False from the call of <see cref="Destroy"/> on. Ask through <see cref="NodeExtensions.Exists"/>.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>An inactive node and all below it get no hooks, no touches and no drawing; its routines end.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;

            active = value;
            if (!value)
                StopRoutinesBelow();
            ActiveChanged();
        }
    }

    /// <summary>A suspended node and all below it get no updates, no touches and no drawing, but their routines keep running.</summary>
    public bool Suspended { get; set; }

    /// <summary>Whether this node or one above it is suspended.</summary>
    public bool SuspendedInTree => Suspended || Parent is { SuspendedInTree: true };

    /// <summary>Whether this node and all above it are active.</summary>
    public bool ActiveInTree
    {
        get
        {
            for (Node? node = this; node != null; node = node.Parent)
            {
                if (!node.active || !node.Alive)
                    return false;
            }

            return true;
        }
    }

    /// <summary>Appends children, which draws them in front of the others. One that is a child already moves to the end.</summary>
    public void Add(params ReadOnlySpan<Node> nodes)
    {
        foreach (Node node in nodes)
            Insert(int.MaxValue, node);
    }

    /// <summary>Puts a child before the others at this index, so that it is drawn earlier where depths are equal.</summary>
    public void Insert(int index, Node child)
    {
        child.Parent?.Detach(child);
        child.Parent = this;
        index = Math.Min(index, children.Count);
        children.Insert(index, child);
        if (index <= cursor)
            cursor++;

        if (!Alive)
            child.Destroy();
        else if (!ActiveInTree)
            child.StopRoutinesBelow();
    }

    /// <summary>Takes a node from elsewhere in the tree and keeps it where it is on the screen.</summary>
    public void Adopt(Node child)
    {
        Matrix3x2 place = child.ToStage;
        float depth = child.StageZ;
        Add(child);
        child.SetPlace(place, depth);
    }

    /// <summary>
    /// Destroys the node and all below it. <see cref="Alive"/> is false at once; it is removed from the tree, and <see cref="Destroyed"/>
    /// is called, at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (!Alive)
            return;

        MarkDestroyed();
        Stage.Current.QueueRemoval(this);
    }

    /// <summary>Destroys all children.</summary>
    public void Clear()
    {
        // The finally block of a stopped routine may change this node's children.
        foreach (Node child in children.ToArray())
            child.Destroy();
    }

    /// <summary>The first node of this type in the tree below, itself included.</summary>
    public T? Find<T>(Func<T, bool>? where = null) where T : class => All<T>().FirstOrDefault(node => where == null || where(node));

    /// <summary>The first living child of this type. Allocates nothing, so it can be asked each frame.</summary>
    public T? Child<T>() where T : Node
    {
        foreach (Node child in children)
        {
            if (child is T { Alive: true } found)
                return found;
        }

        return null;
    }

    /// <summary>All living nodes of this type in the tree below, itself included, in drawing order.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        if (!Alive)
            yield break;

        if (this is T found)
            yield return found;

        foreach (Node child in children.ToArray())
        {
            foreach (T below in child.All<T>())
                yield return below;
        }
    }

    /// <summary>The nearest node of this type above.</summary>
    public T? Above<T>() where T : class
    {
        for (Node? node = Parent; node != null; node = node.Parent)
        {
            if (node is T found)
                return found;
        }

        return null;
    }

    public IEnumerator<Node> GetEnumerator() => children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => children.GetEnumerator();

    protected virtual void Start()
    {
    }

    protected virtual void Update()
    {
    }

    protected virtual void LateUpdate()
    {
    }

    protected virtual void Destroyed()
    {
    }

    /// <summary>Called when <see cref="Active"/> has changed on this very node.</summary>
    protected virtual void ActiveChanged()
    {
    }

    internal void RunUpdate(long frame)
    {
        // One that has moved to another parent during the updates may be met twice.
        if (!active || !Alive || Suspended || updatedFrame == frame)
            return;

        updatedFrame = frame;
        if (!started)
        {
            started = true;
            Start();
            if (!active || !Alive)
                return;
        }

        Update();

        // Hooks may add and remove siblings: Insert and Detach adjust the cursor.
        for (cursor = 0; cursor < children.Count; cursor++)
            children[cursor].RunUpdate(frame);
        cursor = -1;
    }

    internal void RunLateUpdate()
    {
        // A node that came after the updates of this frame has not started yet.
        if (!active || !Alive || Suspended || !started)
            return;

        LateUpdate();

        for (cursor = 0; cursor < children.Count; cursor++)
            children[cursor].RunLateUpdate();
        cursor = -1;
    }

    /// <summary>Removes a destroyed node from the tree.</summary>
    internal void RemoveFromTree()
    {
        Parent?.Detach(this);
        Parent = null;
        NotifyDestroyed();
    }

    private void NotifyDestroyed()
    {
        // It may have been notified with its parent.
        if (notified)
            return;

        notified = true;
        for (int i = 0; i < children.Count; i++)
            children[i].NotifyDestroyed();
        Destroyed();
    }

    private void MarkDestroyed()
    {
        Alive = false;
        StopRoutines();
        for (int i = children.Count - 1; i >= 0; i--)
        {
            if (children[i].Alive)
                children[i].MarkDestroyed();
        }
    }

    private void Detach(Node child)
    {
        int index = children.IndexOf(child);
        children.RemoveAt(index);
        if (index <= cursor)
            cursor--;
    }
}

public static class NodeExtensions
{
    /// <summary>The one test for "there is such a node": it was set and has not been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { Alive: true };
}

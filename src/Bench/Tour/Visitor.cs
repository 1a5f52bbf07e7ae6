namespace Rosette.Bench;

/// <summary>What a player does on the <see cref="Tour"/>, as routines of the running game.</summary>
internal static class Visitor
{
    private const float Patience = 30;

    private static App App => App.Current;

    /// <summary>Waits until a scene or another node of this type is there and takes touches.</summary>
    public static Routine Reach<T>() where T : Node =>
        WaitFor(static () => App.Root.Find<T>(static node => node.ActiveInTree) != null && !App.InputLock.Locked, typeof(T).Name);

    /// <summary>Waits until a button with these words, or beside them, can be tapped, and taps it.</summary>
    public static async Routine Tap(string words)
    {
        await WaitFor(() => PlaceOf(words) != null, $"\"{words}\"");

        // It may still be sliding in.
        await new Wait(0.6f);
        await WaitFor(() => PlaceOf(words) != null, $"\"{words}\"");
        await Drag(PlaceOf(words)!.Value);
    }

    /// <summary>Touches the first point, moves through the others, a few frames each, and lets go.</summary>
    public static async Routine Drag(params Vector2[] way)
    {
        App.Touches.Down(way[0]);
        await new Wait(0.05f);
        foreach (Vector2 point in way.Skip(1))
        {
            App.Touches.Move(point);
            await new Wait(0.05f);
        }

        App.Touches.Up(way[^1]);
        await new Wait(0.05f);
    }

    private static async Routine WaitFor(Func<bool> condition, string what)
    {
        double end = App.Clock.FrameTime + Patience;
        while (!condition())
        {
            if (App.Clock.FrameTime > end)
                throw new TimeoutException($"The tour has waited in vain for {what}.");
            await new Wait(0.1f);
        }
    }

    private static Vector2? PlaceOf(string words)
    {
        if (App.InputLock.Locked)
            return null;

        foreach (Label label in App.Root.All<Label>().Where(label => label.ActiveInTree && label.Text.Contains(words)))
        {
            Vector2 place = Vector2.Transform(label.Anchor.Place(label.TextExtent).Middle, label.ToStage);
            if (App.Touches.Find(place) is { } target && (target.All<Label>().Contains(label) || label.Parent == target.Parent))
                return place;
        }

        return null;
    }
}

using System.Runtime.CompilerServices;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Tutorials;

namespace Rosette.Gallery;

/// <summary>
/// A player's finger, as routines of the running game: they work alike in a window and without one. It only touches the screen
/// and types. An error dialog, or a long wait in vain, throws with all the words that stand on the screen.
/// </summary>
public static class Visitor
{
    private const float Patience = 90, Glance = 0.2f;

    // So many glances pass before it takes what it looks for to be hidden.
    private const int GlancesBeforeSearch = 5;

    private static App App => App.Current;

    private static WindowPanel? Dialog => Sight.All<WindowPanel>().LastOrDefault();

    public static bool Sees<T>() where T : Node => Sight.All<T>().Any();

    public static bool Sees(string words) => Sight.Find(words) != null;

    /// <summary>Taps these words, one after the other.</summary>
    public static async Routine Tap(params string[] captions)
    {
        foreach (string words in captions)
        {
            await Tap(
                () => Sight.All<Label>().Where(label => label.Text.Contains(words)).OrderBy(static label => label.Text.Length),
                $"\"{words}\"");
        }
    }

    /// <summary>Taps the topmost such control.</summary>
    public static Routine Tap<T>(Func<T, bool>? isWanted = null) where T : Node =>
        Tap(() => Sight.All<T>().Where(isWanted ?? (static _ => true)).OrderBy(static node => -node.StageAt.Y), typeof(T).Name);

    /// <summary>Goes to the first page of a tab. While that page is shown, the tab takes no tap.</summary>
    public static async Routine GoTo(MenuType menu)
    {
        await GoOnUntil(static () => MenuBase.IsFinished && !App.InputLock.Locked && !CommonWindow.IsActive);
        if (Sight.All<FooterTab>().Any(tab => tab.Type == menu && tab.Enabled && tab.Touchable))
            await Tap<FooterTab>(tab => tab.Type == menu);
    }

    /// <summary>Writes into the field that has the keyboard.</summary>
    public static async Routine Type(string text)
    {
        await WaitFor(static () => App.Keyboard.Focus != null);
        App.Keyboard.Type(text);
    }

    /// <summary>Waits until a scene or another node of this type is there and takes touches.</summary>
    public static Routine Reach<T>() where T : Node => WaitFor(static () => Sees<T>() && !App.InputLock.Locked, typeof(T).Name);

    public static Routine WaitFor(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string what = "") =>
        Repeat(static async () => await new Wait(Glance), isThere, what);

    /// <summary>Goes on, whatever comes: answers dialogs with their last button, follows a lesson, closes a detail, or just taps.</summary>
    public static Routine GoOnUntil(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string what = "") =>
        Repeat(GoOn, isThere, what);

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

    private static async Routine Repeat(Func<Routine> step, Func<bool> isThere, string what)
    {
        double end = App.Clock.FrameTime + Patience;
        while (!isThere())
        {
            if (App.Clock.FrameTime > end || CommonWindow.IsErrorPending)
            {
                string screen = string.Join(" | ", Sight.All<Label>().Select(static label => label.Text));
                throw new TimeoutException($"Waited in vain for {what} on {MenuBase.CurMenuBase?.GetType().Name}: {screen}");
            }

            await step();
        }
    }

    // Taps once the control has stood still for a glance.
    private static async Routine Tap(Func<IEnumerable<Node>> candidates, string what)
    {
        Vector2? before = null, place = null;
        int misses = 0;
        bool scrollsBack = false;
        await Repeat(Look, () => place != null && before != null && Vector2.Distance(place.Value, before.Value) < 2, what);
        await Drag(place!.Value);

        async Routine Look()
        {
            if (misses >= GlancesBeforeSearch)
                await Search();
            await new Wait(Glance);
            before = place;
            place = candidates().Where(static node => node is not Button { Enabled: false }).Select(Sight.PlaceToTap)
                .FirstOrDefault(static place => place != null);
            misses = place != null || App.InputLock.Locked ? 0 : misses + 1;
        }

        // It may be behind a notice, or further along a list.
        async Routine Search()
        {
            misses = 0;
            if (Dialog is { } dialog)
            {
                if (dialog.Buttons is [var only] && Sight.PlaceToTap(only) is { } ok)
                    await Drag(ok);
            }
            else if (Sight.All<ScrollArea>().LastOrDefault(static list => list is { Horizontal: false, MaxOffset: > 0 }) is { } list)
            {
                scrollsBack = list.Offset >= list.MaxOffset - 1 || (scrollsBack && list.Offset > 1);
                await Scroll(list, scrollsBack ? -1 : 1);
            }
        }
    }

    // By half its height. The finger rests before it lets go, so that the list doesn't coast.
    private static Routine Scroll(ScrollArea list, int direction)
    {
        Vector2 middle = Vector2.Transform(list.Extent.Middle, list.ToStage);
        Vector2 quarter = new(0, direction * list.Height / 4);
        return Drag([middle - quarter, middle, .. Enumerable.Repeat(middle + quarter, 5)]);
    }

    private static async Routine GoOn()
    {
        if (!App.InputLock.Locked && PlaceThatGoesOn() is { } place)
            await Drag(place);
        await new Wait(2 * Glance);
    }

    private static Vector2? PlaceThatGoesOn()
    {
        Vector2 sky = new(160, -60);
        if (Dialog is { } dialog)
            return Sight.PlaceToTap(dialog.Buttons[^1]);

        if (Sight.All<TutorialScript>().Any(static lesson => lesson.Touchable))
            return FirstToTap(static button => button.Caption?.Text != "Skip") ?? sky;

        if (Sees<DetailWindow>())
            return FirstToTap(static button => button.Look == "button-back") ?? sky;

        return FirstToTap(static button => button.Caption?.Text is "OK" or "No, thanks") ?? sky;

        static Vector2? FirstToTap(Func<Button, bool> isWanted) =>
            Sight.All<Button>().Where(isWanted).Select(Sight.PlaceToTap).FirstOrDefault(static place => place != null);
    }
}

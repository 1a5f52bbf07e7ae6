using System.Text;
using System.Text.RegularExpressions;

namespace Rosette.Tests;

/// <summary>
/// Plays from a seed: taps, holds, drags and types whatever a player can reach, and heads for what it has tried least. In a game
/// with a <see cref="TestGame.Line"/> it also cuts the line now and then.
/// </summary>
public sealed partial class Monkey(TestGame game, int seed)
{
    private const int FramesToWait = 90 * 60;
    private const int FramesToSettle = 3 * 60;
    private const int FramesToLoad = 30;
    private const int StepsBetweenLoads = 20;
    private const int StepsBetweenVisitsHome = 150;
    private const int StepsToFindHome = 80;
    private const int TriesOfADeadButton = 3;
    private const double Whim = 0.15;

    // Arrows breathe.
    private const float Sway = 6;

    private static readonly string[] Texts = ["Hazel", "[#FF0000]W", "{9}@", "  ", "1234-5678"];

    private readonly Random random = new(seed);
    private readonly MonkeyMap map = new();
    private readonly Dictionary<string, int> ignoredTaps = [];
    private readonly HashSet<string> answered = [];
    private readonly HashSet<Type> corrected = [];
    private readonly Queue<string> trail = new();

    /// <summary>Whether the game is where every screen must lead back to. Without it, the monkey just roams.</summary>
    public Func<bool>? IsHome { get; init; }

    /// <summary>The controls that a player on the way home would try first.</summary>
    public Func<Node, bool> LeadsHome { get; init; } = static node => node is Button { Look: "button-back" };

    /// <summary>The controls that it leaves alone, such as one that ends the game.</summary>
    public Func<Node, bool> Avoids { get; init; } = static _ => false;

    /// <summary>The controls that it takes every other time, on the way to a screen that chance would seldom find.</summary>
    public Func<Node, bool> Favours { get; set; } = static _ => false;

    public int Steps { get; private set; }

    /// <summary>The types of all screens, scenes and windows that were on the screen.</summary>
    public HashSet<Type> Reached { get; } = [];

    /// <summary>The buttons that were tapped several times and never changed anything.</summary>
    public IEnumerable<string> DeadButtons =>
        ignoredTaps.Where(button => button.Value >= TriesOfADeadButton && !answered.Contains(button.Key)).Select(button => button.Key);

    private bool IsLineWhole => game.Line is null or { Cut: null, CutReplies: null };

    /// <summary>
    /// Plays so many steps, or until something has come true. It fails the test at an exception, a lock that stays, a text
    /// that is missing or not filled in, a control that stays half outside of the screen, one that vanishes when the account is
    /// loaded anew, a screen that stays outdated then, and one without a way home.
    /// </summary>
    public void Play(int steps, Func<bool>? until = null)
    {
        try
        {
            for (int last = Steps + steps; Steps < last && !game.App.IsOver && (until == null || !game.Do(until));)
            {
                BreakOrMendLine();
                Step(node => Favours(node) && random.Next(2) == 0);
                if (IsHome != null && Steps % StepsBetweenVisitsHome == 0)
                    GoHome(IsHome);
            }
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"Seed {seed}, step {Steps}, after {string.Join(" > ", trail)}", error);
        }
        finally
        {
            MendLine();
        }
    }

    private void BreakOrMendLine()
    {
        if (game.Line is not { } line || random.Next(IsLineWhole ? 25 : 4) != 0)
            return;

        // Either nothing arrives, or the server does what it is asked and its replies get lost.
        if (!IsLineWhole)
            MendLine();
        else if (random.Next(2) == 0)
            line.Cut = "";
        else
            line.CutReplies = "";
    }

    private void MendLine() => game.Line?.Cut = game.Line.CutReplies = null;

    private void GoHome(Func<bool> isHome)
    {
        MendLine();
        for (int step = 0; !game.Do(isHome); step++)
        {
            if (step == StepsToFindHome)
                game.Fail("There is no way home.");
            Step(LeadsHome);
        }
    }

    private void Step(Func<Node, bool> prefers)
    {
        int reached = Reached.Count;
        WaitForControls();
        game.Do(Inspect);
        WaitForStrays();
        game.Draw();
        if (Reached.Count > reached || Steps % StepsBetweenLoads == 0)
            LoadAccount();

        List<Control> controls = WaitForControls();

        Control[] preferred = game.Do(() => controls.Where(control => prefers(control.Node)).ToArray());
        map.Arrive(game.Do(static () => MenuBase.CurMenuBase?.GetType().Name), controls);
        Control chosen = (preferred.Length > 0 ? preferred : [.. controls])
            .MaxBy(control => map.Appeal(control) * (1 + random.NextDouble() * Whim))!;
        map.Leave(chosen);
        trail.Enqueue(chosen.Name);
        if (trail.Count > 8)
            trail.Dequeue();

        Steps++;
        Use(chosen, next: controls[random.Next(controls.Count)]);
    }

    private List<Control> WaitForControls()
    {
        for (int frames = 0; frames < FramesToWait; frames += 5)
        {
            if (!game.App.InputLock.Locked && game.Do(() => Control.FindAll(game.App).FindAll(one => !Avoids(one.Node))) is [_, ..] all)
                return all;
            game.Frames(5);
        }

        game.Fail(game.App.InputLock.Locked ? "The input lock stays." : "There is nothing to touch.");
        return [];
    }

    // What still slides in arrives within this time.
    private void WaitForStrays()
    {
        for (int frames = 0; game.Do(() => Control.FindStray(game.App)) is { } stray; frames += 5)
        {
            if (frames > FramesToSettle)
                game.Fail($"This stands outside of the screen: {stray}");
            game.Frames(5);
        }
    }

    /// <summary>Has the account loaded anew while the player only looks: nothing has changed, so he must not notice.</summary>
    private void LoadAccount()
    {
        if (!IsLineWhole || game.Do(static () => MenuFrame.Current == null))
            return;

        // What moves by itself may also leave by itself.
        game.WaitFor(() => !Control.Visible(game.App.Root).Any(static node => node is ScrollArea { IsMoving: true }));
        List<Control> before = FindAll();
        game.Frames(FramesToLoad);
        List<Control> resting = FindAll().FindAll(one => before.Exists(other => other.Node == one.Node && IsNear(other, one)));

        game.Do(NetworkManager.RenewAccount);
        game.Frames(FramesToLoad);
        List<Control> after = FindAll();
        if (resting.Find(one => !after.Exists(other => other.Name == one.Name && IsNear(other, one))) is { } lost)
            game.Fail($"When the account was loaded anew, this went away: {lost.Name}, at {lost.At}");
        CorrectFigures();

        List<Control> FindAll()
        {
            game.Draw();
            return game.Do(() => Control.FindAll(game.App));
        }

        static bool IsNear(Control one, Control other) => Vector2.Distance(one.At, other.At) < Sway;
    }

    /// <summary>
    /// Has each screen come in once with figures that no account has, and the true ones arrive while it slides: they must stand there as
    /// soon as the player can touch it.
    /// </summary>
    private void CorrectFigures()
    {
        if (!game.Do(() => IsScreenFree() && corrected.Add(MenuBase.CurMenuBase!.GetType())))
            return;

        int timesLoaded = game.Do(static () =>
        {
            NwDataMyData copy = NetworkManager.GetCmd<NwCmdMyData>().GetData();
            copy.HorseList.ForEach(static horse => horse.Level *= -1);
            copy.HorsePoint *= -1;
            copy.BreakthroughPoint *= -1;
            copy.MaxHorseNum *= -1;
            copy.MaxLeiNum *= -1;
            copy.MaxFriendNum *= -1;
            MenuBase.CurMenuBase!.In();
            NetworkManager.RenewAccount();
            return UserDataManager.TimesLoaded;
        });
        game.WaitFor(() => UserDataManager.TimesLoaded > timesLoaded);
        WaitForControls();
        if (game.Do(() => IsScreenFree() ? Control.Visible(game.App.Root).OfType<Label>().FirstOrDefault(IsNegative) : null) is { } old)
            game.Fail($"The account has been loaded anew, but the screen still shows the old one: {old.Text}");

        static bool IsNegative(Label label) => NegativeFigure().IsMatch(label.Text);
    }

    // A lesson, or a bubble that explains something, keeps a screen as it is.
    private bool IsScreenFree() =>
        Control.FindAll(game.App).Exists(static one => one.Node.Above<MenuBase>() is { } screen && screen == MenuBase.CurMenuBase)
        && !TutorialManager.IsExecutingTutorialType() && game.App.Root.Find<PopupWindow>() == null;

    private void Use(Control control, Control next)
    {
        switch (control.Node)
        {
            case TextField:
                game.Tap(control.At);
                game.Type(Texts[random.Next(Texts.Length)]);
                break;
            case Button { Held: not null } when random.Next(3) == 0:
                game.Hold(control.At);
                break;
            case Button when random.Next(4) == 0:
                // An impatient player double-clicks and taps on before the game has answered.
                (string, int) before = game.Do(State);
                game.DoubleClick(control.At);
                NoteAnswer(control, before);
                game.Tap(next.At);
                break;
            case Button:
                TapAndWatch(control);
                break;
            case ScrollArea { Horizontal: false } when random.Next(2) == 0:
                // A flick towards the end of a long list, and a wait while it coasts.
                game.Drag(control.At, control.At + new Vector2(0, random.Next(60, 240)));
                game.Seconds(1);
                break;
            case not ScrollArea when random.Next(3) == 0:
                game.Tap(control.At);
                break;
            default:
                game.Drag(control.At, Near(control.At), Near(control.At));
                break;
        }
    }

    private Vector2 Near(Vector2 point) => point + new Vector2(random.Next(-110, 110), random.Next(-120, 120));

    private void TapAndWatch(Control button)
    {
        (string, int) before = game.Do(State);
        bool stopsList = game.Do(() => button.Node.Above<ScrollArea>() is { IsMoving: true });
        game.Tap(button.At);
        for (int look = 0; look < 6; look++)
        {
            if (NoteAnswer(button, before))
                return;
            game.Frames(10);
        }

        // While the line is cut, "Try again" rightly brings the same dialog back. And a tap on a list that coasts only stops it.
        if (IsLineWhole && !stopsList)
            ignoredTaps[button.Name] = ignoredTaps.GetValueOrDefault(button.Name) + 1;
    }

    /// <summary>True if anything has changed since the button was touched.</summary>
    private bool NoteAnswer(Control button, (string Tree, int TimesLoaded) before)
    {
        (string Tree, int TimesLoaded) now = game.Do(State);

        // What a new load has changed says nothing about the button.
        if (now.Tree != before.Tree && now.TimesLoaded == before.TimesLoaded)
            answered.Add(button.Name);
        return now.Tree != before.Tree;
    }

    private void Inspect()
    {
        foreach (Node node in Control.Visible(game.App.Root))
        {
            if (node is MenuBase or Scene or CommonWindow)
                Reached.Add(node.GetType());
            if (node is Label { IsPlain: false } label && RawText().IsMatch(label.Text) && !label.Text.Contains("{9"))
                game.Fail($"A key or a format stands on the screen: \"{label.Text}\"");
        }
    }

    /// <summary>All that a tap may change: the tree with its words and pictures, the lock, the pages opened outside.</summary>
    private (string Tree, int TimesLoaded) State()
    {
        App app = game.App;
        var state = new StringBuilder($"{app.InputLock.Count} {(app.Browser as NotedBrowser)?.Opened.Count} {app.IsOver} {app.Height}");
        foreach (Node node in Control.Visible(app.Root, skips: static node => node is TapEffectManager or TextCycleAnim))
        {
            state.Append($"{node.GetType().Name} {(node as Label)?.Text} {(node as Button)?.Look} {(node as Button)?.Enabled}");
            state.Append((node as AssetSprite)?.Picture?.Texture.GetHashCode());
        }

        return (state.ToString(), UserDataManager.TimesLoaded);
    }

    [GeneratedRegex(@"^[a-z]\w+(/\w+)+$|\{\d")]
    private static partial Regex RawText();

    // "Lv.-45", but neither "Stamina -20%" nor "1234-5678".
    [GeneratedRegex(@"(?<!\d)-\d+(?![\d%])")]
    private static partial Regex NegativeFigure();
}

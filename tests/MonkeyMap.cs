using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Tests;

/// <summary>
/// What the <see cref="Monkey"/> has learned: which control has led from which place to which. A control appeals if it has
/// seldom been tried, or if it leads towards one that has.
/// </summary>
public sealed class MonkeyMap
{
    // What is left of an appeal one step further away.
    private const double Discount = 0.8;

    // What lies behind a control may be out of reach for good, so its promise fades.
    private const double TriesThatHalveAPromise = 40;

    // A list shows only a part of its rows at a time, so it takes many drags to know it.
    private const double DragsForOneTry = 4;

    private readonly Dictionary<string, Place> places = [];
    private readonly Dictionary<string, Tries> tries = [];
    private Place here = new();
    private string? screen;
    private Way? taken;

    /// <summary>Notes what can be touched now. A place is a screen with its plain buttons and its kinds of other controls.</summary>
    public void Arrive(string? screen, List<Control> controls)
    {
        this.screen = screen;
        string key = screen + string.Join('|', controls.Select(KindOf).Distinct().Order());
        here = places.TryGetValue(key, out Place? known) ? known : places[key] = new();
        taken?.LeadsTo = here;
        here.Ways = controls.DistinctBy(NameOf).ToDictionary(
            NameOf,
            control => here.Ways.GetValueOrDefault(NameOf(control)) ?? new(TriesOf(NameOf(control)), TriesOf($"any {KindOf(control)}")));

        // Deeper places were found later, so going backwards carries an appeal all the way up.
        foreach (Place place in places.Values.Reverse())
            place.Appeal = place.Ways.Values.Max(static way => way.Appeal);
    }

    public double Appeal(Control control) => here.Ways[NameOf(control)].Appeal;

    public void Leave(Control control)
    {
        taken = here.Ways[NameOf(control)];
        double weight = control.Node is ScrollArea ? 1 / DragsForOneTry : 1;
        taken.Own.Count += weight;
        taken.OfItsKind.Count += weight;
    }

    // A horse's window leads on differently from each screen, and each place of a team has a meaning of its own.
    private string NameOf(Control control) =>
        control.Node.Above<HorseSelectWindow>() != null ? $"{screen} {control.Name}"
        : control.Node.Above<TeamCards>() != null ? $"{control.Name} {(int)control.Node.X}"
        : control.Name;

    // The rows of a menu page each lead to another screen; those of other lists are much alike.
    private string KindOf(Control control) =>
        control.Node.GetType() == typeof(Button) || control.Node.Above<MenuPage>() != null || control.Node.Above<TeamCards>() != null
            ? NameOf(control)
            : $"{control.Name.Split('/')[0]}/{control.Node.GetType().Name}";

    private Tries TriesOf(string name) => tries.TryGetValue(name, out Tries? known) ? known : tries[name] = new();

    private sealed class Tries
    {
        public double Count { get; set; }
    }

    private sealed class Place
    {
        public Dictionary<string, Way> Ways { get; set; } = [];

        public double Appeal { get; set; }
    }

    private sealed record Way(Tries Own, Tries OfItsKind)
    {
        public Place? LeadsTo { get; set; }

        public double Appeal => Math.Max(Novelty, Discount * (LeadsTo?.Appeal ?? 0) / (1 + Own.Count / TriesThatHalveAPromise));

        private double Novelty => 1 / (1 + Own.Count) / (1 + OfItsKind.Count / 2);
    }
}

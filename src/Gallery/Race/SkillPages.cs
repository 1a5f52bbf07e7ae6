using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>Every family of skills on the screen. A horse's skill acts about 200 frames after the tap on it.</summary>
public static class SkillPages
{
    private static RaceSetup Race => RaceScenes.FourRivals(stamina: 200_000, speed: 600);

    [Gallery("Race/Skills/Window and cut-in", Frames = [20, 70, 88, 98, 108, 140, 188, 196, 206, 220])]
    public static Node CutIn() => Opens(() => Race.WithSkills("Firestorm").Teach(0, 1, "Whip and Whistle").InBattle().Charged().Tapping(0));

    [Gallery("Race/Skills/Window, charging")]
    public static Node Charging() => Opens(() => Race.WithSkills("Kindling", "Warm Mash").InBattle().Tapping(1));

    [Gallery("Race/Skills/Window, nothing to do yet", Frames = [80])]
    public static Node NothingToDo() =>
        Opens(() => Race.WithSkills("Groom's Hand").Teach(0, 1, "Mushroom Feast").InBattle().Charged().Tapping(0));

    [Gallery("Race/Skills/Window, short screen", Frames = [60, 140, 1700], IsShort = true)]
    public static Node ShortScreen() => Opens(() =>
    {
        SaveData.LeaderSkillViewPattern = LeaderSkillViewPattern.ButtonView;
        RaceSetup setup = Race.WithSkills("Morning Drill", "Slipstream", "Loose Girths", "Straw Bales", "Long Rein", "Pathfinder");
        GameLogic screen = setup.Teach(0, 1, "Fresh Hay").InBattle();
        RaceData.IsNaviRace = true;
        return screen.Charged().Tapping(0, 1, 2, 3, 4, 5);
    });

    [Gallery("Race/Skills/Many icons, short screen", Frames = [1900, 2000], IsShort = true)]
    public static Node ManyIcons() => Crowded(rivals: 4);

    [Gallery("Race/Skills/Many icons on a lone rival, short screen", Frames = [1900], IsShort = true)]
    public static Node ManyIconsAlone() => Crowded(rivals: 1);

    [Gallery("Race/Skills/Team/Attacks", Frames = [230, 270, 300])]
    public static Node Attacks() => Team("Stampede", "Quick Kick", "Short Measure");

    [Gallery("Race/Skills/Team/Heals", Frames = [225, 1300])]
    public static Node Heals() => Team("Oat Reserve", "Second Breath", "Mushroom Feast", "Up Again", "Deep Breath");

    [Gallery("Race/Skills/Team/Boosts", Frames = [225, 1550])]
    public static Node Boosts() => Team("Burning Heart", "Echo Hooves", "Full Field", "Clean Sweep", "Swapped Saddles", "Rallying Call");

    [Gallery("Race/Skills/Team/Defences", Frames = [225, 1300])]
    public static Node Defences() => Team("Waxed Coat", "Straw Bales", "Drink It In", "Brace", "Slip the Knot");

    [Gallery("Race/Skills/Team/Hindering", Frames = [225, 1300])]
    public static Node Hindering() => Team("Loose Girths", "Slipstream", "Dizzy Spell", "Hush", "Lasso");

    [Gallery("Race/Skills/Team/Changes", Frames = [1300])]
    public static Node Changes() => Team("Costume Change", "Quick Study", "Painted Blocks", "Weeding", "False Start");

    [Gallery("Race/Skills/Team/Blocks", Frames = [220, 470])]
    public static Node Blocks() => Team("Six Stars", "New Deal", "Long Rein");

    [Gallery("Race/Skills/Team/Many drags", Frames = [215, 330])]
    public static Node ManyDrags() => Team("Many Hands");

    [Gallery("Race/Skills/Team/Route", Frames = [225, 300])]
    public static Node Route() => Team("Pathfinder");

    [Gallery("Race/Skills/Team/Random", Frames = [280])]
    public static Node Random() => Team("Grab Bag");

    [Gallery("Race/Skills/Rivals/Attacks", Frames = [110, 200])]
    public static Node RivalAttacks() => Rivals("Hoof Flurry", "Steep Climb", "Last Bell", "Fired Up");

    [Gallery("Race/Skills/Rivals/Heals", Frames = [110, 980])]
    public static Node RivalHeals() => Rivals("Shared Apples", "Second Wind", "Untouchable", "Soak It Up");

    [Gallery("Race/Skills/Rivals/Defences", Frames = [140, 1380])]
    public static Node RivalDefences() => Rivals("Old Grudge", "Fussy Listener", "Grit", "Closed Ranks");

    [Gallery("Race/Skills/Rivals/Elements", Frames = [130, 1080])]
    public static Node RivalElements() => Rivals("Quick Change", "Fire Mask", "Hall of Mirrors", "Bite Back");

    [Gallery("Race/Skills/Rivals/Binds", Frames = [125, 170, 1180])]
    public static Node RivalBinds() => Rivals("Stray Ropes", "Charm", "Royal Snub", "Homesick");

    [Gallery("Race/Skills/Rivals/Exchange", Frames = [340, 360, 400])]
    public static Node RivalExchange() => Rivals("Charm");

    [Gallery("Race/Skills/Rivals/Board", Frames = [140, 980])]
    public static Node RivalBoard() => Rivals("Lights Out", "Narrow Lane", "Frozen Hearts", "Hurry");

    [Gallery("Race/Lessons/Combos", Frames = [1100])]
    public static Node Combos() => Opens(
        static () => Race.OnBoard(RaceScenes.NoRuns).InBattle().Ridden(turns: 3, way: [new(0, 0), new(1, 0)]));

    [Gallery("Race/Lessons/Poison", Frames = [500])]
    public static Node Poison() => Rivals("Toadstools");

    [Gallery("Race/Lessons/Chains", Frames = [500])]
    public static Node Chains() => Rivals("Stray Ropes");

    [Gallery("Race/Lessons/Narrow lane", Frames = [500])]
    public static Node NarrowLane() => Rivals("Narrow Lane");

    [Gallery("Race/Lessons/First strike", Frames = [500])]
    public static Node FirstStrike() => Rivals("Hoof Flurry");

    [Gallery("Race/Lessons/Darkness on the short screen", Frames = [500], IsShort = true)]
    public static Node Darkness() => Rivals("Lights Out");

    [Gallery("Race/Skills/Rivals/Calls", Frames = [110, 270])]
    public static Node RivalCalls() => Rivals("Stable Orders", "Sudden Whim", "Wet Paint", "Back to the Gate");

    [Gallery("Race/Skills/Rivals/Veto and counter", Frames = [500, 650, 1280])]
    public static Node RivalAnswers() => Opens(() =>
    {
        RaceSetup setup = Race.AgainstSkills("Steward's Veto", "Snap Back").WithSkills("Kindling", "Downpour", "Sunrise");
        return setup.InBattle().Charged().Tapping(0, 1, 2);
    });

    [Gallery("Race/Skills/Rivals/Revival", Frames = [110, 170])]
    public static Node RivalRevival() => Opens(() =>
    {
        RaceSetup setup = Race.AgainstSkills("Called Back");
        setup.Reply.Steps[0].Parameters[1].Stamina = 0;
        return setup.InBattle();
    });

    [Gallery("Race/Skills/Team/A blow on the shield", Frames = [80, 95, 125])]
    public static Node Shield() => Opens(() =>
    {
        GameLogic screen = Race.WithSkills("Slipstream").InBattle();
        screen.Race.Play(new Move.StartBattle());
        screen.Race.Play(new Move.ReadySkills());
        screen.Race.Play(new Move.UseSkill(0));
        return screen.Ridden(turns: 1, way: [new(0, 0), new(1, 0)]);
    });

    private static Scene Crowded(int rivals) => Opens(() =>
    {
        RaceSetup setup = Race.AgainstSkills("Grit").WithSkills("Loose Girths", "Slipstream", "Dizzy Spell", "Hush", "Lasso");
        setup.Reply.Steps[0].Parameters = setup.Reply.Steps[0].Parameters[..rivals];
        return setup.InBattle().Charged().Tapping(0, 1, 2, 3, 4);
    });

    private static Scene Team(params string[] skills) =>
        Opens(() => Race.WithSkills(skills).InBattle().Charged().Tapping([.. Enumerable.Range(0, skills.Length)]));

    private static Scene Rivals(params string[] skills) => Opens(() => Race.AgainstSkills(skills).InBattle());

    private static Scene Opens(Func<GameLogic> race) => Samples.Veteran.Opens(race);
}

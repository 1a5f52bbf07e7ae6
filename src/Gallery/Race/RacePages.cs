using Rosette.Client.Racing;

namespace Rosette.Gallery;

public static class RacePages
{
    [Gallery("Race/Any stage")]
    public static Node AnyStage() => Samples.Veteran.Opens(() =>
    {
        var list = new ScrollList { At = new(160, -App.Current.Height / 2), Size = new(304, App.Current.Height), RowLength = 36 };
        list.Fill([.. SampleRaces.Stages], entry => StageButton(entry.Race, entry.Stage));
        return new Scene { list };
    });

    [Gallery("Race/Battle")]
    public static Node Battle() => Samples.Veteran.Opens(() => RaceScenes.FourRivals().InBattle());

    [Gallery("Race/A turn", Frames = [60, 130, 200, 260, 355, 420, 480, 540, 570, 600, 630, 660])]
    public static Node Turn() => Samples.Veteran.Opens(() => RaceScenes.FourRivals().InBattle().Ridden());

    [Gallery("Race/A turn, short screen", Frames = [60, 150, 230, 320, 410, 470], IsShort = true)]
    public static Node ShortTurn() => Samples.Veteran.Opens(() =>
    {
        RaceSetup setup = RaceScenes.FourRivals() with { Terms = SpecialTermsIdType.LimitedTimeAndNoContinue, TermsValue = 90 };
        return setup.InBattle().Ridden();
    });

    [Gallery("Race/All clear", Frames = [60, 120, 200, 260, 330, 400])]
    public static Node AllClear() => OneSwap(RaceScenes.AlmostClear, new(0, 0), new(0, 1));

    [Gallery("Race/Special block", Frames = [50, 70, 90, 120, 150, 200, 280, 340])]
    public static Node SpecialBlock() => OneSwap(RaceScenes.AlmostSpecial, new(1, 0), new(1, 1));

    [Gallery("Race/First strike", Frames = [50, 150, 170, 240])]
    public static Node FirstStrike() => Samples.Veteran.Opens(() =>
    {
        RaceSetup setup = RaceScenes.FourRivals(speed: 11_000);
        setup.Reply.Steps[0].Parameters[1].FastAtk = FirstStrikeKind.Attack;
        GameLogic race = setup.InBattle();
        race.Race.Play(new Move.ReadySkills());
        return race;
    });

    [Gallery("Race/Prizes", Frames = [530, 570, 610, 650])]
    public static Node Prizes() => Samples.Veteran.Opens(() =>
    {
        RaceSetup setup = RaceScenes.FourRivals(stamina: 1).OnBoard(RaceScenes.AlmostClear);
        foreach ((int slot, NwDataRaceParamater rival) in setup.Reply.Steps[0].Parameters.Index())
            rival.Treasures = [new(TreasureType.Harness, Id: 1, ItemValue: 1, CapsuleColorId: 2 + 2 * slot)];
        return setup.InBattle().Ridden(turns: 1, way: [new(0, 0), new(0, 1)]);
    });

    [Gallery("Race/Defeat", Frames = [120, 200, 260, 380])]
    public static Node Defeat() =>
        Samples.Veteran.Opens(() => RaceScenes.FourRivals(speed: 999_999).InBattle().Ridden(way: [new(0, 0), new(1, 0)]));

    [Gallery("Race/From gate to goal", Frames = [60, 150, 240, 330, 420, 600, 780, 900])]
    public static Node WholeRace() =>
        Samples.Veteran.Opens(() => SampleRaces.Setup(SampleRaces.Stages.First(), RaceScenes.Team).InGate().Ridden());

    [Gallery("Race/Soft going", Frames = [60])]
    public static Node SoftGoing() => OnSoftGround(RaceGroundID.Dirt);

    [Gallery("Race/Soft going on turf, short screen", Frames = [60], IsShort = true)]
    public static Node SoftTurf() => OnSoftGround(RaceGroundID.Turf);

    [Gallery("Race/Boss battle", Frames = [120])]
    public static Node BossBattle() => Samples.Veteran.Opens(() =>
    {
        GameLogic screen = RaceScenes.FourRivals().InBattle();
        screen.Race.SetDebugCurStep(1);
        return screen;
    });

    [Gallery("Race/Boss who opens with a skill", Frames = [690, 825, 945, 1080])]
    public static Node BossOpening() => Samples.Veteran.Opens(() =>
    {
        RaceSetup setup = SampleRaces.Setup(SampleRaces.Stages.Last(one => one.Race.Name == "Old Wall Handicap"), RaceScenes.Team);
        setup.Reply.Steps = [setup.Reply.Steps[^1]];
        return setup.InGate();
    });

    [Gallery("Race/Ticker", Frames = [90, 170, 290])]
    public static Node Ticker()
    {
        var ticker = new BroadCast { At = new(160, -240) };
        var page = new Scene { ticker };
        page.Run(Announce());
        return page;

        async Routine Announce()
        {
            await ticker.StartRoll("They turn for home!", BroadCast.RollMode.Open);
            await ticker.StartRoll("Nothing between them...", BroadCast.RollMode.Hold);
            await ticker.StartRoll("What a finish!", BroadCast.RollMode.SlowClose);
        }
    }

    private static Scene OnSoftGround(RaceGroundID ground) => Samples.Veteran.Opens(() => SampleRaces.Setup(
        SampleRaces.Stages.First(one => one.Stage.Condition == RaceGroundConditionID.Soft && one.Stage.Ground == ground),
        RaceScenes.Team).InBattle());

    private static Scene OneSwap(string board, Cell from, Cell to) =>
        Samples.Veteran.Opens(() => RaceScenes.FourRivals(stamina: 200_000).OnBoard(board).InBattle().Ridden(turns: 1, way: [from, to]));

    private static Button StageButton(SeasonRace race, SeasonStage stage)
    {
        var button = new Button($"{race.Name}: {stage.Name}", "button-cream")
        {
            Size = new(296, 34),
            Tapped = () => App.Current.Load(() => SampleRaces.Setup((race, stage), RaceScenes.Team).InGate()),
        };
        button.Caption!.MaxWidth = 270;
        return button;
    }
}

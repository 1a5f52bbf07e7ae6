namespace Rosette.Client.Racing;

/// <summary>The course of one race, in the strip at the top of the screen.</summary>
public sealed class RaceLogic : Node, IRaceCourse
{
    private const float BelowStrip = 355;

    private readonly NwDataRaceAction race;
    private CourseView view = null!;
    private CourseRunner[] horses = [];
    private CourseRunner[] rivals = [];
    private RaceParamPosition[] gauges = [];

    public RaceLogic(NwDataRaceAction race)
    {
        this.race = race;
        Anchor = Anchor.TopLeft;
        Size = new(LayoutAdjuster.Screen_Width, MathF.Round(App.Current.Height - BelowStrip));
        Touchable = true;
    }

    public event Action<int>? RivalTapped;

    public bool IsBusy => false;

    public bool IsPaused { get; set; }

    public async Routine InitPlacement()
    {
        RunnerModel model = await Routine.From(Task.Run(() => RunnerModel.Load(GameContent.Path("course/runner.bin"))));
        Color[] silks = [new(184, 28, 24), new(42, 90, 223), new(222, 207, 0)];
        Add(view = new(Size, CourseDress.Packaged(dirt: false, night: false), model));
        horses = [.. race.Horses.Select((horse, i) => new CourseRunner(model, model.Skins.Paint(horse, silks, Color.White), i))];
        Array.ForEach(horses, view.Enter);
        ReloadScene(0, new RunningOrder(race.Horses).Horses, []);
    }

    public async Routine RaceStart() => await Seconds(1.7f);

    public bool IsBoss(int step) => step >= race.Steps.Length - 1 && race.BossHorseId != -1;

    public async Routine BossEntry() => await Seconds(1);

    public async Routine Encounter(int step, IReadOnlyList<int> order)
    {
        ReloadScene(step, order, []);
        await Seconds(1);
    }

    public void SkipAnim()
    {
    }

    public void ReloadScene(int step, IReadOnlyList<int> order, IReadOnlyCollection<int> beaten)
    {
        rivals = [.. race.Steps[step].Parameters.Select(rival => horses[race.GetHorseIndex(rival.HorseId)])];
        CourseRunner player = horses[RunningOrder.PlayerIn(race.Horses)];
        List<CourseRunner> field = [.. order.Select(i => horses[i]).Where(horse => horse == player || rivals.Contains(horse))];
        int ahead = field.IndexOf(player);
        CourseShot shot = new(new(race.Steps[step].CourseType, race.TurnDir), ahead, field.Count - ahead - 1, Size);
        view.Show(shot.Track);
        foreach (CourseRunner horse in horses)
            horse.OnTrack = field.Contains(horse) ? shot.Home(ahead - field.IndexOf(horse)) : new(-100, 0);
        view.Camera = shot.Look([.. field.Select(static horse => horse.OnTrack)]);
        gauges = GaugePlaces.Above([.. rivals.Select((_, i) => GetMarkerPoint(i).X)], -44);
        foreach (int rival in beaten)
            LoseRun(rival);
    }

    public async Routine StartNextStep() => await Seconds(2);

    public async Routine Goal() => await Seconds(3);

    public RaceParamPosition GetGagePosition(int rival) => gauges[rival];

    public Vector2 GetHorseScreenPoint(int rival) => view.ToView(rivals[rival].OnTrack, 1.2f);

    public Vector2 GetMarkerPoint(int rival) => view.ToView(rivals[rival].OnTrack + new Vector2(0.3f, 0), 2.3f);

    public async Routine StopSpeedLines() => await NextFrame;

    public async Routine StartPlayerAttackEffect(IReadOnlyList<HorseElement> elements, int comboCount) => await Seconds(0.36f);

    public async Routine WaitForFlames() => await NextFrame;

    public async Routine WaitForDamage() => await NextFrame;

    public void LoseRun(int rival) => rivals[rival].Active = false;

    public async Routine RebirthRun(int rival)
    {
        rivals[rival].Active = true;
        await Seconds(1);
    }

    public async Routine Retry() => await Seconds(0.3f);

    public void StartPowerEffect(Color color, int comboCount)
    {
    }

    public void ChangeGroundColor(int comboCount)
    {
    }

    public void DamageRun(int rival)
    {
    }

    public void PlayDamageEffect(int rival)
    {
    }

    public void StartAttackEffect(int rival, HorseElement element)
    {
    }

    public void PlayAttackEffect(int rival)
    {
    }

    public void StartHorseAttackEffect()
    {
    }

    public void StartHorseDamageEffect()
    {
    }

    public void GameOver()
    {
    }

    public void StartGameOverCamera()
    {
    }

    public void EndGame()
    {
    }

    protected override void TouchUp(Touch touch)
    {
        for (int rival = 0; rival < rivals.Length; rival++)
        {
            if (rivals[rival].Active && Vector2.Distance(touch.At, GetHorseScreenPoint(rival)) < 25)
                RivalTapped?.Invoke(rival);
        }
    }
}

using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>
/// Drives the course as a race would: the player attacks in one element after the other, and beats a rival each turn. Plain plates
/// show where the gauges hang, and a tapped rival is marked.
/// </summary>
public sealed class CourseRide : Scene
{
    private readonly NwDataRaceAction race;
    private readonly RunningOrder order;
    private readonly Node gauges = new() { Z = -1 };
    private readonly Sprite marker = new("target") { Anchor = Anchor.Bottom, Zoom = 0.45f, Z = -1, Active = false };
    private int target;
    private int turns;

    public CourseRide(NwDataRaceAction race, CourseDress? dress = null)
    {
        this.race = race;
        order = new(race.Horses);
        Course = new(race) { Dress = dress };
        Course.RivalTapped += rival => target = rival;
        Add(
            new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, App.Current.Height), Color = Colors.Night },
            Course, gauges, marker);
    }

    public RaceLogic Course { get; }

    /// <summary>A later step is resumed, or begins with its boss.</summary>
    public int FirstStep { get; init; }

    /// <summary>The player loses once, and goes on.</summary>
    public bool Loses { get; init; }

    public bool IsOver { get; private set; }

    protected override void Start() => Run(Ride());

    protected override void LateUpdate()
    {
        if (marker.Active)
            marker.At = Course.GetMarkerPoint(target);
    }

    private async Routine Ride()
    {
        await Course.InitPlacement();
        foreach (NwDataRaceParamater rival in race.Steps.Take(FirstStep).SelectMany(static step => step.Parameters))
            order.Beat(race.GetHorseIndex(rival.HorseId));
        if (FirstStep == 0)
            await Gate();

        for (int step = FirstStep; step < race.Steps.Length; step++)
        {
            await Meet(step);
            await Battle(race.Steps[step].Parameters);
            await (step == race.Steps.Length - 1 ? Course.Goal() : Course.StartNextStep());
        }

        IsOver = true;
    }

    private async Routine Gate()
    {
        await Seconds(0.3f);
        SoundManager.PlaySe(SeType.RaceGateOpen);
        await Seconds(0.25f);
        await Course.RaceStart();
    }

    private async Routine Meet(int step)
    {
        if (Course.IsBoss(step))
            await Course.BossEntry();
        if (step > 0 && step == FirstStep && !Course.IsBoss(step))
            Course.ReloadScene(step, order.Horses, []);
        else
            await Course.Encounter(step, order.Horses);
    }

    private async Routine Battle(NwDataRaceParamater[] rivals)
    {
        Node[] plates = [.. rivals.Select((rival, slot) => Plate(race.GetHorseData(rival.HorseId)!.Name, Course.GetGagePosition(slot)))];
        gauges.Add(plates);
        (target, marker.Active) = (0, true);
        if (Loses && turns == 0)
            await Lose();

        for (int rival = 0; rival < rivals.Length; rival++)
        {
            NwDataRaceHorse horse = race.GetHorseData(rivals[rival].HorseId)!;
            target = rival;
            await Attack(rival);
            if (rival == 0)
                await Counter(rival, horse.Element);

            Course.LoseRun(rival);
            order.Beat(race.GetHorseIndex(horse.HorseId));
            plates[rival].Destroy();
        }

        marker.Active = false;
        await Seconds(0.6f);
    }

    private async Routine Attack(int rival)
    {
        HorseElement element = HorseElement.Fire + turns % 5;
        int combos = 2 + turns++ % 3;
        for (int combo = 1; combo <= combos; combo++)
        {
            Course.ChangeGroundColor(combo);
            Course.StartPowerEffect(RaceConfig.LightOf(element), combo);
            await Seconds(0.3f);
        }

        await Course.StopSpeedLines();
        await Course.StartPlayerAttackEffect([element], combos);
        Course.DamageRun(rival);
        await Seconds(0.7f);
        Course.PlayDamageEffect(rival);
        Course.ChangeGroundColor(0);
        await Course.WaitForFlames();
    }

    private async Routine Counter(int rival, HorseElement element)
    {
        await Course.WaitForDamage();
        Course.StartAttackEffect(rival, element);
        await Seconds(0.5f);
        Course.StartHorseDamageEffect();
        await Seconds(1.4f);
    }

    private async Routine Lose()
    {
        await Seconds(1);
        Course.GameOver();
        await Seconds(2);
        Course.StartGameOverCamera();
        await Seconds(3.5f);
        await Course.Retry();
        await Seconds(1);
    }

    internal static Node Plate(string name, RaceParamPosition place)
    {
        Node plate = new() { At = place.FromPos };
        plate.Add(
            new Sprite("target") { At = new(place.ArrowX, -GaugePlaces.Height / 2 - 2), Zoom = 0.36f, Color = Colors.NightLight },
            new Sprite("panel-night") { Size = new(place.Width, GaugePlaces.Height) },
            new Label(name, Styles.SmallValue.OnCloth()) { MaxWidth = place.Width - 8 });
        plate.MoveTo(place.ToPos, 0.3f, Ease.CubicOut);
        return plate;
    }
}

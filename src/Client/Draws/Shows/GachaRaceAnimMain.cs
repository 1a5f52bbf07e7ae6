using Rosette.Client.Racing;
using static Rosette.Client.Draws.GachaRaceCuts;

namespace Rosette.Client.Draws;

/// <summary>
/// The race of a draw. The player's horse runs last until a tap sets it going; then it comes through the field and wins. Sky, prompt,
/// cut-in, line and finish each show one of the <see cref="GachaRaceSigns"/>, so a rare horse is felt long before the goal.
/// </summary>
public sealed class GachaRaceAnimMain(GachaRaceSigns signs) : DrawShow
{
    private const int DayTrack = 5, NightTrack = 12, SpeedLineCombo = 7;
    private const float TopBand = 48, BottomBand = 72, Nose = 1.7f, PhotoTempo = 0.1f;

    private static readonly Color Dusk = new(110, 84, 160);

    private readonly Label caller = new(Styles.Name.OnCloth()) { At = new(160, BottomBand / 2 - App.Current.Height), MaxWidth = 300 };
    private CourseView view = null!;
    private GachaRaceField field = null!;
    private GachaRaceEffects effects = null!;
    private RaceEffectManager cover = null!;
    private SpeedLineManager speedLines = null!;
    private GoalBoard goal = null!;
    private int hooves = -1;

    private RaceHorse Hero => @field.Hero;

    protected override async Routine Load()
    {
        SoundManager.PlayBgm(BgmType.BossBattle09);
        Preload("shouts");
        Task<RunnerModel> model = RunnerModel.Shared;
        var race = new NwDataRaceAction { RaceTrackId = signs.IsNight ? NightTrack : DayTrack, GroundType = RaceGroundID.Turf };
        CourseDress dress = await new CourseAssets(race, null, SaveData.ModelType) { IsDraw = true }.Load();
        Vector2 size = new(App.Width, MathF.Round(App.Current.Height - TopBand - BottomBand));
        view = new(size, dress, await Routine.From(model)) { Y = -TopBand, IsSmooth = SaveData.ModelType == ModelType.High };
        RaceCourseType[] parts = [RaceCourseType.LinearBack, RaceCourseType.CurveRight, RaceCourseType.LinearStand];
        foreach (RaceCourseType part in parts)
        {
            view.Prepare(GachaRaceField.TrackOf(part));
            await NextFrame;
        }

        goal = new(dress);
        view.Add(
            field = new(view),
            speedLines = new() { Anchor = view.Anchor, Size = size, Z = CourseView.OverlayZ },
            effects = new(view) { Z = CourseView.OverlayZ },
            cover = new(view));
        Add(view, Piping(-TopBand), Piping(-TopBand - size.Y), caller);
        Shoot(Sky, RaceCourseType.LinearBack, HorseState.Gallop, lead: 8);

        static Sprite Piping(float y) => new("white") { At = new(160, y), Size = new(320, 2), Color = Colors.Gold, Z = -1 };
    }

    protected override async Routine Acts()
    {
        await RunLast();
        await AwaitTheWhip();
        await CutIn();
        await ComeThrough();
        await FightForTheLead();
        await Win();
    }

    private async Routine RunLast()
    {
        Sky.Film(view, Hero.Home);
        field.ShowAllSandSmoke(1);
        Gallop(dust: 1);
        Call(signs.IsNight ? "night" : "day");
        await Seconds(0.3f);
        effects.ShowShootingStar(signs.Sky);
        await Seconds(Sky.Seconds - 0.6f);
        await cover.WipeIn().Done;

        Shoot(Bend, RaceCourseType.CurveRight, HorseState.Gallop, lead: 8);
        field.ShowAllSandSmoke(2);
        Gallop(dust: 2);
        cover.WipeOut();
        Call("bend");
        await Seconds(Bend.Seconds - 0.3f);
    }

    private async Routine AwaitTheWhip()
    {
        Node prompt = effects.ShowPrompt(signs.Prompt);
        speedLines.StartAnim(Colors.ClaretLight, SpeedLineCombo);
        SoundManager.PlaySe(SeType.RaceWhip);
        Call("tap");
        await WaitForTap();

        prompt.Destroy();
        speedLines.StopAnim();
        SoundManager.PlaySe(signs.Prompt == TapButtonKind.Rainbow ? SeType.RaceSkill : SeType.GachaRace_Tap);
    }

    private async Routine CutIn()
    {
        Shoot(Face, RaceCourseType.CurveRight, HorseState.Whip, lead: 8);
        cover.FadeIn(Color.White, 0.3f);
        Call("whip");
        Routine cutIn = effects.ShowBossCutIn(signs.CutIn, seconds: 0.9f);
        await (signs.StopsTime ? StopTime(until: cutIn) : cutIn);

        effects.ShowReflection(Hero);
        if (signs.HasFlames)
            await Hero.Attack([signs.CutIn == BossEffectCutInColor.Gold ? HorseElement.Light : HorseElement.Fire], SpeedLineCombo);
        await Seconds(signs.HasFlames ? 0.7f : 0.4f);
        await cover.FadeOut(Color.White, 0.15f).Done;
    }

    /// <summary>Ground, rivals and hooves stop and the light goes down. Only the camera moves, around the horse in its pose.</summary>
    private async Routine StopTime(Routine until)
    {
        field.StrikePose();
        field.ShowAllSandSmoke(0);
        view.Tempo = 0;
        view.Dim(Dusk);
        SoundManager.StopSe(hooves);
        await until;

        field.ReleasePose();
        field.ShowAllSandSmoke(2);
        view.Tempo = 1;
        view.Dim(Color.White, 0.2f);
        hooves = -1;
        Gallop(dust: 2);
    }

    private async Routine ComeThrough()
    {
        Shoot(Pass, RaceCourseType.LinearStand, HorseState.Spurt, lead: 8);
        cover.FadeIn(Color.White, 0.3f);
        field.Line = RaceConfig.LightOf(signs.Line == LineEffectColor.Red ? HorseElement.Fire : HorseElement.Water);
        field.Gain(7, Pass.Seconds);
        SoundManager.PlaySe(SeType.GachaRace_BlueLine);
        SoundManager.PlaySe(SeType.GachaRace_Cheer);
        Call("straight");
        await Seconds(1);

        if (signs.Surge > 0)
            Surge();
        await Seconds(Pass.Seconds - 1 - GachaRaceEffects.WipeSeconds);
        await effects.WhiteWipe();
        field.Line = null;
        view.Pace = 1;
    }

    private void Surge()
    {
        field.Glitter = signs.Surge;
        view.Pace = 1 + 0.15f * signs.Surge;
        Gallop(dust: 3);
        Call($"surge{signs.Surge}");
        effects.ShowSonicImpact(Hero, Color.White, rings: signs.Surge);
        SoundManager.PlaySe(SeType.GachaRace_Wind);
        SoundManager.PlaySe(SeType.RaceAttackWater);
        if (signs.Surge > 2)
            Hero.Flames.StartAnim(GachaRaceField.AllElements, SpeedLineCombo);
    }

    private async Routine FightForTheLead()
    {
        const float Behind = 0.8f;
        Shoot(Duel, RaceCourseType.LinearStand, HorseState.Whip, lead: Behind);
        field.Gain(Behind + signs.Finish.Margin, Duel.Seconds, Ease.CubicIn);
        field.ShowSandSmoke(field.Leader, 3);
        speedLines.StartAnim(Colors.ClaretLight, SpeedLineCombo);
        SoundManager.PlaySe(SeType.EnhanceAfter);
        Call("duel");
        await Seconds(Duel.Seconds);
        speedLines.StopAnim();
    }

    private async Routine Win()
    {
        (float margin, int strength) = signs.Finish;
        Shoot(Approach, RaceCourseType.LinearStand, HorseState.Whip, lead: -margin);
        Call("line");
        view.Put(goal, Approach.Seconds * view.Track.Speed + Nose);
        await Until(() => goal.Along - view.Travelled <= Nose);

        view.Tempo = PhotoTempo;
        Photo.Film(view, Hero.Home);
        cover.FadeIn(Color.White, 0.35f);
        SoundManager.StopSeAll();
        foreach (SeType sound in (SeType[])[SeType.RaceSpecialConvergence, SeType.RaceSpecialExpro, SeType.GachaRace_Cheer])
            SoundManager.PlaySe(sound);
        await NextFrame;

        effects.ShowGoal(Hero, strength);
        view.Add(new CourseWord(view, "word-finish", down: 0.86f, size: 0.8f + 0.15f * strength));
        Call($"goal{strength}");
        await Seconds(1.5f + 0.3f * strength);
    }

    private void Shoot(CourseCut cut, RaceCourseType part, HorseState gait, float lead)
    {
        field.LineUp(part, gait, lead);
        cut.Film(view, Hero.Home);
    }

    /// <summary>The hooves get louder with the dust of the player's horse, from 1 to 3.</summary>
    private void Gallop(int dust)
    {
        field.ShowSandSmoke(Hero, dust);
        if (hooves >= 0)
            SoundManager.StopSe(hooves);
        hooves = dust == 3
            ? SoundManager.PlaySe(SeType.GachaRace_Shoe, isLoop: true)
            : SoundManager.PlaySe(SeType.RaceHorseShoe, isLoop: true, seVolume: dust == 1 ? 2 : 2.6f);
    }

    private void Call(string line) => caller.Text = TextManager.GetText($"gacha/show/calls/{line}");
}

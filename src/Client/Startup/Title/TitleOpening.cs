/*
 * Builds the title picture and moves it along one static timeline, Opening, whose tracks and timed
 * actions are handed the instance that plays them. Show starts the clip and waits for its end,
 * while Skip sends the same clip to End. Either way CallTitle speaks the title and starts the
 * confetti, and the called flag tells Skip whether the timeline has already got that far.
 */
namespace Rosette.Client.Startup;

/// <summary>The title's opening animation: three horses gallop in, the rosette swings, and the logo drops out of a flash.</summary>
public sealed class TitleOpening : Node
{
    /// <summary>
    /// Each moment builds on the one before, giving 1.35, 1.48, 1.58, 1.65 and 2.05. A change to
    /// Flash moves all of them and the arrival of heroes[0], but not the fixed keys of the other
    /// horses and the rosette.
    /// </summary>
    private const float Flash = 1.35f, Reveal = Flash + 0.13f, Clearing = Reveal + 0.1f, Name = Clearing + 0.07f, End = Name + 0.4f;

    /// <summary>
    /// White is at full alpha from 1.48 to 1.58, and the rosette goes at the start of that span, so
    /// its disappearance is hidden. The logo starts to show at 1.65, when white is back at 0.
    /// </summary>
    private static readonly Clip<TitleOpening> Opening = new(End)
    {
        { (opening, x) => opening.heroes[2].X = x, Ease.ExpoInOut, (0.05, -140), (1.05, 254) },
        { (opening, x) => opening.heroes[1].X = x, Ease.ExpoInOut, (0.2, -140), (1.2, 64) },
        { (opening, x) => opening.heroes[0].X = x, Ease.ExpoInOut, (0.35, -240), (Flash, 165) },
        { (opening, angle) => opening.rosette.Angle = angle, Ease.ElasticOut, (0.3, 130), (1.3, 0) },
        { (opening, zoom) => opening.rosette.Zoom = zoom, Ease.BackOut, (0.3, 0), (0.7, 1) },
        { (opening, white) => opening.white.Alpha = white, Ease.ExpoOut, (Flash, 0), (Reveal, 1), (Clearing, 1), (Name, 0) },
        { (opening, alpha) => opening.logo.Alpha = alpha, Ease.QuintIn, (Name, 0), (End, 1) },
        { (opening, zoom) => opening.logo.Zoom = zoom, Ease.QuintIn, (Name, 1.9), (End, 1) },
        { Reveal, static opening => opening.rosette.Active = false },
        { Name, static opening => opening.CallTitle() },
    };

    /// <summary>
    /// Each X equals the first key of that horse's track in Opening, so a horse doesn't jump when
    /// its track begins.
    /// </summary>
    private readonly TitleHorse[] heroes =
    [
        new TitleHorse(0) { At = new(-240, -336) },
        new TitleHorse(1, 1.07f) { At = new(-140, -281) },
        new TitleHorse(2, 0.95f) { At = new(-140, -265) },
    ];

    private readonly Sprite rosette;
    private readonly Sprite logo;
    private readonly Curtain white = new(Color.White) { Z = -30, Alpha = 0, Touchable = false };
    private readonly Particles[] confetti = [.. Enumerable.Range(0, 5).Select(Confetti)];
    private ClipPlaying? playing;
    private bool called;

    public TitleOpening()
    {
        Add(
            new Sprite("title-ground") { At = new(App.Width / 2, -App.Current.Height / 2) },
            new TallPage { heroes[2], heroes[1], heroes[0] },
            rosette = new Sprite("title-rosette") { At = new(160, -79), Zoom = 0 },
            logo = new Sprite("title-logo") { At = new(160, -101), Alpha = 0 },
            white);
        Add(confetti);
        Preload("title", "title-horses");
    }

    /// <summary>Plays the opening. Completes at its end, or at once after <see cref="Skip"/>.</summary>
    public async Routine Show()
    {
        playing = this.Play(Opening);
        await playing.Done;
    }

    /// <summary>Jumps to the end of the opening.</summary>
    public void Skip()
    {
        playing?.Time = End;
        rosette.Active = false;
        // Past 1.65 the timeline has made the call itself, and a second one would repeat the
        // voice. An earlier skip makes it here.
        if (called)
            return;

        SoundManager.StopBgm();
        CallTitle();
    }

    private static Particles Confetti(int color) => new($"confetti/{color}")
    {
        At = new(160, 14),
        Spread = new(170, 4),
        Rate = 1.6f,
        Life = new(9, 12),
        Speed = new(18, 40),
        Direction = new(255, 290),
        Gravity = new(1.5f, -3),
        StartSize = new(7.5f, 12),
        Growth = 1,
        To = Color.White,
    };

    private void CallTitle()
    {
        called = true;
        SoundManager.PlayVoice(VoiceType.TitleCall);
        foreach (Particles piece in confetti)
            piece.Play();
    }
}

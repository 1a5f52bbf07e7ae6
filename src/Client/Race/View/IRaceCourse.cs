namespace Rosette.Client.Racing;

/// <summary>
/// The course as the race sees it. It never calls the race: who must wait, awaits. What it begins runs on by itself, awaited or not.
/// A rival is named by its slot in the current step, points are those of the virtual screen.
/// </summary>
public interface IRaceCourse
{
    /// <summary>The player has tapped a rival that still runs.</summary>
    event Action<int>? RivalTapped;

    /// <summary>An attack is being whipped up, speed lines play, or a rival has only just been hit or beaten.</summary>
    bool IsBusy { get; }

    /// <summary>Horses, scenery and camera stand still, and taps do nothing.</summary>
    bool IsPaused { get; set; }

    /// <summary>Loads and dresses the course and puts the field into the gate. Call it behind the fade.</summary>
    Routine InitPlacement();

    /// <summary>The gate opens. Ends behind the wipe, ready for <see cref="BossEntry"/> or <see cref="Encounter"/>.</summary>
    Routine RaceStart();

    /// <summary>Whether a step begins with the entry of the boss.</summary>
    bool IsBoss(int step);

    /// <summary>
    /// The boss takes the whole screen, so hide board and panels first. A touch skips it. Ends in white: show them again and go on with
    /// <see cref="Encounter"/> at once.
    /// </summary>
    Routine BossEntry();

    /// <summary>The rivals of a step run in; those of the boss step are there at once.</summary>
    /// <param name="order">The running order, the leader first.</param>
    Routine Encounter(int step, IReadOnlyList<int> order);

    /// <summary>Ends a running encounter. All hurry to their places.</summary>
    void SkipAnim();

    /// <summary>Shows a step of a resumed race and plays its music, in place of start and encounter.</summary>
    /// <param name="beaten">The slots of the rivals that are down.</param>
    void ReloadScene(int step, IReadOnlyList<int> order, IReadOnlyCollection<int> beaten);

    /// <summary>The step is won and the player pulls away. Ends behind the wipe, like <see cref="RaceStart"/>.</summary>
    Routine StartNextStep();

    /// <summary>The last step is won: the goal and the winning run. Ends when "stage clear" appears.</summary>
    Routine Goal();

    /// <summary>Where a rival's gauge hangs. Known from the beginning of the encounter, and the same for the whole step.</summary>
    RaceParamPosition GetGagePosition(int rival);

    /// <summary>A rival's chest, where attacks fly to.</summary>
    Vector2 GetHorseScreenPoint(int rival);

    /// <summary>The top of a rival's jockey, for the tip of the target marker. Ask every frame.</summary>
    Vector2 GetMarkerPoint(int rival);

    /// <summary>Behind a rival's jockey, where it covers no face: the place of its danger sign. Ask every frame.</summary>
    Vector2 GetDangerPoint(int rival);

    /// <summary>A combo has given speed: the jockey whips, and speed lines take on its colour.</summary>
    void StartPowerEffect(Color color, int comboCount);

    /// <summary>Ends when the last speed line has gone.</summary>
    Routine StopSpeedLines();

    /// <summary>The longer the combo, the darker the world; 0 brings the light back.</summary>
    void ChangeGroundColor(int comboCount);

    /// <summary>The player's horse surges in six flames. Ends when they break out, and the attacks may fly.</summary>
    Routine StartPlayerAttackEffect(IReadOnlyList<HorseElement> elements, int comboCount);

    /// <summary>Ends when the flames of the player's horse have died down.</summary>
    Routine WaitForFlames();

    /// <summary>A rival is struck and loses ground for a while.</summary>
    void DamageRun(int rival);

    /// <summary>Ends when the rival that was struck last has caught its stride.</summary>
    Routine WaitForDamage();

    /// <summary>A rival flashes red.</summary>
    void PlayDamageEffect(int rival);

    /// <summary>A beaten rival drops back.</summary>
    void LoseRun(int rival);

    /// <summary>A beaten rival comes back. Ends when it has its place again.</summary>
    Routine RebirthRun(int rival);

    /// <summary>A rival attacks in the flames of its present element.</summary>
    void StartAttackEffect(int rival, HorseElement element);

    /// <summary>A rival flashes white.</summary>
    void PlayAttackEffect(int rival);

    /// <summary>Flames of its own element around the player's horse, without whip or surge.</summary>
    void StartHorseAttackEffect();

    /// <summary>The player's horse is struck.</summary>
    void StartHorseDamageEffect();

    /// <summary>The rivals run away.</summary>
    void GameOver();

    /// <summary>The camera rises above the player's horse, for three seconds.</summary>
    void StartGameOverCamera();

    /// <summary>After a continue all are back in their places.</summary>
    Routine Retry();

    /// <summary>Silences hooves and crowd.</summary>
    void EndGame();
}

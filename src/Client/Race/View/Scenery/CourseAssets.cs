namespace Rosette.Client.Racing;

/// <summary>
/// Which pictures dress a race: for an event those of the archives, otherwise those that came with the game. They also stand in for
/// an archive that takes too long.
/// </summary>
public sealed class CourseAssets
{
    /// <summary>Seconds that an archive may hold up the start.</summary>
    public const float Patience = 8;

    private const int Packaged = AssetBundleManager.DefaultImageVersion;
    private const int TurfOnlyTrack = 13, DirtOnlyTrack = 14;

    private readonly NwDataRaceAction race;
    private readonly NwDataCourseVersion? versions;
    private readonly bool isHigh;

    /// <param name="versions">What the server has in its archives, if it has said so.</param>
    public CourseAssets(NwDataRaceAction race, NwDataCourseVersion? versions, ModelType model)
    {
        this.race = race;
        this.versions = race.UseEventCourse ? versions : null;
        isHigh = model == ModelType.High;
    }

    /// <summary>The race of a draw has skies of its own.</summary>
    public bool IsDraw { get; init; }

    public AssetEvaluateData Gate
    {
        get
        {
            int[]? known = IsDirt ? versions?.GateDirtVersions : versions?.GateTurfVersions;
            CourseAssetType first = IsDirt ? CourseAssetType.GateDirt : CourseAssetType.GateTurf;
            AssetEvaluateData plain = DayOrNight(first, known);
            if (!isHigh)
                return plain;

            // After the plain pair come day, day reversed, night, night reversed: among the ids and among the versions.
            bool isReverse = RaceConfig.IsReverseDir(race.TurnDir, Track.StartOf(race));
            int variant = (IsNight ? 4 : 2) + (isReverse ? 1 : 0);
            return new(AssetType.RaceCourse, (int)first + variant, variant < known?.Length ? known[variant] : plain.Version);
        }
    }

    /// <summary>Its id is the track and a digit: 1 for dirt, and 2 more for the archives.</summary>
    public AssetEvaluateData Goal
    {
        get
        {
            NwDataGoalVersion? known = versions?.GoalVersions?.FirstOrDefault(goal => goal.TrackId == race.RaceTrackId);
            int version = (IsDirtGoal ? known?.DirtVersion : known?.TurfVersion) ?? Packaged;
            return new(AssetType.RaceGoal, EverydayGoal + (version == Packaged ? 0 : 2), version);
        }
    }

    private bool IsDirt => race.GroundType == RaceGroundID.Dirt;

    private bool IsNight => RaceConfig.IsNighter(race.RaceTrackId);

    private bool IsDirtGoal => race.RaceTrackId != TurfOnlyTrack && (race.RaceTrackId == DirtOnlyTrack || IsDirt);

    private int EverydayGoal => race.RaceTrackId * 10 + (IsDirtGoal ? 1 : 0);

    public async Routine<CourseDress> Load()
    {
        Routine<Texture> ground = Load(DayOrNight(CourseAssetType.Ground, versions?.GroundVersions));
        Routine<Texture> outerRail = Load(DayOrNight(CourseAssetType.Rachiout, versions?.RachioutVersions));
        Routine<Texture> rail = Load(DayOrNight(CourseAssetType.Rachi, versions?.RachiVersions));
        Routine<Texture> sky = IsDraw ? LoadGachaSky() : Load(DayOrNight(CourseAssetType.Sky, versions?.SkyVersions));
        Routine<Texture> gate = Load(Gate);
        Routine<Texture> goal = Load(Goal);
        return new(HalfOf(await ground), await rail, await outerRail, await sky, await gate, await goal, IsDirt, IsNight);
    }

    /// <summary>Turf lies in the upper half of the picture and dirt in the lower one. No race shows both.</summary>
    private Texture HalfOf(Texture ground)
    {
        int skipped = IsDirt ? ground.Width * ground.Height / 2 * 4 : 0;
        return new(ground.Width, ground.Height / 2, half =>
        {
            using Mipmaps whole = ground.Take();
            whole.Level(0).Slice(skipped, half.Length).CopyTo(half);
        });
    }

    private AssetEvaluateData DayOrNight(CourseAssetType day, int[]? known)
    {
        int night = IsNight ? 1 : 0;
        return new(AssetType.RaceCourse, (int)day + night, known?.ElementAtOrDefault(night) ?? Packaged);
    }

    private async Routine<Texture> LoadGachaSky()
    {
        string path = GameContent.Path($"packaged/Race/Ground/sky_gacha{(IsNight ? "_night" : "")}.jpg");
        return await Routine.From(Task.Run(() => new Texture(path)));
    }

    private async Routine<Texture> Load(AssetEvaluateData asset)
    {
        (AssetType type, int id, int version) = asset;
        if (version > Packaged)
        {
            double limit = App.Current.Clock.Time + Patience;
            Routine<bool> fetch = AssetBundleManager.LoadAssetBundle(type, id, version);
            await Routine.Until(() => fetch.IsCompleted || App.Current.Clock.Time > limit);
            if (fetch.IsCompleted && await fetch && await AssetBundleManager.LoadTexture(type, id, version) is { } archived)
                return archived;
            fetch.Stop();
        }

        return await AssetBundleManager.LoadTexture(type, type == AssetType.RaceGoal ? EverydayGoal : id, Packaged)
            ?? throw new FileNotFoundException($"The game lacks its picture {AssetBundleManager.GetBaseFileName(type, id)}.");
    }
}

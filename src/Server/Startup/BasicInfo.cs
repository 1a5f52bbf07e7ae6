namespace Rosette.Server;

/// <summary>What the game is told before anybody has logged in.</summary>
public static class BasicInfo
{
    /// <summary>Names the database, by which the client chooses among its account keys.</summary>
    [Api("server_info", ReadOnly = true)]
    public static Answer<NwDataServerInfo> Identify(ServerInfoRequest request, World world) =>
        new NwDataServerInfo(world.Store.DatabaseId(), request.UserId is { } id && world.HasAccount(id));

    [Api("appli_start", ReadOnly = true)]
    public static Answer<NwDataBasicInfo> Start(BasicInfoRequest request, World world)
    {
        Season season = world.Season;
        Archives archives = season.Archives;
        Account? player = request.UserId is { } id ? world.Read(id) : null;
        NwDataLimitedEvent[] events = [.. RaceCalendar.Events(world)];

        var info = new NwDataBasicInfo
        {
            IsMulti = 1,
            InviteExplain = Invitations.Explanation,
            SnsPostTitle = Invitations.Subject,
            NeedFriendPoint = season.Draws.First(draw => draw.Currency == GachaType.Normal).Single!.Price,
            LimitedEvent = events,
            Notice = [.. events.Select(limited => new NwDataNotice(limited.Title, limited.Detail, world.Now.ToWireText()))],
            TargetHorseCardIds = [.. CampaignHorses(world)],
            Gachas = DrawOffers.For(player, world),
            SkillupPercent = season.Economy.SkillUpPercentByStars,
            GoldPrices = season.Economy.GoldPrices,
            CostRecoveryTime = season.Economy.EntryPoints.SecondsPerPoint,
            InitHorses = [.. season.Economy.StartingTeams.Select(team => InitHorse(team, season.Races.PlayerSilks(team.Silks)))],
            TutorialInfo = [.. season.Economy.Tutorial.Select(TutorialInfo)],
            PlateNo = player?.Plates.Max ?? 0,
            AchievedMissionNum = player == null ? 0 : Missions.CountDue(player, world),
            NextStageId = player == null ? 0 : RaceCalendar.NextStageOf(player, world)?.Id ?? 0,
            OpenPlayDataFlg = player?.IsPlayDataPublic == false ? 0 : 1,

            SkillMasterVersion = season.TableVersion(AssetMasterType.Skill),
            LskillMasterVersion = season.TableVersion(AssetMasterType.LederSkill),
            LeiMasterVersion = season.TableVersion(AssetMasterType.Lei),
            HorseMasterVersion = season.TableVersion(AssetMasterType.Horse),
            HarnessMasterVersion = season.TableVersion(AssetMasterType.Harness),
            BreakthroughMasterVersion = season.TableVersion(AssetMasterType.Breakthrough),
            GachaRaceAnimRateMasterVersion = season.TableVersion(AssetMasterType.GachaRaceAnim),

            GachaBannerIversion = archives.Version("Gacha/gacha_2"),
            HomeBgIversion = archives.Version("Background/bg1"),
            BackgroundVersion = [.. Images("Background/", archives).Where(image => image.FileName.StartsWith("bg_"))],
            TutorialVersion = [.. Images("Tutorial/", archives)],
            BgmVersion = [.. archives.VersionsIn("Sounds/BGM/").Select(sound => new NwDataSound(sound.Name, sound.Version))],
            LegendHorseVersions = [.. Legends(archives)],
            HomeBanners = [.. News.Banners(player, world)],
            JockeyEventVersion = RaceHelpers.Plates(archives),
            RaceCourseVersion = CoursePictures(archives),
            RaceMenuBoardVersion = new(Board("normal"), Board("special"), Board("event")),
        };
        RankingNews.Announce(info, world);
        return info;

        int Board(string name) => archives.Version($"RaceMenu/race_namepanel_{name}");
    }

    internal static IEnumerable<NwDataCampaignHorse> CampaignHorses(World world) =>
        from campaign in world.Season.Economy.CampaignHorses
        where OpenDays.Include(campaign.Opens, world.Now)
        from horse in campaign.Horses
        select new NwDataCampaignHorse(horse.HorseCardId, campaign.Coefficient, RaceCalendar.IdsOf(campaign.Races, world));

    private static NwDataInitHorse InitHorse(StartingTeam team, Silks silks) => new()
    {
        DeckType = team.Set,
        SetName = team.Name,
        LeaderHorseCardId = team.Horses[0].HorseCardId,
        SubHorseCardId1 = team.Horses[1].HorseCardId,
        SubHorseCardId2 = team.Horses[2].HorseCardId,
        SubHorseCardId3 = team.Horses[3].HorseCardId,
        SubHorseCardId4 = team.Horses[4].HorseCardId,
        JockeyBody = silks.Body,
        JockeyBodyColorMain = silks.BodyMain,
        JockeyBodyColorSub = silks.BodySub,
        JockeySleeve = silks.Sleeve,
        JockeySleeveColorMain = silks.SleeveMain,
        JockeySleeveColorSub = silks.SleeveSub,
    };

    private static NwDataTutorialInfo TutorialInfo(TutorialRace race, int index)
    {
        TutorialHelper? Helper(int i) => race.Helpers.ElementAtOrDefault(i);
        return new()
        {
            RaceNo = index + 1,
            HelperUserName1 = Helper(0)?.Name ?? "",
            HelperHorseCardId1 = Helper(0)?.Horse.HorseCardId ?? 0,
            HelperUserName2 = Helper(1)?.Name ?? "",
            HelperHorseCardId2 = Helper(1)?.Horse.HorseCardId ?? 0,
            HelperUserName3 = Helper(2)?.Name ?? "",
            HelperHorseCardId3 = Helper(2)?.Horse.HorseCardId ?? 0,
            DropHorseCardId1 = race.Drops[0].HorseCardId,
            DropHorseCardId2 = race.Drops[1].HorseCardId,
        };
    }

    private static IEnumerable<NwDataImage> Images(string folder, Archives archives) =>
        archives.VersionsIn(folder).Select(image => new NwDataImage(image.Name, image.Version));

    private static IEnumerable<NwDataLegendHorseVersion> Legends(Archives archives) =>
        archives.VersionsIn("Legend/lege").Select(image => new NwDataLegendHorseVersion(int.Parse(image.Name), image.Version));

    /// <summary>Every picture by day and by night. A finish exists for each track, on turf and on dirt.</summary>
    private static NwDataCourseVersion CoursePictures(Archives archives)
    {
        int[] Pair(string day, string night) => [archives.Version($"Race/{day}"), archives.Version($"Race/{night}")];
        IEnumerable<NwDataGoalVersion> goals =
            from goal in archives.VersionsIn("Race/Goal/goal_")
            let id = int.Parse(goal.Name)
            group (Variant: id % 10, goal.Version) by id / 10 into track
            select new NwDataGoalVersion(
                track.Key,
                track.FirstOrDefault(goal => goal.Variant == 2).Version,
                track.FirstOrDefault(goal => goal.Variant == 3).Version);

        return new(
            Pair("Ground/ground", "Ground/groundNight"),
            Pair("Ground/rachi", "Ground/rachiNight"),
            Pair("Ground/rachiout", "Ground/rachioutNight"),
            Pair("Ground/sky", "Ground/skyNight"),
            Pair("Start/turfDay", "Start/turfNight"),
            Pair("Start/dirtDay", "Start/dirtNight"),
            [.. goals]);
    }
}

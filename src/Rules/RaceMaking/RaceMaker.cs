namespace Rosette.Rules;

/// <summary>
/// Makes a whole race in advance: who runs, whom the player meets where, how strong they are, what they drop and what
/// the announcer says. The same seed makes the same race.
/// </summary>
public sealed class RaceMaker(RaceSeason season)
{
    /// <param name="leader">The player's first horse, which stands for the team on the course.</param>
    public NwDataRaceAction Make(SeasonRace race, SeasonStage stage, MasterHorseData leader, PrizeRates rates, SeededRandom random)
    {
        var lineUp = new LineUp(season, stage, leader, random);
        Rival boss = season.Rival(stage.Boss);

        return new()
        {
            RaceId = race.Id,
            StageId = stage.Id,
            Name = race.Name,
            TurnDir = race.TurnDir,
            StartPositionId = stage.Encounters[0].Course == RaceCourseType.LinearSide ? RaceStartPosition.Side : RaceStartPosition.Back,
            GroundType = stage.Ground,
            RaceTrackId = race.TrackId,
            UseEventCourse = race.IsFestive,
            MultiplaySoundId = race.MusicId,
            UnuseBlock = stage.UnuseBlock,
            BossHorseId = boss.Horse.HorseCardId,
            BossHorseName = boss.Horse.Name,
            BossTagline = stage.Tagline,
            Horses = Field(lineUp.Start, leader),
            Steps = Steps(stage, lineUp, boss, rates, random),
        };
    }

    /// <summary>
    /// The course lines horses up by their running styles, and those of one style the other way round than they are
    /// listed. So the last horse is listed first, and the style tells on which side of the player a horse starts.
    /// </summary>
    private NwDataRaceHorse[] Field(IReadOnlyList<Rival?> start, MasterHorseData leader)
    {
        int player = start.Index().First(place => place.Item == null).Index;
        return [.. start.Select(DressAt).Reverse()];

        NwDataRaceHorse DressAt(Rival? rival, int place)
        {
            if (rival == null)
                return Dress(leader, NwDataRaceHorse.PlayerId, HorseFootType.Senko, season.PlayerSilks(leader.Element));

            HorseFootType foot = place < player ? HorseFootType.Nige : HorseFootType.Oikomi;
            return Dress(rival.Horse, rival.Horse.HorseCardId, foot, season.Silks[rival.Horse.Element]);
        }
    }

    /// <summary>A horse of the tables as it runs on the course.</summary>
    public static NwDataRaceHorse Dress(MasterHorseData horse, long id, HorseFootType style, Silks silks) => new()
    {
        HorseId = id,
        Name = horse.Name,
        FootType = style,
        Element = horse.Element,
        HairColor = horse.Look.HairColor,
        Star = horse.Look.Star,
        Socks = horse.Look.Socks,
        Vantage = horse.Look.Vantage,
        Menko = horse.Look.Menko,
        Mimiate = horse.Look.Mimiate,
        ShadowRoll = horse.Look.ShadowRoll,
        BrowBand = horse.Look.BrowBand,
        CheekPieces = horse.Look.CheekPieces,
        PartsColor = horse.Look.PartsColor,
        Brinker = horse.Look.Brinker,
        Pacifier = horse.Look.Pacifier,
        JockeyBody = silks.Body,
        JockeyBodyColorMain = silks.BodyMain,
        JockeyBodyColorSub = silks.BodySub,
        JockeySleeve = silks.Sleeve,
        JockeySleeveColorMain = silks.SleeveMain,
        JockeySleeveColorSub = silks.SleeveSub,
    };

    private NwDataRaceStep[] Steps(SeasonStage stage, LineUp lineUp, Rival boss, PrizeRates rates, SeededRandom random)
    {
        var announcer = new Announcer(season.Calls, random);
        var prizes = new PrizeDraw(season.Drops[stage.Drops], rates.Drops, random);
        int[] money = Share((int)(stage.Money * rates.Money), lineUp.Steps.Count);
        var exp = new Queue<int>(Share((int)(stage.Exp * rates.Exp), lineUp.Steps.Sum(met => met.Length)));

        NwDataRaceStep[] steps = [.. lineUp.Steps.Select((met, i) => new NwDataRaceStep
        {
            Step = i + 1,
            CourseType = stage.Encounters[i].Course,
            Money = money[i],
            BroadcastMessage = announcer.Call(stage.Encounters[i], met, boss),
            Parameters = [.. met.Select(rival => Fighter(stage, rival, rival == boss, exp.Dequeue(), prizes.Draw(rival, rival == boss)))],
        })];
        if (stage.BossOpening != 0)
            OpenWithTrick(steps[^1], stage);
        return steps;
    }

    /// <summary>Beside a boss who opens the round with a skill nobody else strikes first.</summary>
    private static void OpenWithTrick(NwDataRaceStep round, SeasonStage stage)
    {
        foreach (NwDataRaceParamater rival in round.Parameters)
            (rival.FastAtk, rival.FastAtkSkillId) =
                rival.HorseId == stage.Boss ? (FirstStrikeKind.Skill, stage.BossOpening) : (FirstStrikeKind.None, 0);
    }

    private NwDataRaceParamater Fighter(SeasonStage stage, Rival rival, bool isBoss, int exp, NwDataRaceTreasure[] treasures)
    {
        Tactic tactic = season.Tactics[isBoss && stage.BossTactic != "" ? stage.BossTactic : rival.Tactic];
        int stamina = Percent(Percent(stage.Stamina, rival.Stamina), isBoss ? stage.BossStamina : 100);

        return new()
        {
            HorseId = rival.Horse.HorseCardId,
            Stamina = stamina,
            MaxStamina = stamina,
            Speed = Percent(Percent(stage.Attack, rival.Attack), isBoss ? stage.BossAttack : 100),
            DefensePoint = Percent(stage.Defence, rival.Defence),
            AttackCount = rival.Countdown,
            FastAtk = rival.StrikesFirst ? FirstStrikeKind.Attack : FirstStrikeKind.None,
            ExpValue = exp,
            AtkSelect = tactic.Select,
            AtkPattern = tactic.Actions,
            AtkPattern2 = tactic.Rules,
            Treasures = treasures,
        };
    }

    private static int Percent(int whole, int percent) => (int)MathF.Round(whole * (percent / 100f));

    /// <summary>Parts as equal as whole numbers can be; the last ones take what is over.</summary>
    private static int[] Share(int whole, int parts) =>
        [.. Enumerable.Range(0, parts).Select(i => (int)((long)whole * (i + 1) / parts - (long)whole * i / parts))];
}

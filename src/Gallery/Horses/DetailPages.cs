using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Gallery;

public static class DetailPages
{
    [Gallery("Horses/Detail/Foal")]
    public static Node Foal() => Over(static () => MenuHorseDetail.Show(Samples.Horse(HorseRank.C)));

    [Gallery("Horses/Detail/Rank SS")]
    public static Node Rare() => Over(static () => MenuHorseDetail.Show(Samples.Horse(HorseRank.SS)));

    [Gallery("Horses/Detail/Rank SL")]
    public static Node Legend() => Over(static () => MenuHorseDetail.Show(Samples.Horse(HorseRank.SL)));

    [Gallery("Horses/Detail/Power-up horse")]
    public static Node Teacher() => Over(static () => MenuHorseDetail.Show(new NwDataUserHorse(Tables.GetHorseData(1809), 1)));

    [Gallery("Horses/Detail/Power-up horse on a short screen", IsShort = true)]
    public static Node ShortTeacher() => Over(static () => MenuHorseDetail.Show(new NwDataUserHorse(Tables.GetHorseData(2470), 1)));

    [Gallery("Horses/Detail/At its level cap")]
    public static Node Capped() => Over(static () =>
    {
        MasterHorseData card = Samples.Horse(HorseRank.A).Master;
        return MenuHorseDetail.Show(new NwDataUserHorse(card, card.MaxLevel));
    });

    [Gallery("Horses/Detail/With everything")]
    public static Node Everything() => Over(static () => MenuHorseDetail.Show(Pride()));

    [Gallery("Horses/Detail/With everything on a short screen", Frames = [200], IsShort = true)]
    public static Node Short() => Over(static () => MenuHorseDetail.Show(Pride()));

    [Gallery("Horses/Detail/Harness", Frames = [90])]
    public static Node Harness() => Over(static () => MenuHorseDetail.Show(Pride()), turnsPage: true);

    [Gallery("Horses/Detail/At the end of the tutorial", Frames = [120])]
    public static Node Guided() => Over(static () =>
    {
        TutorialManager.StartTutorial(TutorialPhase.Phase3);
        return MenuHorseDetail.Show(Samples.Horse(HorseRank.C));
    });

    [Gallery("Horses/Detail/Three leader skills")]
    public static Node LeaderSkills() => Over(static () => LeaderSkillConfirmWindow.Show(
        [.. Tables.Horses.Single(static card => card.Name == "Tempest Crown").LeaderSkills.OfType<MasterLSkillData>()]));

    [Gallery("Horses/Detail/Lei")]
    public static Node Lei() => Over(static () => MenuLeiDetail.Show(Tables.Leis.MaxBy(lei => lei.GetDescription.Length)!));

    [Gallery("Horses/Select/Own horse")]
    public static Node Own() => Over(static async () => await HorseSelectWindow.Ask(Pride(), ButtonSetType.FavoriteOff));

    [Gallery("Horses/Select/A friend's horse before a race", Frames = [90], IsShort = true)]
    public static Node Friend() => Over(
        static async () =>
        {
            RaceData.IsSetRaceData = RaceData.EnableAptitude = true;
            RaceData.GroundDistance = 400;
            var friend = new NwDataUserData { Nickname = "WWWWWWWWWW", AliasCd = "123456789", IsFriend = true, LeaderHorse = Pride() };
            await HorseSelectWindow.Ask(friend, ButtonSetType.FriendOff);
        },
        turnsPage: true);

    [Gallery("Horses/Leader in short")]
    public static Node Leader() => Samples.Newcomer.Opens(static () => new LeaderHorseDetail(Pride()));

    private static MasterTables Tables => MasterDataManager.Instance;

    /// <summary>A horse with two skills, plus values, a breakthrough, a campaign and all the harness it can wear.</summary>
    private static NwDataUserHorse Pride()
    {
        MasterHorseData card = Tables.Horses
            .Where(card => card.Skills[1] != null)
            .MaxBy(card => (card.Rarity, card.IsRankPlus, card.Skills[0]!.Description.Length))!;
        var horse = new NwDataUserHorse(card with { Campaign = new(card.HorseCardId, 1.5f) }, card.MaxLevel + 3)
        {
            ExceedCount = 2,
            RarityRankPlus = 1,
            SpeedPlus = 240,
            StaminaPlus = 1200,
            Breakthrough = Tables.Breakthroughs.First(),
            Harness = Tables.Harnesses.OrderByDescending(piece => piece.Explain.Length).DistinctBy(piece => piece.Type).Take(card.Rarity),
        };
        horse.Learn(horse.NextExp / 2);
        return horse;
    }

    private static Scene Over(Func<Routine> window, bool turnsPage = false) => Script.Over(Samples.Newcomer, async () =>
    {
        Routine shown = window();
        if (turnsPage)
        {
            await new Wait(0.7f);
            App.Current.Root.Find<Carousel>()!.Turn(1);
        }

        await shown;
    });
}

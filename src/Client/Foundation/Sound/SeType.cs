namespace Rosette.Client;

/// <summary>The sound effects, named like their files in content/sounds.</summary>
public enum SeType
{
    None,
    ButtonTap,

    // The puzzle. Each further combo of a chain sounds one step higher.
    PuzzleSwap,
    PuzzleBanish1, PuzzleBanish2, PuzzleBanish3, PuzzleBanish4, PuzzleBanish5, PuzzleBanish6, PuzzleBanish7, PuzzleBanish8,
    PuzzleTimeDrop, PuzzleCountUp, PuzzleGage, PuzzleFall1, PuzzleFall2,

    // The course. Hooves and shouts are loops.
    RaceHorseShoe, RaceGateOpen, RaceShout, RaceClear, RaceLose, RaceSpecialExpro,
    RaceAttackFire, RaceAttackWater, RaceAttackWind, RaceAttackSky, RaceAttackEarth,
    RaceSkill, RaceWhip, RaceBossEncount,

    // Menus and rewards
    ResultCountUp, ChangeCapsule, GaugeUp, GachaTrigger, GachaRoullete, GetItem, Sell, Scroll, MenuBase,
    JingleGetItem, JingleUserLevelUp, JingleHorseLevelUp, ButtonReturn, RaceHorseSpeedUp, GachaCapsule,
    EnhanceBefore, EnhanceAfter, GetMultiBall, EvolutionHorse, EvolutionBeam,
    JingleGetItemURare, JingleGetItemSRare, PuzzleRecovery, DropCapsule,
    RaceSpecialConvergence, RaceSkillCharge, ResultLevelUp, GachaCapsuleOpen, NewRaceBossEncount,

    // The little race that decides a draw
    GachaRace_BlueLine, GachaRace_Cheer, GachaRace_Wind, GachaRace_Shoe, GachaRace_Tap,

    // The course while no music plays: a loop.
    RaceStands,
}

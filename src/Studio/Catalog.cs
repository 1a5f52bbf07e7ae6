namespace Rosette.Studio;

/// <summary>Everything the Studio makes. A new corner of it is plugged in with a line.</summary>
public static class Catalog
{
    public static IReadOnlyList<Job> Jobs { get; } =
    [
        .. InterfaceWork.Jobs,
        GameIcon.Job,
        .. ArchiveWork.Jobs,
        .. CourseWork.Jobs,
        .. HorseWork.Jobs,
        .. LetterWork.Jobs,
        .. MasterDataWork.Jobs,
        .. RunnerWork.Jobs,
        .. SoundWork.Jobs,
        .. TutorialWork.Jobs,
    ];

    /// <summary>Pictures that show a person what was made.</summary>
    public static IReadOnlyList<Sheet> Sheets { get; } =
    [
        .. ArchiveWork.Sheets,
        .. HorseSheets.All,
        .. InterfaceWork.Sheets,
        .. MasterDataWork.Sheets,
        .. RunnerWork.Sheets,
        .. SoundWork.Sheets,
    ];
}

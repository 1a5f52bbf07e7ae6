using System.Diagnostics;

namespace Rosette.Client;

/// <summary>
/// Messages for the time when the game is away. No desktop shows messages of a program that may not run any more, so they
/// are only noted down; everything up to there happens as if one did.
/// </summary>
public static class LocalNotifyManager
{
    /// <summary>What would be shown, and when.</summary>
    public static IReadOnlyList<Notification> Scheduled => Notes;

    private static List<Notification> Notes => App.Current.Service<List<Notification>>();

    /// <summary>Says when the player's energy is full again.</summary>
    public static void SetLocalNotificationAtRecovery()
    {
        if (UserDataManager.GetRecoveryTime() is > 0 and int seconds)
            SetLocalNotification(TextManager.GetText("localnotify/Title"), TextManager.GetText("localnotify/AllRecovery"), seconds);
    }

    /// <summary>Takes the place of the last message.</summary>
    /// <param name="setTime">Seconds from now.</param>
    public static void SetLocalNotification(string title, string detail, int setTime)
    {
        CancelLocalNotification();
        if (!UserDataManager.GetIsPushInfo())
            return;

        var note = new Notification(SaveData.LastLocalNotifyId + 1, title, detail, App.Current.WallClock.GetUtcNow().AddSeconds(setTime));
        Notes.Add(note);
        SaveData.LastLocalNotifyId = note.Id;
        Trace.WriteLine($"At {note.Due:u} the player would read: {title}: {detail}");
    }

    public static void CancelLocalNotification() => Notes.RemoveAll(static note => note.Id == SaveData.LastLocalNotifyId);

    /// <summary>The game has gone to the background or come back.</summary>
    internal static void OnBackgroundChanged(bool isInBackground)
    {
        if (isInBackground)
            SetLocalNotificationAtRecovery();
        else
            CancelLocalNotification();
    }
}

public sealed record Notification(int Id, string Title, string Detail, DateTimeOffset Due);

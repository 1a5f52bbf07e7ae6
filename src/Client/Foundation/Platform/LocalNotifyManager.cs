namespace Rosette.Client;

/// <summary>
/// Schedules local notifications. The game shows them itself while it is in the background, so there are none once it has quit.
/// </summary>
public static class LocalNotifyManager
{
    private static List<Notification> Notes => App.Current.Service<List<Notification>>();

    /// <summary>Schedules the notification that the entry points are full again.</summary>
    public static void SetLocalNotificationAtRecovery()
    {
        if (UserDataManager.GetRecoveryTime() is > 0 and int seconds)
            SetLocalNotification(TextManager.GetText("localnotify/Title"), TextManager.GetText("localnotify/AllRecovery"), seconds);
    }

    /// <summary>Schedules a notification in place of the previous one.</summary>
    /// <param name="setTime">Seconds from now.</param>
    public static void SetLocalNotification(string title, string detail, int setTime)
    {
        CancelLocalNotification();
        if (!UserDataManager.GetIsPushInfo())
            return;

        var note = new Notification(SaveData.LastLocalNotifyId + 1, title, detail, App.Current.WallClock.GetUtcNow().AddSeconds(setTime));
        Notes.Add(note);
        SaveData.LastLocalNotifyId = note.Id;
    }

    public static void CancelLocalNotification() => Notes.RemoveAll(static note => note.Id == SaveData.LastLocalNotifyId);

    /// <summary>Shows what has become due.</summary>
    internal static void ShowDue()
    {
        if (Notes.Find(static note => note.Due <= App.Current.WallClock.GetUtcNow()) is not { } due)
            return;

        CancelLocalNotification();
        App.Current.Notify?.Invoke(due);
    }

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

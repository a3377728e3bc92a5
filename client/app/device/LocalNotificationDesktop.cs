namespace Troupe.Client;

/// <summary>The messages of the desktop. They need the game to run, and are shown while its window is minimised.</summary>
public class LocalNotificationDesktop : INotification
{
    public void Initialize() => DesktopMessages.Ask();

    /// <summary>As was last known; each question has it looked at again.</summary>
    public bool IsNotificationPermitted()
    {
        bool isPermitted = DesktopMessages.IsOffered;
        DesktopMessages.Ask();
        return isPermitted;
    }

    /// <summary>Dropped when all slots are taken.</summary>
    public void Register(int delayTime, string message, string title)
    {
        if (DesktopMessages.Waiting.Count < LocalNotificationManager.MaxNotificationRegisterNumAndroid)
            DesktopMessages.Plan(new(Time.Utc.AddSeconds(delayTime), title, message));
    }

    public void CancelAll() => DesktopMessages.Cancel();

    public void CleanNotifiedNotification() => DesktopMessages.Clear();
}

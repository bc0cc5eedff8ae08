namespace Orlexia.Shared;

/// <summary>Shows short messages over the screen. Only a host that places a module's own home button needs it.</summary>
public interface INotificationService
{
    void ShowNotification(string message);
    void ShowNotificationVer2(string message);
    void ShowNotification(Vector3 position, string message);
}

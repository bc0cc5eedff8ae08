namespace Orlexia.Shared;

/// <summary>Short messages over the screen. A game need not have them.</summary>
public interface INotificationService
{
    void ShowNotification(string message);
    void ShowNotificationVer2(string message);
    void ShowNotification(Vector3 position, string message);
}

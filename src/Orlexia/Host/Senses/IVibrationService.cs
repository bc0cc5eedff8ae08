namespace Orlexia.Shared;

/// <summary>Shakes the device, where it can be shaken.</summary>
public interface IVibrationService
{
    void PlayVibrationClick();
    void PlayVibrateHeavy();
}

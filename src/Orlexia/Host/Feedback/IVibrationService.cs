namespace Orlexia.Shared;

/// <summary>Vibrates the device, if it can vibrate.</summary>
public interface IVibrationService
{
    void PlayVibrationClick();
    void PlayVibrateHeavy();
}

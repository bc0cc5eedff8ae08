namespace Orlexia.Shared;

/// <summary>Vibrates the device, if it can vibrate.</summary>
public interface IVibrationService
{
    /// <summary>The player's switch for vibration shows only then.</summary>
    bool CanVibrate => true;
    void PlayVibrationClick();
    void PlayVibrateHeavy();
}

/*
 * Ties three toggles to the player's saved options. A press goes out through the handlers of
 * MiscModel, which OnCreated subscribes; the saved state comes back in OnEnabled, each time the
 * row comes on. The toggles only mirror the saved data.
 */
using Orlexia.Shared;

namespace Runtime.UI;

/// <summary>The player's switches for music, sounds and, where something can vibrate, vibration, in a row for any popup.</summary>
public sealed class SettingSwitches : Component, INeedsRect
{
    private readonly JustToggle m_togMusic = Theme.IconSwitch("icon-music", size: 190);
    private readonly JustToggle m_togSFX = Theme.IconSwitch("icon-sound", size: 190);
    private readonly JustToggle m_togVibration = Theme.IconSwitch("icon-vibration", size: 190);

    public static SettingSwitches Build()
    {
        var switches = new SettingSwitches();
        Ui.Row("Switches", 44).With([switches, switches.m_togMusic, switches.m_togSFX, switches.m_togVibration]);
        return switches;
    }

    protected override void OnCreated()
    {
        var model = DataManager.Instance.MiscModel;
        m_togMusic.Changed += model.EnableMusic;
        m_togSFX.Changed += model.EnableSFX;
        m_togVibration.Changed += model.EnableVibration;
    }

    /// <summary>Another popup may have changed them since.</summary>
    protected override void OnEnabled()
    {
        var saved = SaveDataCollection.Instance.misc.data;
        // Set silently, so that showing the saved values does not count as a press and write them
        // back through the model.
        m_togMusic.SetSilently(saved.musicOn);
        m_togSFX.SetSilently(saved.sfxOn);
        m_togVibration.SetSilently(saved.vibrationOn);
        // The pattern also fails on null, so the switch is hidden both without a vibration service
        // and with one that cannot vibrate.
        m_togVibration.SetActive(ServiceRegistry.Find<IVibrationService>() is { CanVibrate: true });
    }
}

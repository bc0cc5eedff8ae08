/*
 * Lets code read a panel's phase, follow its changes by callback, close a popup and switch the
 * dimmer.
 */
namespace Orlexia.Shared;

/// <summary>The game's panel around one popup.</summary>
public interface IOrlexPopupWrapper
{
    EPopupPhase PopupPhase { get; }
    void ClosePopup(Popup popup);
    void RegisterOnPhaseChanged(Action<EPopupPhase> callback);
    void UnregisterOnPhaseChanged(Action<EPopupPhase> callback);
    void ToggleDimmerOverlay(bool isDark);
}

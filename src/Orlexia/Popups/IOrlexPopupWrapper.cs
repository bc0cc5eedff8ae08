namespace Orlexia.Shared;

/// <summary>The host's panel around one popup. It reports the popup's phases and closes it.</summary>
public interface IOrlexPopupWrapper
{
    EPopupPhase PopupPhase { get; }
    void ClosePopup(Popup popup);
    void RegisterOnPhaseChanged(Action<EPopupPhase> callback);
    void UnregisterOnPhaseChanged(Action<EPopupPhase> callback);
    void ToggleDimmerOverlay(bool isDark);
}

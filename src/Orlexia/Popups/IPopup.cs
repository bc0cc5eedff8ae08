namespace Orlexia.Shared;

/// <summary>A popup that decides for itself what closing means. The host calls it for its back key too.</summary>
public interface IPopup
{
    void ButtonCloseClicked();
}

/// <summary>Shows the modules' popups among the host's panels.</summary>
public interface IPopupContainer
{
    Task<TPopup> SetPopup<TPopup>(TPopup popup) where TPopup : Popup;
    /// <summary>Queues the popup until no other panel is open. The task does not wait for that.</summary>
    Task<TPopup> AddPanelToQueue<TPopup>(TPopup popup) where TPopup : Popup;
    /// <summary>The instance of an earlier showing, by the name of its type; null when there is none.</summary>
    Popup? TryGetRecyclePopup(string popupName);
    bool IsBusy();
    TPopup? GetPopup<TPopup>() where TPopup : Popup;
}

/// <summary>The host's panel around one popup. It reports the popup's phases and closes it.</summary>
public interface IOrlexPopupWrapper
{
    EPopupPhase PopupPhase { get; }
    void ClosePopup(Popup popup);
    void RegisterOnPhaseChanged(Action<EPopupPhase> callback);
    void UnregisterOnPhaseChanged(Action<EPopupPhase> callback);
    void ToggleDimmerOverlay(bool isDark);
}

/// <summary>The phases of showing and hiding a popup.</summary>
public enum EPopupPhase { None = -1, StartEnter, EndEnter, StartExit, EndExit }

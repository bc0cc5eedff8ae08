namespace Orlexia.Shared;

public enum EPopupPhase { None = -1, StartEnter, EndEnter, StartExit, EndExit }

/// <summary>A popup of a module. The game shows it inside a panel of its own.</summary>
public abstract class Popup : Component, INeedsRect
{
    /// <summary>The panel around it comes and goes with a bounce.</summary>
    public bool EnableAnimation { get; set; } = true;
    /// <summary>Everything behind it gets dark.</summary>
    public bool NeedDimmerOverlay { get; set; } = true;
}

/// <summary>The game's panel around one popup.</summary>
public interface IOrlexPopupWrapper
{
    EPopupPhase PopupPhase { get; }
    void ClosePopup(Popup popup);
    void RegisterOnPhaseChanged(Action<EPopupPhase> callback);
    void UnregisterOnPhaseChanged(Action<EPopupPhase> callback);
    void ToggleDimmerOverlay(bool isDark);
}

/// <summary>The ground on which the game shows the popups of modules.</summary>
public interface IPopupContainer
{
    Task<TPopup> SetPopup<TPopup>(TPopup popup) where TPopup : Popup;
    /// <summary>Shows it when nothing else is open.</summary>
    Task<TPopup> AddPanelToQueue<TPopup>(TPopup popup) where TPopup : Popup;
    /// <summary>A popup that was shown before, by the name of its type.</summary>
    Popup? TryGetRecyclePopup(string popupName);
    bool IsBusy();
    TPopup? GetPopup<TPopup>() where TPopup : Popup;
}

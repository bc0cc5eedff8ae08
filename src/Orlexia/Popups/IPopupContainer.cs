namespace Orlexia.Shared;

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

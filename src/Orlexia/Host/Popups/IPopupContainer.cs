namespace Orlexia.Shared;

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

namespace Orlexia.Shared;

/// <summary>A popup that decides for itself what closing means. The host calls it for its back key too.</summary>
public interface IPopup
{
    void ButtonCloseClicked();
}
